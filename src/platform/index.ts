export { nativeLib } from './native-shell/native-lib';
export type { NativeHttpAnswer } from './native-shell/native-lib';
export {
  type HearthbloomShell,
  isAndroid,
  isIos,
  isNativeShell,
} from './native-shell/native-shell';
export { isOnline } from './network';
export { FakeVectorAnimationPlayer } from './vector-animation/fake-vector-animation-player';
export type { TextDocument, VectorAnimation } from './vector-animation/vector-animation';
export { VectorAnimationPlayer } from './vector-animation/vector-animation-player';
