export { GeofenceCreateComponent } from './geofence/geofence-create.component';
export { GeofenceListComponent } from './geofence/geofence-list.component';
export { injectHomePosition } from './home-position';
export { PositionAddressComponent } from './position-picker/position-address.component';
export { PositionPickerComponent } from './position-picker/position-picker.component';
