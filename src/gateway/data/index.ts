/*
 * The gateway itself: its backups, and the updates of its firmware. What it is doing stands in the
 * store's `app.selectedGateway`.
 */
export { type BackupDisplaydata, type BackupMetadata, BackupType } from './backup';
export { BackupService } from './backup.service';
export { FIRMWARE_UPDATE_SKIPPED, type FirmwareSkip, isOfferDue } from './firmware-skip';
export { type FirmwareInformation, FirmwareUpdateService } from './firmware-update.service';
export * from './gateway-registration';
export { GatewaySetupService } from './gateway-setup.service';
export * from './media-types';
export { UserGatewayLocationService } from './user-gateway-location.service';
export { type NewUser, UserSelfRegistrationService } from './user-self-registration.service';
