import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  output,
  viewChild,
} from '@angular/core';
import { CardListComponent } from '@hb/core/navigation';
import { RemoteNamespace } from '@hb/core/store';
import { PlaceService } from '@hb/places/data';
import { PlaceCardComponent } from './place-card.component';

/** The rooms of the home as cards, by name until users give them another order. */
@Component({
  selector: 'hb-place-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardListComponent, PlaceCardComponent],
  template: `
    <hb-card-list
      #list
      [uids]="uids()"
      [namespace]="order"
      [hasPage]="hasPage"
      isGrowing
      (onSelect)="onSelect.emit($event)"
    >
      <ng-template let-uid let-isSelected="isSelected" let-isSorting="isSorting">
        <hb-place-card
          [placeUID]="uid"
          [isSelected]="isSelected"
          [isSorting]="isSorting"
          (onClick)="list.select(uid)"
        />
      </ng-template>
    </hb-card-list>
  `,
  styles: `
    :host {
      display: block;

      --card-columns: 1fr;
      --card-height: 96px;
    }
  `,
})
export class PlaceListComponent {
  private readonly placeService = inject(PlaceService);

  /** The uid of the room whose page is to open. */
  readonly onSelect = output<string>();

  private readonly list = viewChild.required(CardListComponent);
  protected readonly order = RemoteNamespace.PLACE_ORDER;
  protected readonly uids = computed(() => this.placeService.placesByName().map(({ uid }) => uid));

  /** Shows the card of a room that is about to come. */
  showNew(): void {
    this.list().showNew();
  }

  /** Whether a room has a page. One that is still being made has none. */
  protected readonly hasPage = (uid: string): boolean => !this.placeService.place(uid)()?.pending;
}
