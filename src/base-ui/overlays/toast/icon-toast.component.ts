import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ToastBase } from './toast-base';

/** The toast for nearly everything: an icon, a title and a line of text. */
@Component({
  selector: 'hbb-icon-toast',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  template: `
    <div class="hbc-icon-toast" [class]="toast().styleClass">
      @if (toast().icon; as icon) {
        <hbb-svg-icon [id]="icon" [size]="24" />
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
export class IconToastComponent extends ToastBase {}
