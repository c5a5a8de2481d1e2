import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AnimatedIconComponent } from '@hb/base-ui/components';
import { IllustrationLoaderService } from '@hb/core/storage';

/** Turns while the picture of a camera is on its way. */
@Component({
  selector: 'hb-loading-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimatedIconComponent],
  template: `
    @if (animationData(); as data) {
      <hbb-animated-icon [animationData]="data" [size]="48" [autoplay]="true" [loop]="true" />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: center;
    }
  `,
})
export class LoadingPictureComponent {
  protected readonly animationData = toSignal(
    inject(IllustrationLoaderService).downloadIllustrationById<object>('spinner-pending-small'),
  );
}
