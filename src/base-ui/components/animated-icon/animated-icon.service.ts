import { Injectable, signal } from '@angular/core';

/** The switch that allows or forbids animations in the whole app. */
@Injectable({ providedIn: 'root' })
export class AnimatedIconService {
  readonly animationsEnabled = signal(true);

  toggleAnimations(enabled: boolean): void {
    this.animationsEnabled.set(enabled);
  }

  getAnimationsEnabled(): boolean {
    return this.animationsEnabled();
  }
}
