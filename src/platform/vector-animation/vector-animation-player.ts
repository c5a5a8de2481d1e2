import { Injectable } from '@angular/core';
import { LottieAnimation } from './lottie-animation';
import { VectorAnimation, VectorAnimationOptions } from './vector-animation';

/** Plays vector animations. The library behind it is loaded when the first one is shown. */
@Injectable({ providedIn: 'root', useFactory: () => new BrowserVectorAnimationPlayer() })
export abstract class VectorAnimationPlayer {
  abstract show(options: VectorAnimationOptions): VectorAnimation;
}

export class BrowserVectorAnimationPlayer extends VectorAnimationPlayer {
  show(options: VectorAnimationOptions): VectorAnimation {
    return new LottieAnimation(options);
  }
}
