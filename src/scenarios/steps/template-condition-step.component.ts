/*
 * Shows a block for each parent trigger, with a slot for each condition that the template
 * prepares. The open scenario is the only source: the blocks are computed from it, and changes go
 * back as a new scenario through `setCurrentScenario`, which never alters the old one in place. On
 * start, conditions that the template brings complete are added. In the single variant the user
 * can add triggers, and those left incomplete are dropped on the way to the next step.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  OnInit,
  viewChildren,
} from '@angular/core';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { StoreService } from '@hb/core/store';
import {
  createTaskRecord,
  createTemplateFromTrigger,
  deleteTaskInScenario,
  getConditionsByStepId,
  getTasksByStepId,
  type ScenarioTask,
  ScenarioTaskKind,
  type ScenarioTrigger,
  selectScenarios,
} from '@hb/scenarios/data';
import { AddTaskRowComponent } from '../tasks/add-task-row.component';
import { ScenarioTaskSeparatorComponent } from '../tasks/scenario-task-separator.component';
import { ScenarioTaskComponent } from '../tasks/scenario-task.component';
import { StepFrameComponent } from './step-frame.component';
import { fillSlots, findParentTriggers, isStepComplete, isTaskFilled } from './task-slots';
import { TemplateStepBase } from './template-step-base';

/**
 * Asks for the conditions of each trigger of a new scenario. Where a condition takes a single
 * device, the user can add further triggers to watch several devices.
 */
@Component({
  selector: 'hb-template-condition-step',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddTaskRowComponent,
    ScenarioTaskComponent,
    ScenarioTaskSeparatorComponent,
    StepButtonComponent,
    StepFrameComponent,
    StepPageComponent,
  ],
  templateUrl: './template-condition-step.component.html',
})
export class TemplateConditionStepComponent extends TemplateStepBase implements OnInit {
  private readonly injector = inject(Injector);
  private readonly store = inject(StoreService);
  private readonly rows = viewChildren<ScenarioTaskComponent, ElementRef<HTMLElement>>(
    ScenarioTaskComponent,
    { read: ElementRef },
  );

  protected readonly kinds = ScenarioTaskKind;
  /**
   * The class is registered under two names, and the name in the template's step decides between
   * the variants.
   */
  private readonly isSingle = computed(
    () =>
      this.scenarioTemplateComponent().componentName === 'ScenarioTemplateSingleConditionComponent',
  );
  /**
   * Cached, so that an empty slot keeps the same record when the blocks are computed again.
   */
  private readonly preparedConditions = computed(() => this.createConditions());
  private readonly conditions = computed(() => getConditionsByStepId(this.scenario(), this.stepId));

  protected readonly blocks = computed(() =>
    findParentTriggers(this.scenario(), this.stepId).map((trigger) => {
      const conditions = this.getConditions(trigger);
      // No previous slots are passed, so conditions are placed by category and order each time.
      // Those without a slot come last.
      const filled = fillSlots(this.processes(), conditions);
      return {
        trigger,
        slots: filled.map((condition, index) => ({
          condition: condition ?? this.preparedConditions()[index],
          isPrepared: !condition,
        })),
        isComplete: isStepComplete(this.processes(), conditions, filled),
      };
    }),
  );
  /** Where the user can add further triggers, only the first one has to be complete. */
  protected override readonly isComplete = computed(() =>
    this.isSingle() ? !!this.blocks()[0]?.isComplete : this.blocks().every((b) => b.isComplete),
  );
  /**
   * The length has to be checked as well, because `every` is true for an empty list.
   */
  protected readonly canAdd = computed(
    () => this.isSingle() && this.conditions().length > 0 && this.conditions().every(isTaskFilled),
  );

  /** Adds the conditions that the template brings complete, also to triggers that came later. */
  ngOnInit(): void {
    const scenario = this.scenario();
    const findMissing = (trigger: ScenarioTrigger) => {
      const known = this.getConditions(trigger).map(({ category }) => category);
      // Creates new records for each trigger, so that no two triggers share a condition. Their
      // order is that of the processes, which is why the index fits both. A category that the
      // trigger already has is skipped, so opening the step again adds nothing twice.
      return this.createConditions().filter(
        ({ category }, index) =>
          this.processes()[index].defaultValue?.getsCreated && !known.includes(category),
      );
    };
    const parents = findParentTriggers(scenario, this.stepId);
    // Also returns when there is no scenario, for then there are no parents. Without a gap to
    // fill, the open scenario stays untouched and doesn't look changed.
    if (!parents.some((trigger) => findMissing(trigger).length > 0)) return;
    const triggers = scenario!.triggers!.map((trigger) =>
      parents.includes(trigger)
        ? { ...trigger, conditions: [...(trigger.conditions ?? []), ...findMissing(trigger)] }
        : trigger,
    );
    this.scenarioActions.setCurrentScenario({ ...scenario!, triggers });
  }

  protected openCondition(trigger: ScenarioTrigger, previousValue: ScenarioTask): void {
    this.openTask({
      taskCategory: ScenarioTaskKind.SCENARIO_CONDITION,
      entryPoint: previousValue.category,
      previousValue,
      parentTrigger: trigger,
    });
  }

  /** Adds a trigger like the first one, for another device, and shows the row that asks for that. */
  protected addTrigger(): void {
    const scenario = this.scenario();
    const [first] = this.blocks();
    if (!scenario || !first) return;
    const { assignments } = selectScenarios(this.store.getState());
    const trigger = createTemplateFromTrigger(first.trigger, assignments);
    const triggers = [...(scenario.triggers ?? []), trigger];
    this.scenarioActions.setCurrentScenario({ ...scenario, triggers });
    // Reads the rows only when it runs, after the new trigger has been rendered. Before that, the
    // last row would be that of an older trigger.
    const showLastRow = () =>
      this.rows().at(-1)!.nativeElement.scrollIntoView({ block: 'nearest' });
    // This runs on a user's action, outside an injection context, so the injector has to be
    // passed.
    afterNextRender(showLastRow, { injector: this.injector });
  }

  /** Removes a trigger that has lost its condition and would fire without. The last one stays. */
  protected removeTrigger(trigger: ScenarioTrigger): void {
    const scenario = this.scenario();
    if (!scenario || !this.isSingle() || this.blocks().length < 2) return;
    this.scenarioActions.setCurrentScenario(deleteTaskInScenario(scenario, 'triggers', trigger));
  }

  /** Drops triggers that the user has added but not filled in. */
  protected override goOn(): Promise<void> {
    const scenario = this.scenario();
    const empty = this.blocks().filter(({ isComplete }) => !isComplete);
    // In the single variant `isComplete` looks at the first block alone, so the first trigger is
    // never among those dropped. Of three triggers whose second has no condition, the first and
    // third remain.
    if (scenario && this.isSingle() && this.isComplete() && empty.length > 0) {
      const triggers = empty.map(({ trigger }) => trigger);
      this.scenarioActions.setCurrentScenario(
        deleteTaskInScenario(scenario, 'triggers', ...triggers),
      );
    }
    // Comes last, so that the incomplete triggers are gone before the step is left.
    return super.goOn();
  }

  private createConditions(): ScenarioTask[] {
    // One record for each process, in the same order. Without a default value the configuration is
    // empty.
    return this.processes().map(({ entryPoint, defaultValue }) =>
      createTaskRecord(entryPoint, defaultValue?.taskConfig ?? {}, this.stepId),
    );
  }

  private getConditions(trigger: ScenarioTrigger): ScenarioTask[] {
    return getTasksByStepId(trigger, this.stepId, ScenarioTaskKind.SCENARIO_CONDITION);
  }
}
