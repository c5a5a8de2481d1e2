import type { Scenario } from './scenario';

export interface ScenarioLook {
  readonly iconId: string;
  /** The stem of the colour's classes, such as "room-blue". */
  readonly color: string;
}

/** The looks that the templates give to their scenarios. */
export const scenarioTemplateLooks: Readonly<Record<string, ScenarioLook>> = {
  CUSTOM: { iconId: 'scenario-custom', color: 'room-green' },
  WELCOME_HOME: { iconId: 'scenario-welcome-home', color: 'room-fuchsia' },
  GOOD_EVENING: { iconId: 'scenario-good-evening', color: 'room-orange' },
  AWAY_FROM_HOME: { iconId: 'scenario-away-from-home', color: 'room-seagreen' },
  PANIC: { iconId: 'scenario-panic', color: 'room-red' },
  EVERYTHING_FINE: { iconId: 'scenario-everything-fine', color: 'room-purple' },
  GOOD_NIGHT: { iconId: 'scenario-good-night', color: 'room-slateblue' },
  SIMULATE_PRESENCE: { iconId: 'scenario-simulate-presence', color: 'room-greeny' },
  SECURE_NIGHT: { iconId: 'scenario-secure-night', color: 'room-slategray' },
  SECURE_ABSENCE: { iconId: 'scenario-secure-absence', color: 'room-turqoise' },
  GOOD_MORNING: { iconId: 'scenario-good-morning', color: 'room-goldenrod' },
  CONTROL_HEATING: { iconId: 'scenario-control-heating', color: 'room-orangered' },
  CHECK_WINDOW: { iconId: 'scenario-check-window', color: 'room-blueish' },
};

/** What the user has chosen, else what the template says. Undefined for an unknown template. */
export function getScenarioLook({
  properties,
  scenarioTemplate = '',
}: Scenario): ScenarioLook | undefined {
  if (!Object.hasOwn(scenarioTemplateLooks, scenarioTemplate)) return undefined;
  const { iconId, color } = scenarioTemplateLooks[scenarioTemplate];
  return { iconId: properties?.iconId ?? iconId, color: properties?.color ?? color };
}
