/** Answers that say no more than how it went. */
export enum GenericResponseType {
  SUCCESS = 'application/vnd.hearthbloom.success-v1+json',
  FAILURE = 'application/vnd.hearthbloom.failure-v1+json',
}

export const ConfigurationCommandPerformRequestType =
  'application/vnd.hearthbloom.thing.configuration-command-perform-request-v1+json';

/** Adding devices to the home and removing them. */
export enum BindingRequestType {
  GET_SUPPORTED_THING_TYPE_UIDS = 'application/vnd.hearthbloom.discovery.supported-thing-type-uids-request-v1+json',
  START_DISCOVERY = 'application/vnd.hearthbloom.discovery.discovery-start-request-v2+json',
  IS_DISCOVERING = 'application/vnd.hearthbloom.discovery.discovery-status-check-request-v1+json',
  CANCEL_DISCOVERY = 'application/vnd.hearthbloom.discovery.discovery-cancel-request-v1+json',
  APPROVE_THING_CANDIDATE = 'application/vnd.hearthbloom.inbox.thing-approve-request-v1+json',
  START_REMOVING = 'application/vnd.hearthbloom.thing.thing-removal-start-request-v1+json',
  CANCEL_REMOVING = 'application/vnd.hearthbloom.thing.thing-removal-cancel-request-v1+json',
  IS_REMOVING = 'application/vnd.hearthbloom.thing.thing-removal-status-check-request-v1+json',
  GET_WIFI_LIST = 'application/vnd.hearthbloom.dlink.wifi-list-get-request-v1+json',
  SET_WIFI = 'application/vnd.hearthbloom.dlink.wifi-set-request-v1+json',
  GET_THING_TYPE_PREREQUISITES = 'application/vnd.hearthbloom.discovery.determine-discovery-prerequisite-request-v1+json',
}

export enum DiscoveryEventType {
  DISCOVERY_STARTED = 'application/vnd.hearthbloom.discovery.discovery-started-event-v1+json',
  DISCOVERY_FINISHED = 'application/vnd.hearthbloom.discovery.discovery-finished-event-v1+json',
  DISCOVERY_CANCELLED = 'application/vnd.hearthbloom.discovery.discovery-cancelled-event-v1+json',
  DISCOVERY_FAILED = 'application/vnd.hearthbloom.discovery.discovery-failed-event-v1+json',
  THING_CANDIDATE_DISCOVERED = 'application/vnd.hearthbloom.inbox.thing-discovered-event-v1+json',
  THING_APPROVED = 'application/vnd.hearthbloom.inbox.thing-approved-event-v1+json',
  REMOVE_THING_STARTED = 'application/vnd.hearthbloom.thing.thing-removal-started-event-v1+json',
  REMOVE_THING_FINISHED = 'application/vnd.hearthbloom.thing.thing-removal-finished-event-v1+json',
  REMOVE_THING_CANCELLED = 'application/vnd.hearthbloom.thing.thing-removal-cancelled-event-v1+json',
  REMOVE_THING_FAILED = 'application/vnd.hearthbloom.thing.thing-removal-failed-event-v1+json',
}

/** Links between the values of two devices. */
export enum DelegatorRequestType {
  /** The topic to subscribe to for the whole list, no media type. */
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

export enum BackupRequestType {
  BACKUP_CREATE = 'application/vnd.hearthbloom.backup.backup-create-start-request-v1+json',
  BACKUP_RESTORE = 'application/vnd.hearthbloom.backup.backup-restore-start-request-v1+json',
  BACKUP_DELETE = 'application/vnd.hearthbloom.backup.backup-delete-request-v1+json',
  BACKUP_LIST = 'application/vnd.hearthbloom.backup.backup-list-request-v1+json',
}

export enum BackupEventType {
  UPLOAD_SUCCESS = 'application/vnd.hearthbloom.backup.backup-upload-success-event-v1+json',
  CREATE_ERROR = 'application/vnd.hearthbloom.backup.backup-create-error-event-v1+json',
  RESTORE_ERROR = 'application/vnd.hearthbloom.backup.backup-restore-error-event-v1+json',
}

export enum OauthEventType {
  CONFIGURATION_ADDED = 'application/vnd.hearthbloom.oauth.oauth-configuration-added-event-v1+json',
}
