import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ArrayUtils } from '@hb/base-ui/util';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { getAssignmentOfTask, ScenarioTaskTextService, selectScenarios } from '@hb/scenarios/data';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';
import { ScenarioTaskStepBaseComponent } from '../task-creation/scenario-task-step-base.component';
import { RecipientListComponent } from './recipient-list.component';
import { TickedCountComponent } from './ticked-count.component';

/** On this page of the wizard the user ticks the phones whose presence a task watches. */
@Component({
  selector: 'hb-scenario-task-user-device',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    RecipientListComponent,
    ScenarioTaskExplanationComponent,
    StepButtonComponent,
    StepPageComponent,
    TickedCountComponent,
  ],
  template: `
    <hb-step-page>
      <hb-scenario-task-explanation picture description="SCENARIO_TASK_USER_DEVICE.DESCRIPTION" />
      <hb-ticked-count
        textKey="SCENARIO_TASK_USER_DEVICE.SELECTED_DEVICE"
        [count]="selectedUUIDs().length"
      />
      <hb-recipient-list
        [onlyPhones]="true"
        [selectedUUIDs]="selectedUUIDs()"
        (onToggle)="toggle($event)"
      />
      <hb-step-button
        label="SCENARIO_TASK_USER_DEVICE.BUTTON_LABEL"
        [isDisabled]="selectedUUIDs().length === 0"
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

  /** The phones that the user has ticked. Null until the first tap: then the edited task's count. */
  private readonly tickedUUIDs = signal<readonly string[] | null>(null);
  protected readonly selectedUUIDs = computed(() => {
    const { previousValue } = this.taskCreationState().config;
    const assignment = previousValue && getAssignmentOfTask(previousValue, this.assignments());
    return this.tickedUUIDs() ?? assignment?.deviceUUIDs ?? [];
  });

  protected toggle(uuid: string): void {
    this.tickedUUIDs.set(ArrayUtils.toggle(this.selectedUUIDs(), uuid));
  }

  protected addUserDevices(): void {
    this.scenarioActions.setTaskCreationItems([...this.selectedUUIDs()]);
    this.onNextStep()(this.taskType());
  }
}
