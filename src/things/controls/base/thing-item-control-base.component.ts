import { computed, Directive, inject, input, OnInit } from '@angular/core';
import { map, type Observable, ReplaySubject } from 'rxjs';
import { SubscriptionHolder } from '@hb/base-ui/navigation';
import { filterDefined } from '@hb/base-ui/util';
import { StoreService } from '@hb/core/store';
import {
  getItemOfThing,
  type Item,
  type ItemAccessMode,
  type ItemCategory,
  selectThings,
  type Thing,
  ThingService,
  ThingViewConfigService,
} from '@hb/things/data';
import { injectChangeLock } from '../../change-lock';

/** The base of all controls that an open tile shows for its item. */
@Directive()
export abstract class ThingItemControlBaseComponent extends SubscriptionHolder implements OnInit {
  protected readonly thingService = inject(ThingService);
  protected readonly viewConfigService = inject(ThingViewConfigService);
  private readonly store = inject(StoreService);

  readonly thingUID = input.required<string>();
  /** For controls that rest while their page is covered. */
  readonly parentViewVisible$ = input<Observable<boolean> | null>(null);
  readonly isIconShown = input(true);
  /** Whether the tile looks alarming. */
  readonly danger = input(false);

  protected readonly thing = computed(() => this.thingService.thing(this.thingUID())());
  protected readonly imageId = computed(() => this.getImageId(this.thing()));

  protected readonly thingCommandsDisabled = computed(() => {
    const thing = this.thing();
    return thing !== undefined && !this.viewConfigService.areThingCommandsAllowed(thing);
  });
  protected readonly isPending = computed(() => {
    const thing = this.thing();
    return thing !== undefined && this.viewConfigService.isPending(thing);
  });

  private readonly changeLock = injectChangeLock(this.thing);
  /** After a change, until the thing has taken it. */
  protected readonly thingChangeDisabled = this.changeLock.isLocked;

  private readonly thing$ = new ReplaySubject<Thing>(1);

  ngOnInit(): void {
    this.subscriptions.push(
      this.store
        .select((state) => selectThings(state).map.get(this.thingUID()))
        .pipe(filterDefined())
        .subscribe((thing) => {
          this.thing$.next(thing);
          this.handleUpdatedThing(thing);
        }),
    );
  }

  protected getImageId(thing: Thing | undefined): string {
    return thing ? this.viewConfigService.getIconIdOfThing(thing) : 'no-support';
  }

  /** Comes with all news of the thing, once those who follow its items have heard them. */
  protected handleUpdatedThing(_thing: Thing): void {}

  /** The first such item of the thing: at once, and with all news of the thing. */
  protected selectThingItemByCategory(
    category: ItemCategory,
    accessMode: ItemAccessMode,
  ): Observable<Item> {
    return this.thing$.pipe(
      map((thing) => getItemOfThing(thing, [category], accessMode)),
      filterDefined(),
    );
  }

  protected onChange(): void {
    this.changeLock.lock();
  }
}
