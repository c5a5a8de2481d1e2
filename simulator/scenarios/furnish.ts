import { scenarios } from './furniture';
import type { Duration, Scenario, Task, TaskConfiguration } from './records';

/** A task as people think of it. For the gateway, it becomes one task for each item. */
export interface Sketch {
  category: string;
  /** The uids of the items, without "qzm:". */
  items?: string[];
  /** The step of the template that made it; the first when absent. */
  step?: number;
  settings?: TaskConfiguration;
  conditions?: Sketch[];
  back?: Duration;
  delay?: Duration;
  /** The page that a message leads to. */
  link?: Record<string, string>;
}

export interface ScenarioSketch {
  uid: string;
  label: string;
  look: [template: string, icon: string, color: string];
  inactive?: boolean;
  triggers: Sketch[];
  actions: Sketch[];
}

export function furnishScenarios(): Scenario[] {
  return scenarios.map(({ uid, label, look, inactive, triggers, actions }) => {
    const [scenarioTemplate, iconId, color] = look;
    const createTasks = (tasks: Sketch[]) =>
      tasks.flatMap((sketch) => createTask(sketch, { label, iconId, color }));
    return {
      uid: `scenario:${uid}`,
      label,
      active: !inactive,
      status: 'VALID',
      properties: { scenarioTemplate, iconId, color },
      triggers: createTasks(triggers).map((task) => ({
        ...task,
        conditions: task.conditions ?? [],
      })),
      actions: createTasks(actions),
    };
  });
}

/** Makes one task for each item, or a single one without an item. */
function createTask(
  sketch: Sketch,
  scenario: Record<'label' | 'iconId' | 'color', string>,
): Task[] {
  const { category, items = [undefined], step = 0, settings, back, delay, link } = sketch;
  const webUid = crypto.randomUUID();
  // All tasks of a trigger have the same conditions, each with a uid of its own.
  const conditions = sketch.conditions?.flatMap((condition) => createTask(condition, scenario));
  const { label, ...look } = scenario;
  const isMessage = category === 'PUSH_MESSAGE';
  const more = isMessage && { subject: label, template: 'notification', configuration: {} };
  return items.map((item) => ({
    uid: crypto.randomUUID(),
    category,
    configuration: { ...settings, ...more, ...(item && { item: `qzm:${item}` }) },
    properties: { webUid, templateStep: `${step}`, ...(isMessage && look), ...link },
    ...(conditions && {
      conditions: conditions.map((one) => ({ ...one, uid: crypto.randomUUID() })),
    }),
    ...(back && { backToInitialState: back }),
    ...(delay && { delayedExecution: delay }),
  }));
}
