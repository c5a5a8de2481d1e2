import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AnimationComponent } from '@hb/core/navigation';

/** Turns while the picture of a camera is on its way. */
@Component({
  selector: 'hb-loading-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimationComponent],
  template: `<hb-animation illustration="spinner-pending-small" [size]="48" />`,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: center;
    }
  `,
})
export class LoadingPictureComponent {}
