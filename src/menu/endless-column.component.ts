import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { InfiniteScrollDirective } from '@hb/base-ui/components';
import { ColumnComponent } from '@hb/core/navigation';

/** The column of a page whose list grows while users scroll. */
@Component({
  selector: 'hb-endless-column',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ColumnComponent, InfiniteScrollDirective],
  template: `
    <div class="hb-endless-column" hbbInfiniteScroll (onScrolled)="endReached.emit()">
      <hb-column><ng-content /></hb-column>
    </div>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    // In place of the page, which would scroll all of it.
    .hb-endless-column {
      min-height: 100%;
      max-height: 100%;
      background: var(--background-color-master);
    }

    hb-column {
      min-height: 0;
    }
  `,
})
export class EndlessColumnComponent {
  /** Comes again after each change of the list's height, as long as its end is in view. */
  readonly endReached = output<void>();
}
