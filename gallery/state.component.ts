/*
 * Draws a rounded card with a small heading and, below it, whatever the caller puts between its
 * tags.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** One state of an element, on a card that says which. */
@Component({
  selector: 'hb-gallery-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <h3>{{ label() }}</h3>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      min-width: 0;
      padding: 16px;
      border-radius: 12px;
      background: var(--surface-color);
    }

    h3 {
      margin-bottom: 12px;
      color: var(--font-color-secondary);
      font-size: 12px;
      font-weight: 400;
    }
  `,
})
export class StateComponent {
  /**
   * Required, so a template that leaves it out does not compile.
   */
  readonly label = input.required<string>();
}
