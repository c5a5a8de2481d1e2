import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AnimatedIconComponent } from '@hb/base-ui/components';
import { IllustrationLoaderService } from '../../storage/illustration-loader.service';

/** Turns while something is not confirmed. A quick answer leaves it out of sight. */
@Component({
  selector: 'hb-pending-spinner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimatedIconComponent],
  template: `
    @if (isShown() && animationData(); as data) {
      <hbb-animated-icon [animationData]="data" [size]="size()" [autoplay]="true" [loop]="true" />
    }
  `,
  host: { '[style.width.px]': 'size()', '[style.height.px]': 'size()' },
  styles: `
    :host {
      display: block;
    }

    hbb-animated-icon {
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

  protected readonly animationData = toSignal(
    inject(IllustrationLoaderService).downloadIllustrationById<object>('spinner-pending-small'),
  );
}
