/** What a wizard has achieved. The values of this enum and the next are parts of translation keys. */
export enum BindingType {
  BINDING = 'BINDING',
  UNBINDING = 'UNBINDING',
  UNBINDING_FORCED = 'UNBINDING_FORCED',
}

export enum BindingErrorType {
  UNKNOWN = 'UNKNOWN',
  REPOSITORY_NO_INTERNET_CONNECTION = 'REPOSITORY_NO_INTERNET_CONNECTION',
  REPOSITORY_NO_GATEWAY_CONNECTION = 'REPOSITORY_NO_GATEWAY_CONNECTION',
  REPOSITORY_NO_THING_TYPES = 'REPOSITORY_NO_THING_TYPES',
  REPOSITORY_TIMEOUT = 'REPOSITORY_TIMEOUT',
  START_DISCOVERY_FAILED = 'START_DISCOVERY_FAILED',
  NO_PAIRED_THING = 'NO_PAIRED_THING',
  NO_CANDIDATE = 'NO_CANDIDATE',
  PAIRING_FAILED = 'PAIRING_FAILED',
  START_REMOVE_FAILED = 'START_REMOVE_FAILED',
  NO_REMOVED_THING = 'NO_REMOVED_THING',
  REMOVAL_FAILED = 'REMOVAL_FAILED',
  /** Nobody knows whether it has worked. */
  NO_ANSWER = 'NO_ANSWER',
}

export type WaiterResult =
  { readonly success: true } | { readonly success: false; readonly errorType: BindingErrorType };

export const SUCCESS: WaiterResult = { success: true };

export function failure(errorType: BindingErrorType): WaiterResult {
  return { success: false, errorType };
}
