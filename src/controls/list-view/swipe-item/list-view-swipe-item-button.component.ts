/*
 * Draws a button with an icon or, failing that, a picture, in one of several styles. It has no
 * output of its own: a click on the inner button bubbles to the host element, where the screen
 * listens.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';

/**
 * The lower-case name ends the button's class, so "DELETE" gives
 * "hbc-list-view-swipe-item-button--delete". A new style needs a matching class in the stylesheet.
 */
export type SwipeItemButtonStyle = 'BRAND' | 'DELETE' | 'NEUTRAL';

/** A button under a swipe row. The screen listens for its `click`. */
@Component({
  selector: 'hbc-list-view-swipe-item-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  host: { '[attr.aria-label]': 'null' },
  template: `
    <button
      type="button"
      class="hbc-list-view-swipe-item-button hbc-list-view-swipe-item-button--{{
        (buttonStyle() ?? 'default').toLowerCase()
      }}"
      [attr.aria-label]="ariaLabel()"
    >
      @if (iconId(); as id) {
        <hbb-svg-icon [id]="id" [size]="32" />
      } @else if (imagePath()) {
        <img
          class="hbc-list-view-swipe-item-button__image"
          alt="Button image"
          [src]="imagePath()"
        />
      }
    </button>
  `,
  styleUrl: './list-view-swipe-item-button.component.scss',
})
export class ListViewSwipeItemButtonComponent {
  /** The id of an icon, in place of a picture. */
  readonly iconId = input<string>();
  /**
   * Used only while no icon id is set.
   */
  readonly imagePath = input<string | null>();
  readonly buttonStyle = input<SwipeItemButtonStyle>();
  /**
   * The host drops its own aria-label attribute, so the name is on the inner button alone and is
   * not read twice.
   */
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });
}
