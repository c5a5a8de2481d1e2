export { type Geofence, locationPermissionGiven } from './geofence-action-creators';
export { GeofenceService } from './geofence.service';
export { geofencesReducer, type GeofencesState, selectGeofences } from './geofences.reducer';
export { PushService } from './push.service';
export { isPhone, type NotificationTopic, type Recipient, RecipientChannel } from './recipient';
export { RecipientService } from './recipient.service';
export { UserDeviceService } from './user-device.service';
