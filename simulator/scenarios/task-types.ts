import type { Duration, TaskConfiguration } from './records';
import { activate, sendMessage, setItem, takePictures, type Perform } from './run';

export type TaskKind = 'trigger' | 'condition' | 'action';
type Check = (value: unknown) => boolean;
export type Fields<Kind> = { readonly [Field in keyof Kind]?: Check };

export interface TaskType {
  /** The settings that the task must have. */
  readonly fields: Fields<TaskConfiguration>;
  /** Carries out the task. Every action has one. */
  readonly perform?: Perform;
}

const isText: Check = (value) => typeof value === 'string';
const isFlag: Check = (value) => typeof value === 'boolean';
const isNumber: Check = (value) => Number.isFinite(value);
const isOneOf = (...known: unknown[]): Check => {
  return (value) => known.includes(value);
};
const isListOf = (fits: Check): Check => {
  return (value) => Array.isArray(value) && value.every(fits);
};
const isLike = (pattern: RegExp): Check => {
  return (value) => typeof value === 'string' && pattern.test(value);
};

const days = isListOf(isOneOf(1, 2, 3, 4, 5, 6, 7));
const time = isLike(/^([01]\d|2[0-3]):[0-5]\d$/);
const item = isText;

const state: TaskType = { fields: { item, value: isFlag } };
const level: TaskType = { fields: { item, value: isNumber } };
const limit: TaskType = { fields: { ...level.fields, operator: isOneOf('LT', 'GT', 'EQ') } };
const presence: TaskType = { fields: { geofenceAssignmentUID: isText } };

/** Categories that can be both triggers and conditions. */
const both: Record<string, TaskType> = {
  CONTACT: state,
  SMOKE: state,
  SWITCH: state,
  WATER: state,
  HUMIDITY: limit,
  SHUTTER: limit,
  TEMPERATURE: limit,
  ENERGY_CURRENT: { fields: { ...limit.fields, value: isLike(/^\d+$/) } },
  GEOLOCATION: presence,
  NOBODY_HOME: presence,
};

/** All types of tasks that the gateway knows. */
export const taskTypes: Record<TaskKind, Record<string, TaskType>> = {
  trigger: {
    ...both,
    MANUAL: { fields: {} },
    KEY: {
      fields: { item, pushed: isFlag, pushType: isOneOf('SHORT', 'LONG', 'SINGLE', 'DOUBLE') },
    },
    MILDEW: state,
    MOTION: state,
    ENERGY_TOTAL: limit,
    TIME: { fields: { days, at: time } },
    ASTRO_TIME: { fields: { days, astroTime: isOneOf('SUNRISE', 'SUNSET') } },
    INACTIVITY: { fields: { days, from: time, to: time, items: isListOf(isText) } },
  },
  condition: {
    ...both,
    TIME_SPAN: { fields: { days, from: time, to: time } },
    ASTRO_TIME_SPAN: { fields: { days, astroTimeSpan: isOneOf('DAY', 'NIGHT') } },
  },
  action: {
    SWITCH: { ...state, perform: setItem },
    DIMMER: { ...level, perform: setItem },
    SHUTTER: { ...level, perform: setItem },
    TEMPERATURE_SETPOINT: { ...level, perform: setItem },
    ALARM: { fields: { ...state.fields, tone: isNumber }, perform: setItem },
    IMAGE: { fields: { item, imageCount: isNumber, interval: isNumber }, perform: takePictures },
    SCENARIO_ACTIVATION: { fields: { scenario: isText, value: isFlag }, perform: activate },
    PUSH_MESSAGE: {
      fields: {
        recipients: isListOf(isText),
        subject: isText,
        message: isText,
        template: isOneOf('notification'),
        configuration: (value) => value?.constructor === Object,
      },
      perform: sendMessage,
    },
  },
};

export const durationFields: Fields<Duration> = {
  value: isNumber,
  unit: isOneOf('HOURS', 'MINUTES', 'SECONDS'),
};
