/*
 * Lets the user choose phones for a scenario task and passes them on to the task creation state.
 * The ticks begin with the assignment of the edited task. Once the list reports a change,
 * `changedUUIDs` takes over, `choice` is built on the result, and the button reads `tickedUUIDs()`
 * from there. A task that names an assignment which is not in the store yet has it loaded before
 * the choice goes on.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { getAssignmentOfTask, ScenarioTaskTextService, selectScenarios } from '@hb/scenarios/data';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';
import { ScenarioTaskStepBaseComponent } from '../task-creation/scenario-task-step-base.component';
import { RecipientChoice } from './recipient-choice';
import { RecipientListComponent } from './recipient-list.component';

/** On this page of the wizard the user ticks the phones whose presence a task watches. */
@Component({
  selector: 'hb-scenario-task-user-device',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    RecipientListComponent,
    ScenarioTaskExplanationComponent,
    StepButtonComponent,
    StepPageComponent,
  ],
  template: `
    <hb-step-page>
      <hb-scenario-task-explanation picture description="SCENARIO_TASK_USER_DEVICE.DESCRIPTION" />
      <hb-recipient-list
        [onlyPhones]="true"
        [choice]="choice"
        (onChange)="changedUUIDs.set($event)"
      />
      <hb-step-button
        label="SCENARIO_TASK_USER_DEVICE.BUTTON_LABEL"
        [isDisabled]="choice.tickedUUIDs().length === 0"
        (pressed)="addUserDevices()"
      />
    </hb-step-page>
  `,
})
export class ScenarioTaskUserDeviceComponent extends ScenarioTaskStepBaseComponent {
  private readonly taskTextService = inject(ScenarioTaskTextService);
  private readonly assignments = this.store.signal((state) => selectScenarios(state).assignments);

  private readonly taskType = computed(() => this.taskCreationState().taskType);
  protected override readonly navigationTitle = computed(() =>
    this.taskTextService.getScenarioTaskTypeText(this.taskType(), this.taskCategory()),
  );
  protected override readonly navigationSubTitle = 'SCENARIO_TASK_USER_DEVICE.SUBTITLE';

  private readonly previousValue = computed(() => this.taskCreationState().config.previousValue);
  /**
   * Follows both the edited task and the store, so an assignment that arrives late still fills the
   * ticks as long as `changedUUIDs` is null.
   */
  private readonly assignment = computed(() => {
    const task = this.previousValue();
    return task && getAssignmentOfTask(task, this.assignments());
  });
  /** Null until the first tap: then the phones that the edited task watches count. */
  protected readonly changedUUIDs = signal<readonly string[] | null>(null);
  /**
   * An empty list from the user counts as an answer, as `??` passes over null and undefined only.
   * With `changedUUIDs` at [] and an assignment of ['p1'], the result is [].
   */
  private readonly chosenUUIDs = computed(
    () => this.changedUUIDs() ?? this.assignment()?.deviceUUIDs ?? [],
  );
  protected readonly choice = new RecipientChoice(this.chosenUUIDs, () => this.awaitAssignment());

  protected addUserDevices(): void {
    // The items are stored before the step changes, so that the next page can already read them.
    this.scenarioActions.setTaskCreationItems([...this.choice.tickedUUIDs()]);
    this.onNextStep()(this.taskType());
  }

  /** Before the gateway has told whom the task watches, a tap would put one phone in the place of all. */
  private async awaitAssignment(): Promise<void> {
    // New tasks name no assignment and return here without a request, as do those whose assignment
    // is already known.
    const isNamed = this.previousValue()?.configuration?.geofenceAssignmentUID;
    if (isNamed && !this.assignment()) await this.scenarioActions.loadAssignments();
  }
}
