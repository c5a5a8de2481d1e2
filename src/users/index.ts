export { PositionPickerComponent } from './position-picker/position-picker.component';
export { provideUsers } from './provide-users';
