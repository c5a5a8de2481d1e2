/*
 * Draws a toast's title and, unless it is empty, its text on a line of its own. The toast
 * components place it beside their icon or picture; a theme class on an element around it decides
 * the colour of the text.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ToastData } from './toast-data';

/** The two lines of a toast. */
@Component({
  selector: 'hbb-toast-content',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <span>{{ toast().title }}</span>
    @if (toast().text) {
      <span class="hbc-toast__text">{{ toast().text }}</span>
    }
  `,
  styles: `
    :host {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    span {
      display: block;
    }

    .hbc-toast__text {
      font-size: 12px;
      line-height: 1.33;
    }

    :host-context(.hbc-toast--bright-theme) .hbc-toast__text {
      color: var(--font-color-secondary);
    }
  `,
})
export class ToastContentComponent {
  /**
   * Required, because the template reads its fields without a check.
   */
  readonly toast = input.required<ToastData>();
}
