import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  OnInit,
  output,
  signal,
  untracked,
} from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { merge, NEVER, type Observable } from 'rxjs';
import {
  LazyContentDirective,
  LazyListDirective,
  LongpressDirective,
  SortableDirective,
} from '@hb/base-ui/components';
import { NavigationService } from '@hb/base-ui/navigation';
import { SortableListBase } from '@hb/core/navigation';
import { RemoteNamespace } from '@hb/core/store';
import { isVisibleThing, ThingService } from '@hb/things/data';
import { ThingListCardComponent } from './thing-list-card.component';

/** The things of the home as cards, in the order that its users gave them. */
@Component({
  selector: 'hb-thing-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    LazyContentDirective,
    LazyListDirective,
    LongpressDirective,
    SortableDirective,
    ThingListCardComponent,
  ],
  templateUrl: './thing-list.component.html',
  styleUrl: './thing-list.component.scss',
})
export class ThingListComponent extends SortableListBase implements OnInit {
  private readonly navigationService = inject(NavigationService);
  private readonly thingService = inject(ThingService);

  /** The thing to begin with on a tablet, where the page of one always stands beside the list. */
  readonly selectedThingUid = input('');
  /** Each back action ends the sorting. */
  readonly navigateBackSubscription = input<Observable<unknown>>(NEVER);

  /** The uid of a thing to open. */
  readonly onSelect = output<string>();
  /** The selected thing is gone. Comes with the uid of the one that takes its place, if any. */
  readonly onCoinRemoved = output<string | null>();
  readonly onFoundThings = output<boolean>();

  /** The newest first. What a thing is never changes, so the list does not follow each one. */
  private readonly visibleUids = computed(() => {
    const uids = this.thingService.thingUIDs();
    return untracked(() =>
      uids
        .filter((uid) => {
          const thing = this.thingService.thing(uid)();
          return thing && isVisibleThing(thing);
        })
        .reverse(),
    );
  });
  /** While the user sorts, no card comes or goes. */
  private readonly uids = linkedSignal<readonly string[] | null, readonly string[]>({
    source: () => (this.isDragNDropAllowed() ? null : this.visibleUids()),
    computation: (uids, previous) => uids ?? previous!.value,
  });
  protected readonly things = computed(() => this.inUserOrder(this.uids().map((uid) => ({ uid }))));

  protected readonly selected = signal<string | null>(null);

  constructor() {
    super();
    toObservable(this.things).subscribe((things) =>
      this.followThings(things.map(({ uid }) => uid)),
    );
  }

  ngOnInit(): void {
    this.initSortableList(RemoteNamespace.THING_COIN_ORDER);
    // On a tablet, the back button of the device is for the page beside the list.
    const back$ = merge(this.navigateBackSubscription(), this.navigationService.goBackStream);
    this.subscriptions.push(
      back$.subscribe(() => this.deactivateDragNDrop(undefined, this.things())),
    );
  }

  protected selectThing(uid: string): void {
    this.selected.set(uid);
    this.onSelect.emit(uid);
  }

  private followThings(uids: readonly string[]): void {
    this.onFoundThings.emit(uids.length > 0);
    const selected = this.selected();
    if (!this.isTablet || (selected && uids.includes(selected))) return;
    if (selected) {
      this.selected.set(uids.at(0) ?? null);
      this.onCoinRemoved.emit(this.selected());
    } else if (uids.length) {
      this.selectThing(uids.find((uid) => uid === this.selectedThingUid()) ?? uids[0]);
    }
  }
}
