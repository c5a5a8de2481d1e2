import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ToastBase } from './toast-base';
import { ToastContentComponent } from './toast-content.component';

/** A toast with a picture. */
@Component({
  selector: 'hbb-default-toast',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ToastContentComponent],
  template: `
    <div class="hbc-toast" [class]="toast().styleClass">
      @if (toast().icon; as picture) {
        <img class="hbc-toast__picture" alt="Toast Image" [src]="picture" />
      }
      <hbb-toast-content [toast]="toast()" />
    </div>
  `,
  styleUrl: './toast.scss',
})
export class DefaultToastComponent extends ToastBase {}
