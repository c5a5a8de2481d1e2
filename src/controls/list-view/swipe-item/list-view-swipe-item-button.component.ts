import { ChangeDetectionStrategy, Component, input } from '@angular/core';

export type SwipeItemButtonStyle = 'BRAND' | 'DELETE' | 'NEUTRAL';

/** A button under a swipe row. The screen listens for its `click`. */
@Component({
  selector: 'hbc-list-view-swipe-item-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    role: 'button',
    tabindex: '0',
    '(keydown.enter)': 'press($event)',
    '(keydown.space)': 'press($event)',
  },
  template: `
    <div
      class="hbc-list-view-swipe-item-button hbc-list-view-swipe-item-button--{{
        (buttonStyle() ?? 'default').toLowerCase()
      }}"
    >
      @if (imagePath()) {
        <img
          class="hbc-list-view-swipe-item-button__image"
          alt="Button image"
          [src]="imagePath()"
        />
      }
    </div>
  `,
  styleUrl: './list-view-swipe-item-button.component.scss',
})
export class ListViewSwipeItemButtonComponent {
  readonly imagePath = input<string | null>();
  readonly buttonStyle = input<SwipeItemButtonStyle>();

  protected press(event: Event): void {
    event.preventDefault(); // Space would scroll the page.
    (event.currentTarget as HTMLElement).click();
  }
}
