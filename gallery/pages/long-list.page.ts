/*
 * Shows 500 cards in a scrolling box, with their content drawn lazily and their order open to
 * dragging while the checkbox is set. The sortable directive reports a finished move, which is
 * applied to the list here, and a tap it reports ends the sorting.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import {
  LazyContentDirective,
  LazyListDirective,
  Move,
  SortableDirective,
} from '@hb/base-ui/components';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-long-list-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LazyContentDirective, LazyListDirective, SortableDirective, StateComponent],
  template: `
    <hb-gallery-state label="500 cards, drawn when they are near; while checked, to be dragged">
      <label>
        <input type="checkbox" [checked]="isSorting()" (change)="isSorting.set(!isSorting())" />
        Sortieren
      </label>
      <div class="screen">
        <div
          class="list"
          hbbLazyList
          [hbbSortable]="isSorting()"
          (moved)="move($event)"
          (tapped)="isSorting.set(false)"
        >
          @for (card of cards(); track card) {
            <div class="place">
              <div *hbbLazyContent class="card">Karte {{ card }}</div>
            </div>
          }
        </div>
      </div>
    </hb-gallery-state>
  `,
  styles: `
    label {
      display: flex;
      gap: 8px;
      align-items: center;
      min-height: 44px;
    }

    .screen {
      height: 400px;
      overflow: auto;
    }

    .list {
      display: grid;
      grid-template-columns: 1fr 1fr;
    }

    .place {
      height: 96px;
      padding: 4px;
    }

    .card {
      display: grid;
      place-items: center;
      height: 100%;
      border-radius: 12px;
      background: var(--background-color-detail);
    }
  `,
})
export class LongListPage {
  /**
   * The numbers 1 to 500 are unique and serve as track keys, so a moved card keeps its element.
   */
  protected readonly cards = signal(Array.from({ length: 500 }, (_, index) => index + 1));
  protected readonly isSorting = signal(false);

  protected move({ previousIndex, currentIndex }: Move): void {
    this.cards.update((cards) => {
      // A signal compares by identity, so changing the old array in place would not redraw the
      // list.
      const moved = [...cards];
      // The inner splice runs first and takes the card out, so currentIndex counts in the
      // shortened list. Moving index 0 to 2 in 1, 2, 3, 4 leaves 2, 3, 4 and then gives 2, 3, 1,
      // 4.
      moved.splice(currentIndex, 0, ...moved.splice(previousIndex, 1));
      return moved;
    });
  }
}
