export {
  calculateRemainingMinutes,
  type ForeignAccessCode,
  formatRemainingTime,
} from './foreign-access-code';
export { ForeignAccessService } from './foreign-access.service';
export type { Geofence } from './geofence-action-creators';
export { describeGeofence } from './geofence-text';
export { GeofenceActions } from './geofence.actions';
export { GeofenceService } from './geofence.service';
export { type GeofencesState, selectGeofences } from './geofences.reducer';
export { provideUsersData } from './provide-users-data';
export { PushService } from './push.service';
export { isPhone, type NotificationTopic, type Recipient, RecipientChannel } from './recipient';
export { DEFAULT_RADIUS } from './read-geofence';
export { RecipientService } from './recipient.service';
export { UserAccountChangePasswordService } from './user-account-change-password.service';
export { UserDeviceService } from './user-device.service';
