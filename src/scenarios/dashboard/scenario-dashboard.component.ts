import { ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { DashboardBaseComponent, DashboardFrameComponent } from '@hb/core/navigation';
import { ScenarioService, selectScenarios } from '@hb/scenarios/data';
import { ScenarioListComponent } from '../list/scenario-list.component';

/** The first screen of the scenarios: all of them, on a tablet beside the page of one. */
@Component({
  selector: 'hb-scenario-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DashboardFrameComponent, ScenarioListComponent],
  template: `
    <hb-dashboard-frame
      picture="scenario"
      [slice]="scenarios"
      [isEmpty]="!scenarioUIDs().length"
      [emptyTextKeys]="emptyTextKeys"
    >
      <hb-scenario-list (onTap)="openScenario($event)" (onSelect)="showScenario($event)" />
    </hb-dashboard-frame>
  `,
})
export class ScenarioDashboardComponent extends DashboardBaseComponent {
  private readonly list = viewChild.required(ScenarioListComponent);

  override readonly title = computed(() => this.text('TABBAR_ITEMS.SCENARIOS'));
  protected readonly scenarios = selectScenarios;
  protected readonly scenarioUIDs = inject(ScenarioService).scenarioUIDs;
  protected readonly emptyTextKeys = [
    'SCENARIO_LIST.DEFAULT_TEXT.TOP_TEXT',
    'SCENARIO_LIST.DEFAULT_TEXT.UPPER_TEXT',
  ];

  openScenario(uid: string): void {
    this.list().select(uid);
  }

  protected showScenario(_uid: string): void {}
}
