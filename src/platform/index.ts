export { CameraService, FakeCameraService } from './camera/camera.service';
export { NoPhotoError, type Photo } from './camera/photo';
export type { ChartColors, ChartData, ChartView } from './charts/chart-data';
export { Charts, FakeCharts } from './charts/charts';
export { appVersion, DeviceInformation } from './device/device-information';
export { DevicePosition, FakeDevicePosition } from './device/device-position';
export type { GeoPosition } from './geo-position';
export { InAppBrowser, type WebPage } from './in-app-browser/in-app-browser';
export { type Mail, MailComposer } from './mail/mail-composer';
export type { GeoAddress } from './maps/addresses';
export { FakeMaps } from './maps/fake-maps';
export type { MapMark, MapView } from './maps/map-view';
export { loadCode } from './load-code';
export { MAP_SETTINGS, Maps, type MapSettings } from './maps/maps';
export { nativeLib } from './native-shell/native-lib';
export type { NativeHttpAnswer } from './native-shell/native-lib';
export {
  type HearthbloomShell,
  isAndroid,
  isIos,
  isNativeShell,
} from './native-shell/native-shell';
export { isOnline } from './network';
export type { PushHandlers, PushMessage } from './push/push-messages';
export { FakePushPlugin, PushPlugin } from './push/push-plugin';
export { FakeVectorAnimationPlayer } from './vector-animation/fake-vector-animation-player';
export type { TextDocument, VectorAnimation } from './vector-animation/vector-animation';
export { VectorAnimationPlayer } from './vector-animation/vector-animation-player';
export { FakeVideoPlayer } from './video/fake-video-player';
export { type VideoEvent, VideoPlayer } from './video/video-player';
