export {
  FakeVectorAnimation,
  FakeVectorAnimationPlayer,
} from './vector-animation/fake-vector-animation-player';
export type {
  TextDocument,
  VectorAnimation,
  VectorAnimationOptions,
} from './vector-animation/vector-animation';
export { VectorAnimationPlayer } from './vector-animation/vector-animation-player';
