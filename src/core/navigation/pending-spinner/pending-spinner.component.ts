import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AnimationComponent } from '../animation/animation.component';

/** Turns while something is not confirmed. A quick answer leaves it out of sight. */
@Component({
  selector: 'hb-pending-spinner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimationComponent],
  template: `
    @if (isShown()) {
      <hb-animation illustration="spinner-pending-small" [size]="size()" />
    }
  `,
  host: { '[style.width.px]': 'size()', '[style.height.px]': 'size()' },
  styles: `
    :host {
      display: block;
    }

    hb-animation {
      animation: appear 150ms 350ms backwards;
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
})
export class PendingSpinnerComponent {
  readonly isShown = input.required<boolean>();
  readonly size = input(32);
}
