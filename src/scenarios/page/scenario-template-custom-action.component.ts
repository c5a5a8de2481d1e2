import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { IllustrationLoaderService } from '@hb/core/storage';
import { type Scenario, ScenarioTaskKind } from '@hb/scenarios/data';
import { ScenarioTaskSeparatorComponent } from '../tasks/scenario-task-separator.component';
import { ScenarioTaskComponent } from '../tasks/scenario-task.component';

/** What a scenario does. */
@Component({
  selector: 'hb-scenario-template-custom-action',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ScenarioTaskComponent, ScenarioTaskSeparatorComponent, TranslatePipe],
  template: `
    <img class="custom-tasks__picture" alt="" [src]="actionImagePath() ?? ''" />
    <h2>{{ 'SCENARIO_CUSTOM.ACTION.HEADING' | translate }}</h2>
    <p>{{ 'SCENARIO_CUSTOM.ACTION.DESCRIPTION' | translate }}</p>
    <hb-scenario-task-separator text="SCENARIO_CUSTOM.ACTION.SEPARATOR" />
    @for (action of actions(); track action.properties?.webUid) {
      <hb-scenario-task [task]="action" [taskType]="kind" [showSeparator]="!$last" />
    } @empty {
      <p>{{ 'SCENARIO_CUSTOM.ACTION.EMPTY' | translate }}</p>
    }
  `,
  styleUrl: './custom-tasks.scss',
})
export class ScenarioTemplateCustomActionComponent {
  readonly scenario = input.required<Scenario>();

  protected readonly kind = ScenarioTaskKind.SCENARIO_ACTION;
  protected readonly actions = computed(() => this.scenario().actions ?? []);
  protected readonly actionImagePath = toSignal(
    inject(IllustrationLoaderService).loadIllustrationById('then'),
  );
}
