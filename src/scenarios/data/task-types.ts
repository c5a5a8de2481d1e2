import { ItemCategory } from '@hb/things/data';

/** What starts a scenario, what has to hold, and what it does. */
export enum ScenarioTaskKind {
  SCENARIO_TRIGGER = 'SCENARIO_TRIGGER',
  SCENARIO_CONDITION = 'SCENARIO_CONDITION',
  SCENARIO_ACTION = 'SCENARIO_ACTION',
}

/** Where the tasks of a kind lie: conditions in a trigger, the others in the scenario. */
export const scenarioTaskListKeys = {
  SCENARIO_TRIGGER: 'triggers',
  SCENARIO_CONDITION: 'conditions',
  SCENARIO_ACTION: 'actions',
} as const satisfies Record<ScenarioTaskKind, string>;

export type TaskListKey = (typeof scenarioTaskListKeys)[ScenarioTaskKind];

/** The categories of tasks that concern no device. All others are those of items. */
export enum ScenarioTaskType {
  MANUAL = 'MANUAL',
  TIME = 'TIME',
  TIME_SPAN = 'TIME_SPAN',
  INACTIVITY = 'INACTIVITY',
  ASTRO_TIME = 'ASTRO_TIME',
  GEOLOCATION = 'GEOLOCATION',
  NOBODY_HOME = 'NOBODY_HOME',
  USER_DEVICE = 'USER_DEVICE',
  ASTRO_TIME_SPAN = 'ASTRO_TIME_SPAN',
  SCENARIO_ACTIVATION = 'SCENARIO_ACTIVATION',
  PUSH_MESSAGE = 'PUSH_MESSAGE',
}

const { ASTRO_TIME, GEOLOCATION, INACTIVITY, MANUAL, NOBODY_HOME } = ScenarioTaskType;
const { PUSH_MESSAGE, SCENARIO_ACTIVATION, TIME, TIME_SPAN, USER_DEVICE } = ScenarioTaskType;
const itemCategories = Object.values(ItemCategory);

export const scenarioTriggerTypes: readonly string[] = [
  ...[MANUAL, TIME, TIME_SPAN, INACTIVITY, ASTRO_TIME, GEOLOCATION, NOBODY_HOME, USER_DEVICE],
  ...itemCategories,
];
export const scenarioActionTypes: readonly string[] = [
  ...[SCENARIO_ACTIVATION, PUSH_MESSAGE],
  ...itemCategories,
];

/** How a task compares what a device measures with its own value. */
export enum ScenarioTaskOperator {
  LESS_THAN = 'LT',
  GREATER_THAN = 'GT',
  EQUALS = 'EQ',
}
