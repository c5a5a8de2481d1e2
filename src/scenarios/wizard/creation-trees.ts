import { ScenarioTaskKind, type TaskCreationConfig } from '@hb/scenarios/data';

/** A page of the wizard, and those to which it can lead. */
export interface TaskCreationStep {
  /** The type of task that leads here, or the kind for which the wizard starts here. */
  readonly selection: string;
  /** The registered name of the page. */
  readonly component: string;
  readonly steps: readonly TaskCreationStep[];
  /** The user picks only one device. */
  readonly singleSelect?: boolean;
  /** The type of the task, where the selection does not say it. */
  readonly taskType?: string;
}

const chooser = 'ScenarioTaskSelectComponent';
const devices = 'ScenarioTaskThingComponent';
const oneDevice = 'ScenarioTaskSingleThingComponent';
const phones = 'ScenarioTaskUserDeviceComponent';

/** For each type of task its pages, one after the other. The last one is the editor. */
const triggerPages: readonly TaskCreationStep[] = [
  lead('MANUAL', 'ScenarioTriggerManualControlComponent'),
  lead('ENERGY_CURRENT', devices, 'ScenarioTriggerEnergyCurrentControlComponent'),
  lead('SMOKE', devices, 'ScenarioTriggerSmokeControlComponent'),
  lead('MOTION', devices, 'ScenarioTriggerMotionControlComponent'),
  lead('WATER', devices, 'ScenarioTriggerWaterControlComponent'),
  lead('CONTACT', devices, 'ScenarioTriggerContactControlComponent'),
  lead('TEMPERATURE', devices, 'ScenarioTriggerTemperatureControlComponent'),
  lead('SWITCH', devices, 'ScenarioTriggerSwitchControlComponent'),
  lead('HUMIDITY', devices, 'ScenarioTriggerHumidityControlComponent'),
  lead('MILDEW', devices, 'ScenarioTriggerMildewControlComponent'),
  lead('SHUTTER', devices, 'ScenarioTriggerShutterControlComponent'),
  lead(
    'KEY',
    'ScenarioTriggerKeyModeComponent',
    'ScenarioTriggerKeyThingComponent',
    'ScenarioTriggerKeyControlComponent',
  ),
  lead('TIME', 'ScenarioTriggerTimeControlComponent'),
  lead('INACTIVITY', devices, 'ScenarioTriggerActivityControlComponent'),
  lead('ASTRO_TIME', 'ScenarioTriggerAstroTimeControlComponent'),
  lead('GEOLOCATION', phones, 'ScenarioTriggerGeolocationControlComponent'),
  lead('NOBODY_HOME', phones, 'ScenarioTriggerNobodyHomeControlComponent'),
];

const conditionPages: readonly TaskCreationStep[] = [
  lead('ENERGY_CURRENT', devices, 'ScenarioConditionEnergyCurrentControlComponent'),
  lead('SMOKE', devices, 'ScenarioConditionSmokeControlComponent'),
  lead('WATER', devices, 'ScenarioConditionWaterControlComponent'),
  lead('CONTACT', devices, 'ScenarioConditionContactControlComponent'),
  lead('TEMPERATURE', devices, 'ScenarioConditionTemperatureControlComponent'),
  lead('SWITCH', devices, 'ScenarioConditionSwitchControlComponent'),
  lead('HUMIDITY', devices, 'ScenarioConditionHumidityControlComponent'),
  lead('SHUTTER', devices, 'ScenarioConditionShutterControlComponent'),
  {
    ...lead('CONTACT', oneDevice, 'ScenarioConditionContactControlComponent'),
    singleSelect: true,
  },
  lead('ASTRO_TIME_SPAN', 'ScenarioConditionAstroTimeSpanControlComponent'),
  lead('TIME_SPAN', 'ScenarioConditionTimeSpanControlComponent'),
  lead('GEOLOCATION', phones, 'ScenarioConditionGeolocationControlComponent'),
  lead('NOBODY_HOME', phones, 'ScenarioConditionNobodyHomeControlComponent'),
];

const actionPages: readonly TaskCreationStep[] = [
  lead('SWITCH', devices, 'ScenarioActionSwitchControlComponent'),
  lead('TEMPERATURE_SETPOINT', devices, 'ScenarioActionTemperatureSetpointControlComponent'),
  lead('DIMMER', devices, 'ScenarioActionDimmerControlComponent'),
  lead('SHUTTER', devices, 'ScenarioActionShutterControlComponent'),
  lead('SCENARIO_ACTIVATION', 'ScenarioActionScenarioSelectionComponent'),
  lead('IMAGE', devices, 'ScenarioActionImageControlComponent'),
  lead('ALARM', oneDevice, 'ScenarioActionAlarmControlComponent'),
  lead('PUSH_MESSAGE', 'ScenarioActionRecipientComponent', 'ScenarioActionMessageComponent'),
];

/** Where the wizard can start: at the choice of the type, or at the first page of a type. */
export const creationTrees: Readonly<Record<string, readonly TaskCreationStep[]>> = {
  SCENARIO_TRIGGER: startWithChoice(ScenarioTaskKind.SCENARIO_TRIGGER, triggerPages),
  SCENARIO_CONDITION: startWithChoice(ScenarioTaskKind.SCENARIO_CONDITION, conditionPages),
  SCENARIO_ACTION: [
    ...startWithChoice(ScenarioTaskKind.SCENARIO_ACTION, actionPages),
    // For a message whose recipients are known.
    { ...lead('SCENARIO_MESSAGE', 'ScenarioActionMessageComponent'), taskType: 'PUSH_MESSAGE' },
  ],
};

/** The first page. Where there is only one type, nobody has to choose it. */
export function findFirstStep(config: TaskCreationConfig): TaskCreationStep | undefined {
  const { taskCategory, entryPoint, allowedTaskTypes, singleSelect, previousValue } = config;
  const find = (steps: readonly TaskCreationStep[], type: string | null) =>
    steps.find((step) => step.selection === type && !step.singleSelect === !singleSelect);
  const tree = creationTrees[taskCategory ?? ''] ?? [];
  if (entryPoint !== taskCategory) return find(tree, entryPoint);
  const [choice] = tree;
  const types = new Set(choice && findChoices(choice, allowedTaskTypes ?? []));
  if (previousValue?.category) types.add(previousValue.category);
  const [onlyType] = types;
  return (types.size === 1 && find(choice.steps, onlyType)) || choice;
}

/** The types of a step, and that of the edited task, even where new ones cannot have it. */
export function getAllowedTypes(
  { taskCategory, allowedTaskTypes, previousValue }: TaskCreationConfig,
  { selection }: TaskCreationStep,
): string[] {
  if (selection !== taskCategory) return [selection];
  return [...(allowedTaskTypes ?? []), previousValue?.category ?? []].flat();
}

/** The types with which the wizard can go on from a page. */
export function findChoices(
  { steps }: TaskCreationStep,
  allowedTypes: readonly string[],
): string[] {
  const types = steps.map(({ selection }) => selection);
  return [...new Set(types.filter((type) => allowedTypes.includes(type)))];
}

function lead(selection: string, component: string, ...next: readonly string[]): TaskCreationStep {
  const [following, ...others] = next;
  return { selection, component, steps: following ? [lead(selection, following, ...others)] : [] };
}

function startWithChoice(kind: ScenarioTaskKind, steps: readonly TaskCreationStep[]) {
  return [{ selection: kind, component: chooser, steps }, ...steps];
}
