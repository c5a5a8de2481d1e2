import { Directive, output } from '@angular/core';
import { SECOND_TAP_MS } from '@hb/base-ui/util';
import { EventThrottle } from './event-throttle';

/**
 * Hands on the first click and drops the next ones for a while, so that a double tap acts once. The
 * clicks themselves end here: bind the handler to `(hbbClickDebounce)` in place of `(click)`.
 */
@Directive({
  selector: '[hbbClickDebounce]',
  host: { '(click)': 'throttle($event)', '(keydown)': 'stopRepeating($event)' },
})
export class ClickDebounceDirective {
  readonly hbbClickDebounce = output<MouseEvent>();

  private readonly clicks = new EventThrottle();

  protected throttle(event: MouseEvent): void {
    event.preventDefault();
    event.stopPropagation();
    if (this.clicks.passes(event, SECOND_TAP_MS)) this.hbbClickDebounce.emit(event);
  }

  /** While it is held, the enter key would click again and again. */
  protected stopRepeating(press: KeyboardEvent): void {
    if (press.repeat && press.key === 'Enter') press.preventDefault();
  }
}
