/*
 * Shows the triggers of a scenario as alternatives joined by OR, and below each one its
 * conditions, joined to it by AND. Taps only emit a `TaskRequest`; the rows change when a new
 * `scenario` comes in. Requests for triggers are emitted right in the template, those for
 * conditions go through `openCondition`, since they must also name the trigger they belong to. In
 * a summary the controls for adding disappear, and a trigger without conditions loses its AND line
 * as well.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ButtonComponent } from '@hb/controls';
import {
  type Scenario,
  type ScenarioTask,
  ScenarioTaskKind,
  type ScenarioTemplateSection,
  type ScenarioTrigger,
} from '@hb/scenarios/data';
import { AddTaskRowComponent } from '../tasks/add-task-row.component';
import { ScenarioTaskSeparatorComponent } from '../tasks/scenario-task-separator.component';
import { ScenarioTaskComponent } from '../tasks/scenario-task.component';
import type { TaskRequest } from './page-request';
import { TaskSectionComponent } from './task-section.component';

/** What starts a scenario, and what has to hold then. */
@Component({
  selector: 'hb-scenario-template-custom-trigger',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddTaskRowComponent,
    ButtonComponent,
    ScenarioTaskComponent,
    ScenarioTaskSeparatorComponent,
    TaskSectionComponent,
    TranslatePipe,
  ],
  template: `
    <hb-task-section texts="SCENARIO_CUSTOM.TRIGGER" illustration="if" [section]="section()">
      @for (trigger of triggers(); track trigger.properties?.webUid) {
        <hb-scenario-task-separator
          [text]="$first ? 'SCENARIO_CUSTOM.TRIGGER.SEPARATOR' : 'SCENARIO_CUSTOM.TRIGGER.OR'"
        />
        <hb-scenario-task
          [task]="trigger"
          [taskType]="kinds.SCENARIO_TRIGGER"
          [taskCanBeDeleted]="!isSummary()"
          (onClick)="onTask.emit({ taskCategory: kinds.SCENARIO_TRIGGER, previousValue: trigger })"
        />
        @if (trigger.conditions?.length || !isSummary()) {
          <hb-scenario-task-separator
            text="SCENARIO_CUSTOM.TRIGGER.AND"
            [isFirstLevelSeparator]="false"
          />
        }
        @for (condition of trigger.conditions; track condition.properties?.webUid) {
          <hb-scenario-task
            [task]="condition"
            [taskType]="kinds.SCENARIO_CONDITION"
            [taskCanBeDeleted]="!isSummary()"
            [additionalText]="'SCENARIO_CUSTOM.TRIGGER.CONDITION' | translate"
            (onClick)="openCondition(trigger, condition)"
          />
        }
        @if (!isSummary()) {
          <hbc-button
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
      }
      @if (!isSummary()) {
        <hb-scenario-task-separator
          [text]="
            triggers().length ? 'SCENARIO_CUSTOM.TRIGGER.OR' : 'SCENARIO_CUSTOM.TRIGGER.SEPARATOR'
          "
        />
        <hb-add-task-row
          [text]="
            triggers().length
              ? 'SCENARIO_CUSTOM.TRIGGER.ADD_TRIGGER'
              : 'SCENARIO_CUSTOM.TRIGGER.CHOOSE_TRIGGER'
          "
          [iconId]="triggers().length ? 'plus' : 'trigger'"
          (onClick)="onTask.emit({ taskCategory: kinds.SCENARIO_TRIGGER })"
        />
      }
    </hb-task-section>
  `,
  styles: `
    hbc-button {
      display: block;
      margin: 8px 16px;
    }
  `,
})
export class ScenarioTemplateCustomTriggerComponent {
  readonly scenario = input.required<Scenario>();
  /** In a summary, tasks can be changed, but not added or deleted. */
  readonly isSummary = input(false);
  readonly section = input<ScenarioTemplateSection>();
  /** The user wants to add a trigger or a condition, or to change one. */
  readonly onTask = output<TaskRequest>();

  /**
   * Makes the enum available to the template, which reaches only members of the class.
   */
  protected readonly kinds = ScenarioTaskKind;
  /**
   * The fallback lets the template read `length` without a check. Two triggers outside a summary
   * give the opening separator, the first trigger, OR, the second, OR and the row for adding. With
   * none, only the opening separator and the row for choosing a first trigger remain.
   */
  protected readonly triggers = computed(() => this.scenario().triggers ?? []);

  /**
   * Serves both cases: with `previousValue` the user changes that condition, without it a new one
   * is added to `trigger`.
   */
  protected openCondition(trigger: ScenarioTrigger, previousValue?: ScenarioTask): void {
    // When adding, `previousValue` is present as a key but undefined, so a receiver has to test
    // its value and not whether the key exists. `parentTrigger` is the trigger object from the
    // current input, not a copy.
    this.onTask.emit({
      taskCategory: ScenarioTaskKind.SCENARIO_CONDITION,
      previousValue,
      parentTrigger: trigger,
    });
  }
}
