import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ToastBase } from './toast-base';

/** A toast that does something when it is tapped. Its action icon only lets it go. */
@Component({
  selector: 'hbb-interactive-toast',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  template: `
    <div class="hbc-interactive-toast" [class]="toast().styleClass">
      <button type="button" class="hbc-toast__action" (click)="toast().callback?.()">
        @if (toast().icon; as icon) {
          <hbb-svg-icon [id]="icon" [size]="32" />
        }
        <span class="hbc-toast__content">
          <span>{{ toast().title }}</span>
          @if (toast().text) {
            <span class="hbc-toast__text">{{ toast().text }}</span>
          }
        </span>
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
