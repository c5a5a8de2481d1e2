import { ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { filter, skip } from 'rxjs';
import type { NavigationComponent } from '@hb/base-ui/navigation';
import { ModalService } from '@hb/base-ui/overlays';
import { outletInputs, OutletModalComponent } from '@hb/controls';
import { DashboardBaseComponent, DashboardFrameComponent } from '@hb/core/navigation';
import {
  OpenScenarioService,
  ScenarioActions,
  ScenarioService,
  selectScenarios,
} from '@hb/scenarios/data';
import { ScenarioComponent } from '../creation/scenario.component';
import { ScenarioListComponent } from '../list/scenario-list.component';
import { ScenarioNavigationService } from '../scenario-navigation.service';
import { ScenarioQuestionService } from '../scenario-question.service';
import { ScenarioTaskCreationContainerComponent } from '../wizard/scenario-task-creation-container.component';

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
      addLabelKey="SCENARIO_LIST.CREATE"
      (onAdd)="createScenario()"
    >
      <hb-scenario-list (onTap)="openScenario($event)" (onSelect)="showScenario($event)" />
    </hb-dashboard-frame>
  `,
})
export class ScenarioDashboardComponent extends DashboardBaseComponent {
  private readonly openScenarioService = inject(OpenScenarioService);
  private readonly scenarioActions = inject(ScenarioActions);
  private readonly scenarioNavigationService = inject(ScenarioNavigationService);
  private readonly scenarioService = inject(ScenarioService);
  private readonly scenarioQuestionService = inject(ScenarioQuestionService);

  private readonly modalService = inject(ModalService);

  /** The uid of the scenario whose page stands beside the list. */
  private shownUID = '';
  private isCreating = false;
  private readonly list = viewChild.required(ScenarioListComponent);

  override readonly title = computed(() => this.text('TABBAR_ITEMS.SCENARIOS'));
  protected readonly scenarios = selectScenarios;
  protected readonly scenarioUIDs = this.scenarioService.scenarioUIDs;
  protected readonly emptyTextKeys = [
    'SCENARIO_LIST.DEFAULT_TEXT.TOP_TEXT',
    'SCENARIO_LIST.DEFAULT_TEXT.UPPER_TEXT',
  ];

  /** Beside the list, a page stays: back only takes back what was changed there. */
  private readonly hasChangesBesideList = computed(
    () =>
      this.detailNavigation()?.viewStack().length === 1 && this.openScenarioService.hasChanges(),
  );
  override readonly ownStepsBack = computed(
    () => Number(this.isSorting()) + Number(this.hasChangesBesideList()),
  );

  constructor() {
    super();
    // A phone that is turned upright has no room beside the list. What was changed there stays in view.
    toObservable(this.isTablet)
      .pipe(
        skip(1),
        filter((isTablet) => !isTablet && this.openScenarioService.hasChanges()),
      )
      .subscribe(() => void this.showScenario(this.shownUID));
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.scenarioActions.getScenarios();
  }

  /** Opens a scenario in place of the one that is open, unless the user keeps unsaved changes. */
  async openScenario(uid: string): Promise<void> {
    const scenario = this.scenarioService.scenario(uid)();
    if (!scenario || !this.scenarioNavigationService.canOpen(scenario)) return;
    if (!(await this.mayCloseScenario())) return;
    this.closeScenario();
    this.list().select(uid);
  }

  override navigateBack(): void {
    if (this.hasChangesBesideList()) void this.dropChanges();
    else super.navigateBack();
  }

  protected async createScenario(): Promise<void> {
    if (!(await this.mayCloseScenario())) return;
    // While an open one was being saved, the user may have tapped again.
    if (this.isCreating) return;
    this.closeScenario();
    this.isCreating = true;
    const known = this.scenarioUIDs();
    const inputs = outletInputs(ScenarioComponent, {}, { hasNavigation: true });
    this.modalService.create(OutletModalComponent, inputs, 0, () => {
      this.isCreating = false;
      // A new scenario that the user has given up is no longer open.
      const isSaved = this.openScenarioService.scenario() !== null;
      this.scenarioActions.clearCurrentScenario();
      if (this.isTablet() && this.shownUID) void this.showScenario(this.shownUID);
      if (isSaved) this.list().showNew(known);
    });
  }

  protected async showScenario(uid: string): Promise<void> {
    this.shownUID = uid;
    // There is only one open scenario, and now that is the new one.
    if (this.isCreating) return;
    await this.openDetail((stack, isAnimated) => {
      const scenario = this.scenarioService.scenario(uid)();
      return (
        scenario && this.scenarioNavigationService.openScenarioDetail(scenario, stack, isAnimated)
      );
    });
  }

  /** The stack of the tab and, where there is room, the one beside the list. */
  private stacks(): readonly NavigationComponent[] {
    return [this.navigationController!, this.detailNavigation() ?? []].flat();
  }

  private mayCloseScenario(): Promise<boolean> {
    const pages = this.stacks().flatMap((stack) => stack.viewStack());
    const isMakingTask = pages.some(
      (page) => page instanceof ScenarioTaskCreationContainerComponent && page.isBegun(),
    );
    return this.scenarioQuestionService.mayDropChanges(isMakingTask);
  }

  /** Only the first page beside the list stays, until another one takes its place. */
  private closeScenario(): void {
    this.scenarioActions.clearCurrentScenario();
    for (const stack of this.stacks()) {
      while (stack.viewStack().length > 1) stack.deleteComponentById(1);
    }
  }

  private async dropChanges(): Promise<void> {
    if (!(await this.scenarioQuestionService.mayDropChanges())) return;
    const uid = this.openScenarioService.scenario()?.uid;
    const stored = uid && this.scenarioService.scenario(uid)();
    if (stored) this.scenarioActions.setCurrentScenario(stored);
  }
}
