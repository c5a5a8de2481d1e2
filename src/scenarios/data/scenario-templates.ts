/*
 * Builds the templates from which people start a scenario, as plain data that is put together once
 * when the module loads. Small factories turn task types and default settings into steps, `steps`
 * lists these for each template, and `scenarioTemplates` joins them with the looks, the texts and
 * one common last step. `getScenarioTemplate` finds the entry for a stored scenario later on. The
 * position of a step counts, as it becomes part of the name of its illustration.
 */
import { ItemCategory } from '@hb/things/data';
import type { Scenario, TaskConfiguration } from './scenario';
import { getScenarioLook, scenarioTemplateLooks } from './scenario-look';
import type {
  ScenarioTemplate,
  ScenarioTemplateComponent,
  TaskCreationProcess,
} from './scenario-template';
import {
  scenarioActionTypes,
  ScenarioTaskKind,
  ScenarioTaskType,
  scenarioTriggerTypes,
} from './task-types';

/**
 * The last step takes these kinds as entry points, where the other steps take task types.
 * `createTaskCreationConfig` tells the two apart by looking the entry point up in
 * `ScenarioTaskKind`.
 */
const { SCENARIO_ACTION, SCENARIO_CONDITION, SCENARIO_TRIGGER } = ScenarioTaskKind;

/** The last step of every template, where all can be changed. Stored scenarios open there. */
const customTemplateComponent: ScenarioTemplateComponent = {
  componentName: 'ScenarioTemplateCustomComponent',
  label: '',
  description: '',
  taskCreationType: 'SCENARIO_ALL',
  taskCreationProcesses: [
    {
      entryPoint: SCENARIO_TRIGGER,
      allowedTaskTypes: scenarioTriggerTypes.filter(
        (type) => type !== ScenarioTaskType.TIME_SPAN && type !== ItemCategory.SHUTTER,
      ),
    },
    {
      entryPoint: SCENARIO_CONDITION,
      allowedTaskTypes: [
        ...['NOBODY_HOME', 'ASTRO_TIME_SPAN', 'TIME_SPAN', 'USER_DEVICE', 'GEOLOCATION'],
        ...['SWITCH', 'CONTACT', 'TEMPERATURE', 'ENERGY_CURRENT', 'HUMIDITY'],
      ],
    },
    { entryPoint: SCENARIO_ACTION, allowedTaskTypes: scenarioActionTypes },
  ],
};

/**
 * This and the constants below are shared: every template that names one holds the same object. A
 * change in place would therefore reach the other templates too, so copy them before changing a
 * setting.
 */
const days = [1, 2, 3, 4, 5, 6, 7];
/**
 * The empty list means that no device is chosen yet. The value is prepared, the devices are left
 * to the user.
 */
const isOn = { value: true, items: [] };
const isOff = { value: false, items: [] };
const presence = { geofenceAssignmentUID: null };
/**
 * Keys and sirens name a single `item`, null until one is chosen, where switches and levels hold a
 * list of `items`.
 */
const shortPress = { item: null, pushed: true, pushType: 'SHORT' };
const siren = { item: null, value: true, tone: 0 };
const pictures = { imageCount: 5, interval: 5 };
/**
 * Serves temperatures as well as shutters: `level(24)` gives `{ value: 24, items: [] }`. Unlike
 * the constants above, each call makes a new object.
 */
const level = (value: number) => ({ value, items: [] });

/** Prepares a task: one of several, or one that the step needs. */
const offer = (
  type: string,
  taskConfig: TaskConfiguration,
  getsCreated?: true,
): TaskCreationProcess => ({
  entryPoint: type,
  allowedTaskTypes: [type],
  defaultValue: { taskConfig, ...(getsCreated && { getsCreated }) },
});
/**
 * Takes the same arguments as `offer`, but the step then insists on this very task. In a step with
 * offers alone, one of them is enough: `WELCOME_HOME` needs its `GEOLOCATION` trigger, yet is
 * content with either a switch or a temperature as its action.
 */
const need = (...task: Parameters<typeof offer>) => ({ ...offer(...task), isRequired: true });

/**
 * Works in two calls: the first fixes the kind, the page and the group of texts, the second adds
 * the template and its tasks. So `when('PANIC', …)` gets the label
 * `SCENARIO_TEMPLATE_BASE_TRIGGER.PANIC.HEADLINE`. The template's name does nothing but choose
 * texts here, which lets a step borrow those of another template. `mustCreateTask` stays unset, so
 * a step can be skipped only where that is added.
 */
const createStep =
  (taskCreationType: ScenarioTaskKind, componentName: string, texts: string) =>
  (template: string, ...taskCreationProcesses: TaskCreationProcess[]) => ({
    componentName,
    label: `${texts}.${template}.HEADLINE`,
    description: `${texts}.${template}.PARAGRAPH`,
    taskCreationType,
    taskCreationProcesses,
  });
const when = createStep(
  SCENARIO_TRIGGER,
  'ScenarioTemplateBaseTriggerComponent',
  'SCENARIO_TEMPLATE_BASE_TRIGGER',
);
/**
 * `CHECK_WINDOW` spreads such a step and names another page after it. The order matters there,
 * since the later `componentName` replaces the one from here.
 */
const onlyIf = createStep(
  SCENARIO_CONDITION,
  'ScenarioTemplateBaseConditionComponent',
  'SCENARIO_TEMPLATE_BASE_CONDITION',
);
/**
 * Keep this name inside the module. If a function called `then` were exported, a dynamic
 * `import()` would take the module for a promise and call it.
 */
const then = createStep(
  SCENARIO_ACTION,
  'ScenarioTemplateBaseActionComponent',
  'SCENARIO_TEMPLATE_BASE_ACTION',
);
/**
 * All these steps share the headline and paragraph of `DEFAULT_MESSAGE`; the name given here
 * chooses only the prepared message. That message is a translation key, not yet a text.
 */
const sendMessage = (template: string) =>
  then(
    'DEFAULT_MESSAGE',
    offer('PUSH_MESSAGE', {
      message: `SCENARIO_TEMPLATE_MESSAGE.DEFAULT_MESSAGES.${template}`,
    }),
  );
/**
 * For templates that have another action already, so the message can be skipped. `EVERYTHING_FINE`
 * and `CHECK_WINDOW` use `sendMessage` itself, because the message is their only action.
 */
const maySendMessage = (template: string) => ({ ...sendMessage(template), mustCreateTask: false });

/** What a template asks for, before the last step. */
const steps: Readonly<
  Record<keyof typeof scenarioTemplateLooks, readonly ScenarioTemplateComponent[]>
> = {
  CUSTOM: [],
  WELCOME_HOME: [
    when('WELCOME_HOME', need('GEOLOCATION', presence)),
    then('WELCOME_HOME', offer('SWITCH', isOn), offer('TEMPERATURE_SETPOINT', level(24))),
    maySendMessage('WELCOME_HOME'),
  ],
  GOOD_EVENING: [
    when('GOOD_EVENING', need('GEOLOCATION', presence)),
    onlyIf('GOOD_EVENING', need('ASTRO_TIME_SPAN', { days, astroTimeSpan: 'NIGHT' }, true)),
    then('GOOD_EVENING', offer('TEMPERATURE_SETPOINT', level(20)), offer('SWITCH', isOn)),
    maySendMessage('GOOD_EVENING'),
  ],
  AWAY_FROM_HOME: [
    when('AWAY_FROM_HOME', need('NOBODY_HOME', presence)),
    then('AWAY_FROM_HOME', offer('TEMPERATURE_SETPOINT', level(4)), offer('SWITCH', isOff)),
    maySendMessage('AWAY_FROM_HOME'),
  ],
  PANIC: [
    when('PANIC', offer('MANUAL', isOn), offer('KEY', shortPress)),
    then('PANIC', offer('SWITCH', isOn), offer('ALARM', siren)),
    maySendMessage('PANIC'),
  ],
  EVERYTHING_FINE: [
    when(
      'EVERYTHING_FINE',
      offer('INACTIVITY', { days, from: '08:00', to: '12:00' }),
      offer('INACTIVITY', { days, from: '13:00', to: '18:00' }),
    ),
    // This message is about an emergency, too.
    sendMessage('PANIC'),
  ],
  GOOD_NIGHT: [
    when(
      'GOOD_NIGHT',
      offer('MANUAL', isOn),
      offer('KEY', shortPress),
      offer('SWITCH', isOn),
      offer('TIME', {}),
    ),
    then(
      'GOOD_NIGHT',
      offer('SWITCH', isOff),
      offer('TEMPERATURE_SETPOINT', level(17)),
      offer('SHUTTER', level(0)),
    ),
    maySendMessage('GOOD_NIGHT'),
  ],
  SIMULATE_PRESENCE: [
    when(
      'SIMULATE_PRESENCE',
      offer('TIME', { days, at: '08:00' }, true),
      offer('TIME', { days, at: '14:00' }, true),
    ),
    then('SIMULATE_PRESENCE', offer('SWITCH', isOn), offer('SHUTTER', level(0))),
  ],
  SECURE_NIGHT: [
    when('SECURE_NIGHT', offer('MOTION', isOn), offer('CONTACT', isOn)),
    onlyIf('SECURE_NIGHT', need('TIME_SPAN', { days, from: '00:00', to: '05:00' }, true)),
    then('SECURE_NIGHT', offer('ALARM', siren), offer('SWITCH', isOn), offer('IMAGE', pictures)),
    maySendMessage('SECURE_NIGHT'),
  ],
  SECURE_ABSENCE: [
    when('SECURE_ABSENCE', offer('MOTION', isOn), offer('CONTACT', isOn)),
    onlyIf('SECURE_ABSENCE', need('NOBODY_HOME', presence)),
    then('SECURE_ABSENCE', offer('ALARM', siren), offer('SWITCH', isOn), offer('IMAGE', pictures)),
    maySendMessage('SECURE_ABSENCE'),
  ],
  GOOD_MORNING: [
    // The texts of this step suit getting up as well as going to bed.
    when(
      'GOOD_NIGHT',
      offer('MANUAL', isOn),
      offer('SWITCH', isOn),
      offer('KEY', shortPress),
      offer('TIME', {}),
    ),
    then(
      'GOOD_MORNING',
      offer('SWITCH', isOn),
      offer('TEMPERATURE_SETPOINT', level(20)),
      offer('SHUTTER', level(100)),
    ),
    maySendMessage('GOOD_MORNING'),
  ],
  CONTROL_HEATING: [
    when(
      'CONTROL_HEATING',
      offer('TIME', { days, at: '06:30' }, true),
      offer('TIME', { days, at: '18:00' }, true),
    ),
    then('CONTROL_HEATING', offer('TEMPERATURE_SETPOINT', level(20))),
    maySendMessage('CONTROL_HEATING'),
  ],
  CHECK_WINDOW: [
    when('CHECK_WINDOW', need('NOBODY_HOME', presence)),
    {
      ...onlyIf('CHECK_WINDOW', { ...need('CONTACT', isOn), singleSelect: true }),
      componentName: 'ScenarioTemplateSingleConditionComponent',
    },
    sendMessage('CHECK_WINDOW'),
  ],
};

/** In the order in which people choose from them. */
export const scenarioTemplates: readonly ScenarioTemplate[] = Object.entries(
  scenarioTemplateLooks,
).map(([id, look]) => {
  // `AWAY_FROM_HOME` becomes `away-from-home`, and its three steps get the illustrations
  // `scenario-step-away-from-home0` to `scenario-step-away-from-home2`. A new id or a changed
  // order of steps therefore needs pictures of matching names. The common last step is added after
  // the numbering and gets none.
  const name = id.toLowerCase().replaceAll('_', '-');
  return {
    id,
    ...look,
    label: `SCENARIO.${id}.LABEL`,
    description: `SCENARIO.${id}.DESCRIPTION`,
    mainImagePath: `scenario-card-${id === 'CUSTOM' ? 'custom-scenario' : name}`,
    templateComponents: [
      ...steps[id].map((step, index) => ({ ...step, imagePath: `scenario-step-${name}${index}` })),
      customTemplateComponent,
    ],
  };
});

/** In the look of the scenario. Undefined for one whose template is unknown. */
export function getScenarioTemplate(scenario: Scenario): ScenarioTemplate | undefined {
  // The look of the scenario is spread last, so it wins over that of the template. The result is a
  // copy, which leaves the entry in the shared list as it is.
  const template = scenarioTemplates.find(({ id }) => id === scenario.scenarioTemplate);
  return template && { ...template, ...getScenarioLook(scenario) };
}
