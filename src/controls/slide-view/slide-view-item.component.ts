import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SLIDE_ROW } from './slide-row.token';

/** One slide: a card whose size the slide view sets. */
@Component({
  selector: 'hbc-slide-view-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '[style.translate]': "row.offsetOf(this) * 100 + '%'",
    // Keeps the tab key from leading into slides that are out of view.
    '[inert]': '!row.isCurrent(this)',
  },
  template: `<div class="slide-view-item"><ng-content /></div>`,
  styles: `
    :host {
      display: flex;
      flex: 0 0 100%;
      align-items: center;
      justify-content: center;
      min-width: 0;
      height: 100%;
    }

    .slide-view-item {
      width: var(--hbc-slide-width);
      height: var(--hbc-slide-height);
      overflow: hidden;
      border-radius: var(--hbc-slide-radius, 8px);
      background: var(--surface-color);
      box-shadow: var(--hbc-slide-shadow, 0 2px 8px rgba(black, 0.2));
    }
  `,
})
export class SlideViewItemComponent {
  protected readonly row = inject(SLIDE_ROW);
}
