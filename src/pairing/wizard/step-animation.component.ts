/*
 * Loads the animation that a step names and shows it once the data is there. The step's input
 * drives the loading, and the loaded data decides whether the icon is rendered at all. An effect
 * then passes the playing state on to the icon.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { of, switchMap } from 'rxjs';
import { AnimatedIconComponent } from '@hb/base-ui/components';
import { type WizardStep, WizardResources } from '@hb/pairing/data';

/** Plays the animation of a step, in the place for the picture of an `hb-step-page`. */
@Component({
  selector: 'hb-step-animation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimatedIconComponent],
  template: `
    @if (animation(); as data) {
      <hbb-animated-icon
        [animationData]="data"
        [size]="160"
        [loop]="step()?.animationLoop ?? false"
      />
    }
  `,
  styles: `
    // Keeps the texts below in place until the animation is loaded.
    :host {
      display: block;
      min-height: 160px;
    }

    // On very small phones, texts and buttons need the room.
    @media (width < 600px) and (height <= 600px) {
      :host {
        zoom: 0.625;
      }
    }
  `,
})
export class StepAnimationComponent {
  private readonly wizardResources = inject(WizardResources);

  readonly step = input<WizardStep>();
  readonly isPlaying = input(true);

  private readonly icon = viewChild(AnimatedIconComponent);

  /**
   * A new step makes `switchMap` drop a load that is still running, so a late answer cannot
   * replace the newer animation. A step without an animation gives null, which removes the icon of
   * the step before.
   */
  protected readonly animation = toSignal(
    toObservable(this.step).pipe(
      switchMap((step) =>
        step?.animationURL ? this.wizardResources.loadAnimation(step.animationURL) : of(null),
      ),
    ),
  );

  constructor() {
    // Runs again when the icon appears and when `isPlaying` changes. Before the data is loaded
    // there is no icon, and the call is skipped.
    effect(() => this.icon()?.playAnimationWhenLoaded(this.isPlaying()));
  }
}
