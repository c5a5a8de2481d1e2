import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ToastBase } from './toast-base';

/** A toast with a picture. */
@Component({
  selector: 'hbb-default-toast',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="hbc-toast" [class]="toast().styleClass">
      @if (toast().icon; as picture) {
        <img class="hbc-toast__picture" alt="Toast Image" [src]="picture" />
      }
      <div class="hbc-toast__content">
        <div>{{ toast().title }}</div>
        @if (toast().text) {
          <div class="hbc-toast__text">{{ toast().text }}</div>
        }
      </div>
    </div>
  `,
  styleUrl: './toast.scss',
})
export class DefaultToastComponent extends ToastBase {}
