/** How far the gateway has come with a scenario. */
export enum ScenarioStatus {
  UNINITIALIZED = 'UNINITIALIZED',
  INITIALIZING = 'INITIALIZING',
  VALID = 'VALID',
  /** Something that it names is gone. */
  INVALID = 'INVALID',
}
