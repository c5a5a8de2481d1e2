import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { ScenarioAction, ScenarioTask } from './scenario';
import { ScenarioTaskOperator } from './task-types';

const itemLabels = [
  ...[
    'SWITCH',
    'KEY',
    'MOTION',
    'CONTACT',
    'TEMPERATURE',
    'TEMPERATURE_SETPOINT',
    'SMOKE',
    'WATER',
  ],
  ...['ENERGY_CURRENT', 'ALARM', 'IMAGE', 'DIMMER', 'HUMIDITY', 'MILDEW', 'SHUTTER'],
].map((category) => [category, `SCENARIO_TASK.LABEL.THING_ITEM.${category}`]);

const taskLabels: Readonly<Record<string, string>> = {
  MANUAL: 'SCENARIO_TASK.LABEL.MANUAL',
  TIME: 'SCENARIO_TASK.LABEL.TIME',
  TIME_SPAN: 'SCENARIO_TASK.LABEL.TIME_SPAN',
  INACTIVITY: 'SCENARIO_TASK.LABEL.INACTIVITY',
  ASTRO_TIME: 'SCENARIO_TASK.LABEL.ASTRO_TIME',
  ASTRO_TIME_SPAN: 'SCENARIO_TASK.LABEL.ASTRO_TIME',
  GEOLOCATION: 'SCENARIO_TASK.LABEL.GEOFENCE',
  USER_DEVICE: 'SCENARIO_TASK.LABEL.USER_DEVICE',
  SCENARIO_ACTIVATION: 'SCENARIO_TASK.LABEL.SCENARIO_ACTIVATION',
  PUSH_MESSAGE: 'SCENARIO_TASK.LABEL.MESSAGE',
  NOBODY_HOME: 'SCENARIO_TASK.LABEL.NOBODY_HOME.SCENARIO_CONDITION',
  ...Object.fromEntries(itemLabels),
};

/** Where the two read differently: a trigger is a moment, a condition a state. */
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

  /** Empty for types without a name. */
  getScenarioTaskTypeText(taskType = '', kind?: string | null): string {
    const key = labelsByKind[kind ?? '']?.[taskType] ?? taskLabels[taskType];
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
    const { value, unit = '' } = action[field] ?? {};
    if (value === undefined || !units.includes(unit)) return '';
    const unitKey = `SCENARIO_TASK_LIST_ITEM.DURATION_TEXT.${unit}${value > 1 ? '_PLURAL' : ''}`;
    const texts = { value, unit: this.translateService.instant(unitKey) };
    return ` (${this.translateService.instant(durationTexts[field], texts)})`;
  }
}
