/** How far the gateway has come with a scenario. */
export enum ScenarioStatus {
  UNINITIALIZED = 'UNINITIALIZED',
  INITIALIZING = 'INITIALIZING',
  VALID = 'VALID',
  /** The scenario names a device, place or scenario that is gone. */
  INVALID = 'INVALID',
}
