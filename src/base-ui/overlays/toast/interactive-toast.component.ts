import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ToastBase } from './toast-base';
import { ToastContentComponent } from './toast-content.component';

/** A toast that does something when it is tapped. Its icon only closes it. */
@Component({
  selector: 'hbb-interactive-toast',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent, ToastContentComponent],
  template: `
    <div class="hbc-interactive-toast" [class]="toast().styleClass">
      <button type="button" class="hbc-toast__action" (click)="toast().callback?.()">
        @if (toast().icon; as icon) {
          <hbb-svg-icon [id]="icon" [size]="32" />
        }
        <hbb-toast-content [toast]="toast()" />
      </button>
      @if (toast().callback && toast().interactiveIcon; as icon) {
        <button
          type="button"
          class="hbc-toast__dismiss"
          [attr.aria-label]="toast().interactiveLabel"
        >
          <hbb-svg-icon [id]="icon" [size]="24" />
        </button>
      }
    </div>
  `,
  styleUrl: './toast.scss',
})
export class InteractiveToastComponent extends ToastBase {}
