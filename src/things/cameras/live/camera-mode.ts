import type { ConfigurationParameter, Thing } from '@hb/things/data';

/** How a camera sees: in colours, in the dark, or as it finds best. */
export interface CameraMode {
  /** The value that the gateway knows. */
  readonly name: string;
  readonly iconId: string;
}

/** The modes in the order in which the button leads through them. */
const cameraModes: readonly CameraMode[] = [
  { name: 'AUTO', iconId: 'camera-mode_auto' },
  { name: 'DAY', iconId: 'camera-mode_day' },
  { name: 'NIGHT', iconId: 'camera-mode_night' },
];

/** The setting that holds the mode, in cameras that have one. */
export function findModeParameter(thing: Thing | undefined): ConfigurationParameter | undefined {
  return thing?.configuration?.parameters?.find(
    ({ configurationParameterTypeUID: type }) => type?.split(':').at(-1) === 'dayNight',
  );
}

export function findCameraMode(parameter?: ConfigurationParameter): CameraMode | undefined {
  const value = parameter?.value;
  return cameraModes.find(({ name }) => name === `${value}`.toUpperCase());
}

export function getNextCameraMode(mode: CameraMode): CameraMode {
  return cameraModes[(cameraModes.indexOf(mode) + 1) % cameraModes.length];
}
