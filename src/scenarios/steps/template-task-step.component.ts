/*
 * Shows one row for each slot of the step and lets the user open the slot's task in the wizard.
 * The tasks of the open scenario that bear this step's number flow through `tasks` into `slots`,
 * and a slot without a task shows the prepared one of the same index. A tap leads through
 * `openSlot` to `openTask` of the base class. Once the scenario has changed, the signals compute
 * anew, and the button follows `isComplete`.
 */
import { ChangeDetectionStrategy, Component, computed, linkedSignal, signal } from '@angular/core';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { createTaskRecord, type ScenarioTask, ScenarioTaskKind } from '@hb/scenarios/data';
import { ScenarioTaskSeparatorComponent } from '../tasks/scenario-task-separator.component';
import { ScenarioTaskComponent } from '../tasks/scenario-task.component';
import { StepFrameComponent } from './step-frame.component';
import { fillSlots, isStepComplete, type TaskSlots } from './task-slots';
import { TemplateStepBase } from './template-step-base';

/** Asks what starts a new scenario, or what it does. The user fills in what the template has prepared. */
@Component({
  selector: 'hb-template-task-step',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ScenarioTaskComponent,
    ScenarioTaskSeparatorComponent,
    StepButtonComponent,
    StepFrameComponent,
    StepPageComponent,
  ],
  template: `
    @let step = scenarioTemplateComponent();
    <hb-step-frame [step]="this" [pane]="pane()" (paneClosed)="pane.set(null)">
      <hb-step-page
        [illustration]="step.imagePath ?? ''"
        [heading]="step.label"
        [description]="step.description"
        [progress]="progress()"
      >
        @for (slot of slots(); track $index) {
          @if (isTriggerStep() || $first) {
            <hb-scenario-task-separator [text]="getSeparator($first)" />
          }
          <hb-scenario-task
            [task]="slot ?? preparedTasks()[$index]"
            [taskType]="kind()"
            [isPrepared]="!slot"
            [selected]="pane() !== null && openedSlot() === $index"
            (onClick)="openSlot($index)"
          />
        }
        <hb-step-button
          [label]="buttonLabel()"
          [isDisabled]="!isComplete() && mustCreateTask()"
          (pressed)="goOn()"
        />
      </hb-step-page>
    </hb-step-frame>
  `,
})
export class TemplateTaskStepComponent extends TemplateStepBase {
  protected readonly kind = computed(
    () => this.scenarioTemplateComponent().taskCreationType as ScenarioTaskKind,
  );
  protected readonly isTriggerStep = computed(
    () => this.kind() === ScenarioTaskKind.SCENARIO_TRIGGER,
  );
  /**
   * Runs parallel to `processes`: the record at index 1 comes from the second process. The
   * template and `openSlot` rely on this when a slot is empty, so nothing may be filtered or
   * sorted here.
   */
  protected readonly preparedTasks = computed(() =>
    this.processes().map(({ entryPoint, defaultValue }) =>
      createTaskRecord(entryPoint, defaultValue?.taskConfig ?? {}, this.stepId),
    ),
  );

  private readonly tasks = computed((): readonly ScenarioTask[] => {
    const listKey = this.isTriggerStep() ? 'triggers' : 'actions';
    const tasks = this.scenario()?.[listKey] ?? [];
    // On step 1, a task with `templateStep` 0 is left out, and so is one without properties.
    return tasks.filter(({ properties }) => properties?.templateStep === this.stepId);
  });
  /** The index of the slot that the user has tapped last. */
  protected readonly openedSlot = signal(-1);
  protected readonly slots = linkedSignal<readonly ScenarioTask[], TaskSlots>({
    source: this.tasks,
    // The first run has no previous slots. A tap also leads to a new run, because `openedSlot` is
    // read in here.
    computation: (tasks, previous) =>
      fillSlots(this.processes(), tasks, previous?.value, this.openedSlot()),
  });
  /**
   * The base class reads this field only within its computed signals, so `buttonLabel` sees this
   * version and not the constant one of the base.
   */
  protected override readonly isComplete = computed(() =>
    isStepComplete(this.processes(), this.tasks(), this.slots()),
  );

  /**
   * Three trigger slots get the first text once and then the "or" text twice. For actions, the
   * template asks only for the first slot.
   */
  protected getSeparator(isFirst: boolean): string {
    if (!this.isTriggerStep()) return 'SCENARIO_CUSTOM.ACTION.SEPARATOR';
    return isFirst ? 'SCENARIO_CUSTOM.TRIGGER.SEPARATOR' : 'SCENARIO_CUSTOM.TRIGGER.OR';
  }

  protected openSlot(index: number): void {
    // Set before the task opens, so that `fillSlots` already knows the tapped slot when the
    // changed tasks arrive.
    this.openedSlot.set(index);
    const previousValue = this.slots()[index] ?? this.preparedTasks()[index];
    const entryPoint = previousValue.category;
    this.openTask({ taskCategory: this.kind(), entryPoint, previousValue });
  }
}
