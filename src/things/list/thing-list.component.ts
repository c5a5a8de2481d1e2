import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { CardListComponent } from '@hb/core/navigation';
import { RemoteNamespace } from '@hb/core/store';
import {
  isVisibleThing,
  ThingService,
  ThingUIStatus,
  ThingViewConfigService,
} from '@hb/things/data';
import { ThingListCardComponent } from './thing-list-card.component';

/** The things of the home as cards, the newest first until users give them another order. */
@Component({
  selector: 'hb-thing-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardListComponent, ThingListCardComponent],
  template: `
    <hb-card-list
      #list
      [uids]="uids()"
      [namespace]="order"
      [firstUid]="selectedThingUid()"
      [hasPage]="hasPage"
      (onSelect)="onSelect.emit($event)"
    >
      <ng-template let-uid let-isSelected="isSelected" let-isSorting="isSorting">
        <hb-thing-list-card
          [thingUID]="uid"
          [isSelected]="isSelected"
          [isSorting]="isSorting"
          (onClick)="list.select($event)"
        />
      </ng-template>
    </hb-card-list>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ThingListComponent {
  private readonly thingService = inject(ThingService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  readonly selectedThingUid = input('');
  readonly onSelect = output<string>();

  protected readonly order = RemoteNamespace.THING_COIN_ORDER;
  private readonly cardList = viewChild.required(CardListComponent);
  /** The things to show. Whether one is shown never changes, so the list need not follow each. */
  readonly uids = computed(() => {
    const uids = this.thingService.thingUIDs();
    return untracked(() =>
      uids
        .filter((uid) => {
          const thing = this.thingService.getThing(uid);
          return thing && isVisibleThing(thing);
        })
        .reverse(),
    );
  });

  protected readonly hasPage = (thingUID: string): boolean => {
    const thing = this.thingService.thing(thingUID)();
    const status = thing && this.viewConfigService.getThingUIStatus(thing);
    return status !== ThingUIStatus.FIRMWARE_UPDATING;
  };

  /** Opens the next thing's page in place of this one's, where it stands beside the list. */
  leave(thingUID: string): void {
    this.cardList().leave(thingUID);
  }

  /** Marks the card of a thing whose page was opened by other means. */
  mark(thingUID: string): void {
    this.cardList().selected.set(thingUID);
  }
}
