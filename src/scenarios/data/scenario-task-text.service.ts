import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { ScenarioAction, ScenarioTask } from './scenario';
import { ScenarioTaskOperator } from './task-types';

/** What each type of task is called, wherever people choose or see one. */
const taskLabels = {
  MANUAL: 'SCENARIO_TASK.LABEL.MANUAL',
  TIME: 'SCENARIO_TASK.LABEL.TIME',
  TIME_SPAN: 'SCENARIO_TASK.LABEL.TIME_SPAN',
  INACTIVITY: 'SCENARIO_TASK.LABEL.INACTIVITY',
  ASTRO_TIME: 'SCENARIO_TASK.LABEL.ASTRO_TIME',
  ASTRO_TIME_SPAN: 'SCENARIO_TASK.LABEL.ASTRO_TIME_SPAN',
  GEOLOCATION: 'SCENARIO_TASK.LABEL.GEOFENCE',
  SCENARIO_ACTIVATION: 'SCENARIO_TASK.LABEL.SCENARIO_ACTIVATION',
  PUSH_MESSAGE: 'SCENARIO_TASK.LABEL.MESSAGE',
  NOBODY_HOME: 'SCENARIO_TASK.LABEL.NOBODY_HOME.SCENARIO_CONDITION',
  ALARM: 'SCENARIO_TASK.LABEL.THING_ITEM.ALARM',
  CONTACT: 'SCENARIO_TASK.LABEL.THING_ITEM.CONTACT',
  DIMMER: 'SCENARIO_TASK.LABEL.THING_ITEM.DIMMER',
  ENERGY_CURRENT: 'SCENARIO_TASK.LABEL.THING_ITEM.ENERGY_CURRENT',
  ENERGY_TOTAL: 'SCENARIO_TASK.LABEL.THING_ITEM.ENERGY_TOTAL',
  HUMIDITY: 'SCENARIO_TASK.LABEL.THING_ITEM.HUMIDITY',
  IMAGE: 'SCENARIO_TASK.LABEL.THING_ITEM.IMAGE',
  KEY: 'SCENARIO_TASK.LABEL.THING_ITEM.KEY',
  MILDEW: 'SCENARIO_TASK.LABEL.THING_ITEM.MILDEW',
  MOTION: 'SCENARIO_TASK.LABEL.THING_ITEM.MOTION',
  SHUTTER: 'SCENARIO_TASK.LABEL.THING_ITEM.SHUTTER',
  SMOKE: 'SCENARIO_TASK.LABEL.THING_ITEM.SMOKE',
  SWITCH: 'SCENARIO_TASK.LABEL.THING_ITEM.SWITCH',
  TEMPERATURE: 'SCENARIO_TASK.LABEL.THING_ITEM.TEMPERATURE',
  TEMPERATURE_SETPOINT: 'SCENARIO_TASK.LABEL.THING_ITEM.TEMPERATURE_SETPOINT',
  WATER: 'SCENARIO_TASK.LABEL.THING_ITEM.WATER',
};
export type NamedTaskType = keyof typeof taskLabels;

/** Names that differ by kind: a trigger is a moment, a condition a state. */
const labelsByKind: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  SCENARIO_TRIGGER: { NOBODY_HOME: 'SCENARIO_TASK.LABEL.NOBODY_HOME.SCENARIO_TRIGGER' },
  SCENARIO_CONDITION: { GEOLOCATION: 'SCENARIO_TASK.LABEL.GEOFENCE_STATE' },
};

/** What an action does later: go back, or begin at all. */
const durationTexts = {
  backToInitialState: 'SCENARIO_TASK_LIST_ITEM.DURATION_TEXT.BACK_TO_INITIAL_STATE',
  delayedExecution: 'SCENARIO_TASK_LIST_ITEM.DURATION_TEXT.DELAY_EXECUTION',
};
const units = ['HOURS', 'MINUTES', 'SECONDS'];
const operators: readonly unknown[] = Object.values(ScenarioTaskOperator);

/** Puts tasks into words. */
@Injectable({ providedIn: 'root' })
export class ScenarioTaskTextService {
  private readonly translateService = inject(TranslateService);

  /** Empty for types that the app does not know. */
  getScenarioTaskTypeText(taskType = '', kind?: string | null): string {
    const key = labelsByKind[kind ?? '']?.[taskType] ?? taskLabels[taskType as NamedTaskType];
    return key ? this.translateService.instant(key) : '';
  }

  /** Stands before the value that it compares with, such as "unter ". Empty when it sets the value. */
  getComparisonText({ configuration }: ScenarioTask): string {
    const operator = configuration?.['operator'];
    if (!operators.includes(operator)) return '';
    return `${this.translateService.instant(`SCENARIO_TASK.OPERATOR.${operator}`)} `;
  }

  /** In brackets, to follow what the action does. Empty without such a time. */
  getSpecialConfigText(action: ScenarioAction, field: keyof typeof durationTexts): string {
    const { value, unit: name } = action[field] ?? {};
    const unit = this.getUnitText(name, value);
    if (value === undefined || !unit) return '';
    return ` (${this.translateService.instant(durationTexts[field], { value, unit })})`;
  }

  /** Such as "Minuten". Empty for units that the app does not know. */
  getUnitText(unit = '', count = 2): string {
    if (!units.includes(unit)) return '';
    const key = `SCENARIO_TASK_LIST_ITEM.DURATION_TEXT.${unit}${count > 1 ? '_PLURAL' : ''}`;
    return this.translateService.instant(key);
  }
}
