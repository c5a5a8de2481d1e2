import { VectorAnimation, VectorAnimationOptions } from './vector-animation';
import { VectorAnimationPlayer } from './vector-animation-player';

/** For specs: remembers what is shown and draws nothing. */
export class FakeVectorAnimationPlayer extends VectorAnimationPlayer {
  readonly shown: FakeVectorAnimation[] = [];

  show(options: VectorAnimationOptions): VectorAnimation {
    const animation = new FakeVectorAnimation(options);
    this.shown.push(animation);
    return animation;
  }
}

export class FakeVectorAnimation implements VectorAnimation {
  readonly loaded = Promise.resolve();
  playing: boolean;
  destroyed = false;

  constructor(readonly options: VectorAnimationOptions) {
    this.playing = options.autoplay;
  }

  play(): void {
    this.playing = true;
  }

  pause(): void {
    this.playing = false;
  }

  destroy(): void {
    this.destroyed = true;
  }

  editTexts(): void {
    // This stand-in draws nothing, so it has no texts.
  }
}
