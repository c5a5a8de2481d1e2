/*
 * Lists the actions of a scenario as rows and, outside a summary, ends with a row for adding one.
 * It edits nothing itself: a tap emits a `TaskRequest`, with the tapped action as `previousValue`
 * to change it, or without one to add another. The rows change only when a new `scenario` comes
 * in. They are tracked by `webUid`, so a row survives a new array as long as its id stays the
 * same.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { type Scenario, ScenarioTaskKind, type ScenarioTemplateSection } from '@hb/scenarios/data';
import { AddTaskRowComponent } from '../tasks/add-task-row.component';
import { ScenarioTaskSeparatorComponent } from '../tasks/scenario-task-separator.component';
import { ScenarioTaskComponent } from '../tasks/scenario-task.component';
import type { TaskRequest } from './page-request';
import { TaskSectionComponent } from './task-section.component';

/** What a scenario does. */
@Component({
  selector: 'hb-scenario-template-custom-action',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddTaskRowComponent,
    ScenarioTaskComponent,
    ScenarioTaskSeparatorComponent,
    TaskSectionComponent,
  ],
  template: `
    <hb-task-section texts="SCENARIO_CUSTOM.ACTION" illustration="then" [section]="section()">
      <hb-scenario-task-separator text="SCENARIO_CUSTOM.ACTION.SEPARATOR" />
      @for (action of actions(); track action.properties?.webUid) {
        <hb-scenario-task
          [task]="action"
          [taskType]="kind"
          [taskCanBeDeleted]="!isSummary()"
          [showSeparator]="true"
          (onClick)="onTask.emit({ taskCategory: kind, previousValue: action })"
        />
      }
      @if (!isSummary()) {
        <hb-add-task-row
          [text]="
            actions().length
              ? 'SCENARIO_CUSTOM.ACTION.ADD_ACTION'
              : 'SCENARIO_CUSTOM.ACTION.CHOOSE_ACTION'
          "
          [iconId]="actions().length ? 'plus' : 'action'"
          (onClick)="onTask.emit({ taskCategory: kind })"
        />
      }
    </hb-task-section>
  `,
})
export class ScenarioTemplateCustomActionComponent {
  readonly scenario = input.required<Scenario>();
  /** In a summary, tasks can be changed, but not added or deleted. */
  readonly isSummary = input(false);
  readonly section = input<ScenarioTemplateSection>();
  /** The user wants to add an action or to change one. */
  readonly onTask = output<TaskRequest>();

  /**
   * Templates reach only members of the class, so the enum value needs a field.
   */
  protected readonly kind = ScenarioTaskKind.SCENARIO_ACTION;
  /**
   * Entries without a category are neither shown nor counted. If there are no others, or `actions`
   * is missing, the list is empty and the last row offers to choose a first action instead of
   * adding a further one.
   */
  protected readonly actions = computed(() =>
    (this.scenario().actions ?? []).filter(({ category }) => category),
  );
}
