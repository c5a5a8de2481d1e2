import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ToastBase } from './toast-base';
import { ToastContentComponent } from './toast-content.component';

/** The toast for nearly everything: an icon, a title and a line of text. */
@Component({
  selector: 'hbb-icon-toast',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent, ToastContentComponent],
  template: `
    <div class="hbc-icon-toast" [class]="toast().styleClass">
      @if (toast().icon; as icon) {
        <hbb-svg-icon [id]="icon" [size]="24" />
      }
      <hbb-toast-content [toast]="toast()" />
    </div>
  `,
  styleUrl: './toast.scss',
})
export class IconToastComponent extends ToastBase {}
