export const ConfigurationCommandPerformRequestType =
  'application/vnd.hearthbloom.thing.configuration-command-perform-request-v1+json';

/** Links between the values of two devices. */
export enum DelegatorRequestType {
  /** No media type, but the topic to subscribe to for the whole list. */
  PAYLOAD_GET_ALL = 'delegators-v1',
  ADD = 'application/vnd.hearthbloom.delegator.delegator-add-request-v1+json',
  REMOVE = 'application/vnd.hearthbloom.delegator.delegator-remove-request-v1+json',
  CHANGE_EMITTER = 'application/vnd.hearthbloom.delegator.delegator-change-emitter-request-v1+json',
  CHANGE_RECIPIENTS = 'application/vnd.hearthbloom.delegator.delegator-change-recipients-request-v1+json',
  COMPLETE = 'application/vnd.hearthbloom.delegator.delegators-complete-v1+json',
  UPDATE = 'application/vnd.hearthbloom.delegator.delegators-update-v1+json',
}

export enum DelegatorEventType {
  ADDED = 'application/vnd.hearthbloom.delegator.delegator-added-event-v1+json',
  REMOVED = 'application/vnd.hearthbloom.delegator.delegator-removed-event-v1+json',
  CHANGED_EMITTER = 'application/vnd.hearthbloom.delegator.delegator-changed-emitter-event-v1+json',
  CHANGED_RECIPIENTS = 'application/vnd.hearthbloom.delegator.delegator-changed-recipients-event-v1+json',
}

/** The only types without a version: the gateway knows them as they stand. */
export enum ThingFirmwareUpdateRequestType {
  THING_FIRMWARE_UPDATE_SUPPORTED = 'application/vnd.hearthbloom.firmware.thing-firmware-update-supported-request',
  THING_FIRMWARE_UPDATE_AVAILABLE = 'application/vnd.hearthbloom.firmware.thing-firmware-update-available-request',
  THING_FIRMWARE_UPDATE_START = 'application/vnd.hearthbloom.firmware.thing-firmware-update-start-request',
}
