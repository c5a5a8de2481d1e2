import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { IllustrationLoaderService } from '@hb/core/storage';
import { type Scenario, ScenarioTaskKind } from '@hb/scenarios/data';
import { ScenarioTaskSeparatorComponent } from '../tasks/scenario-task-separator.component';
import { ScenarioTaskComponent } from '../tasks/scenario-task.component';

/** What starts a scenario, and what has to hold then. */
@Component({
  selector: 'hb-scenario-template-custom-trigger',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ScenarioTaskComponent, ScenarioTaskSeparatorComponent, TranslatePipe],
  template: `
    <img class="custom-tasks__picture" alt="" [src]="triggerImagePath() ?? ''" />
    <h2>{{ 'SCENARIO_CUSTOM.TRIGGER.HEADING' | translate }}</h2>
    <p>{{ 'SCENARIO_CUSTOM.TRIGGER.DESCRIPTION' | translate }}</p>
    @for (trigger of triggers(); track trigger.properties?.webUid) {
      <hb-scenario-task-separator
        [text]="$first ? 'SCENARIO_CUSTOM.TRIGGER.SEPARATOR' : 'SCENARIO_CUSTOM.TRIGGER.OR'"
      />
      <hb-scenario-task [task]="trigger" [taskType]="kinds.SCENARIO_TRIGGER" />
      @for (condition of trigger.conditions; track condition.properties?.webUid) {
        @if ($first) {
          <hb-scenario-task-separator
            text="SCENARIO_CUSTOM.TRIGGER.AND"
            [isFirstLevelSeparator]="false"
          />
        }
        <hb-scenario-task
          [task]="condition"
          [taskType]="kinds.SCENARIO_CONDITION"
          [additionalText]="'SCENARIO_CUSTOM.TRIGGER.CONDITION' | translate"
        />
      }
    } @empty {
      <p>{{ 'SCENARIO_CUSTOM.TRIGGER.EMPTY' | translate }}</p>
    }
  `,
  styleUrl: './custom-tasks.scss',
})
export class ScenarioTemplateCustomTriggerComponent {
  readonly scenario = input.required<Scenario>();

  protected readonly kinds = ScenarioTaskKind;
  protected readonly triggers = computed(() => this.scenario().triggers ?? []);
  protected readonly triggerImagePath = toSignal(
    inject(IllustrationLoaderService).loadIllustrationById('if'),
  );
}
