import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ButtonComponent, ListViewContentItemComponent } from '@hb/controls';
import { IllustrationLoaderService } from '@hb/core/storage';
import {
  type Scenario,
  type ScenarioTask,
  ScenarioTaskKind,
  type ScenarioTrigger,
} from '@hb/scenarios/data';
import { ScenarioTaskSeparatorComponent } from '../tasks/scenario-task-separator.component';
import { ScenarioTaskComponent } from '../tasks/scenario-task.component';
import type { TaskRequest } from './page-request';

/** What starts a scenario, and what has to hold then. */
@Component({
  selector: 'hb-scenario-template-custom-trigger',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    ListViewContentItemComponent,
    ScenarioTaskComponent,
    ScenarioTaskSeparatorComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <img class="custom-tasks__picture" alt="" [src]="triggerImagePath() ?? ''" />
    <h2>{{ 'SCENARIO_CUSTOM.TRIGGER.HEADING' | translate }}</h2>
    <p>{{ 'SCENARIO_CUSTOM.TRIGGER.DESCRIPTION' | translate }}</p>
    @for (trigger of triggers(); track trigger.properties?.webUid) {
      <hb-scenario-task-separator
        [text]="$first ? 'SCENARIO_CUSTOM.TRIGGER.SEPARATOR' : 'SCENARIO_CUSTOM.TRIGGER.OR'"
      />
      <hb-scenario-task
        [task]="trigger"
        [taskType]="kinds.SCENARIO_TRIGGER"
        (onClick)="onTask.emit({ taskCategory: kinds.SCENARIO_TRIGGER, previousValue: trigger })"
      />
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
          (onClick)="openCondition(trigger, condition)"
        />
      }
      <hbc-button
        class="custom-tasks__add-condition"
        shape="hbc-button--medium"
        theme="hbc-button--outline-primary"
        [label]="
          (trigger.conditions?.length
            ? 'SCENARIO_CUSTOM.TRIGGER.ADD_CONDITION'
            : 'SCENARIO_CUSTOM.TRIGGER.ADD_FIRST_CONDITION'
          ) | translate
        "
        (buttonClicked)="openCondition(trigger)"
      />
    }
    <hb-scenario-task-separator
      [text]="
        triggers().length ? 'SCENARIO_CUSTOM.TRIGGER.OR' : 'SCENARIO_CUSTOM.TRIGGER.SEPARATOR'
      "
    />
    <hbc-list-view-content-item
      [itemText]="
        (triggers().length
          ? 'SCENARIO_CUSTOM.TRIGGER.ADD_TRIGGER'
          : 'SCENARIO_CUSTOM.TRIGGER.CHOOSE_TRIGGER'
        ) | translate
      "
      [showSeparator]="false"
      (onClick)="onTask.emit({ taskCategory: kinds.SCENARIO_TRIGGER })"
    >
      <hbb-svg-icon
        class="front-content"
        [id]="triggers().length ? 'plus' : 'trigger'"
        [size]="32"
      />
    </hbc-list-view-content-item>
  `,
  styleUrl: './custom-tasks.scss',
})
export class ScenarioTemplateCustomTriggerComponent {
  readonly scenario = input.required<Scenario>();
  /** The user wants to add a trigger or a condition, or to change one. */
  readonly onTask = output<TaskRequest>();

  protected readonly kinds = ScenarioTaskKind;
  protected readonly triggers = computed(() => this.scenario().triggers ?? []);
  protected readonly triggerImagePath = toSignal(
    inject(IllustrationLoaderService).loadIllustrationById('if'),
  );

  protected openCondition(trigger: ScenarioTrigger, previousValue?: ScenarioTask): void {
    this.onTask.emit({
      taskCategory: ScenarioTaskKind.SCENARIO_CONDITION,
      previousValue,
      parentTrigger: trigger.properties?.webUid,
    });
  }
}
