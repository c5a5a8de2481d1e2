/**
 * Holds the media types that name the messages exchanged about backups and about the gateway, with
 * requests and events in separate enums. A member goes into `createMessage` next to the body, as
 * `UserGatewayLocationService` does with the location request. The version is part of the string:
 * the two gateway status types carry v2 and the others v1, so another version means another value
 * here.
 */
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

export enum GatewayRequestType {
  TRIGGER_FIRMWARE_UPDATE = 'application/vnd.hearthbloom.trigger-firmware-update-v1+json',
  CANCEL_FIRMWARE_UPDATE = 'application/vnd.hearthbloom.cancel-firmware-update-v1+json',
  STATUS = 'application/vnd.hearthbloom.gateway-status-request-v2+json',
  USER_LOCATION_CHANGE = 'application/vnd.hearthbloom.user.user-location-change-request-v1+json',
}

export enum GatewayEventType {
  STATUS_UPDATE = 'application/vnd.hearthbloom.gateway-status-update-event-v2+json',
  CANCEL_FIRMWARE_UPDATE_FAILED = 'application/vnd.hearthbloom.cancel-firmware-update-failed-v1+json',
}
