import {
  findTask,
  getItemsFromTask,
  type Scenario,
  type ScenarioTask,
  type ScenarioTrigger,
  type TaskCreationProcess,
} from '@hb/scenarios/data';

/*
 * A step of a template prepares tasks, and has a slot for each. The slot is empty until the
 * scenario has the task.
 */

/** For each prepared task the one of the scenario, or none. Behind them come tasks without a slot. */
export type TaskSlots = readonly (ScenarioTask | undefined)[];

/**
 * Puts the tasks into the slots. Known tasks stay where they are. A new one goes into the slot that
 * the user has opened, or into the first free slot of its type.
 */
export function fillSlots(
  processes: readonly TaskCreationProcess[],
  tasks: readonly ScenarioTask[],
  previous: TaskSlots = [],
  openedSlot = -1,
): TaskSlots {
  const slots = processes.map((_, index) => findTask(tasks, previous[index]));
  for (const task of tasks) {
    if (findTask(slots, task)) continue;
    const isFree = (index: number) =>
      !slots[index] && processes[index]?.entryPoint === task.category;
    const slot = isFree(openedSlot) ? openedSlot : processes.findIndex((_, index) => isFree(index));
    if (slot >= 0) slots[slot] = task;
  }
  return [...slots, ...tasks.filter((task) => !slots.includes(task))];
}

/** Whether the step has all that it needs. */
export function isStepComplete(
  processes: readonly TaskCreationProcess[],
  tasks: readonly ScenarioTask[],
  slots: TaskSlots,
): boolean {
  return (
    tasks.length > 0 &&
    tasks.every(isTaskFilled) &&
    processes.every(({ isRequired }, index) => !isRequired || slots[index] !== undefined)
  );
}

/** Whether a task is complete. One about devices needs at least one device. */
export function isTaskFilled(task: ScenarioTask): boolean {
  return !task.configuration?.items || getItemsFromTask(task).length > 0;
}

/** The triggers whose conditions a step is about: those of the last step before it with any. */
export function findParentTriggers(scenario: Scenario | null, stepId: number): ScenarioTrigger[] {
  const triggers = scenario?.triggers ?? [];
  const stepOf = ({ properties }: ScenarioTrigger) => properties?.templateStep ?? 0;
  const step = Math.max(...triggers.map(stepOf).filter((made) => made <= stepId));
  return triggers.filter((trigger) => stepOf(trigger) === step);
}
