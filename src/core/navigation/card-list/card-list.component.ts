import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  inject,
  input,
  linkedSignal,
  OnInit,
  output,
  signal,
  TemplateRef,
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
import { SortableListBase } from '../sortable-list-base';

/**
 * The cards of a dashboard in the order that its users gave them. The owner says of which entries, and
 * draws each one: `<ng-template let-uid let-isSelected="isSelected" let-isSorting="isSorting">`.
 */
@Component({
  selector: 'hb-card-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    LazyContentDirective,
    LazyListDirective,
    LongpressDirective,
    NgTemplateOutlet,
    SortableDirective,
  ],
  templateUrl: './card-list.component.html',
  styleUrl: './card-list.component.scss',
})
export class CardListComponent extends SortableListBase implements OnInit {
  private readonly navigationService = inject(NavigationService);

  /** In the order that counts until the users have chosen one. */
  readonly uids = input.required<readonly string[]>();
  /** Keeps the users' order. */
  readonly namespace = input.required<string>();
  /** The entry to begin with on a tablet, where the page of one always stands beside the list. */
  readonly firstUid = input('');
  /** Each back action ends the sorting. */
  readonly back$ = input<Observable<unknown>>(NEVER);

  /** The uid of an entry to open. */
  readonly onSelect = output<string>();
  /** The selected entry is gone. Comes with the uid of the one that takes its place, if any. */
  readonly onRemoved = output<string | null>();

  protected readonly card = contentChild.required(TemplateRef);
  protected readonly selected = signal<string | null>(null);
  /** While the user sorts, no card comes or goes. */
  private readonly shownUids = linkedSignal<readonly string[] | null, readonly string[]>({
    source: () => (this.isDragNDropAllowed() ? null : this.uids()),
    computation: (uids, previous) => uids ?? previous!.value,
  });
  protected readonly entries = computed(() =>
    this.inUserOrder(this.shownUids().map((uid) => ({ uid }))),
  );

  constructor() {
    super();
    toObservable(this.entries).subscribe((entries) => this.follow(entries.map(({ uid }) => uid)));
  }

  ngOnInit(): void {
    this.initSortableList(this.namespace());
    // On a tablet, the back button of the device is for the page beside the list.
    this.subscriptions.push(
      merge(this.back$(), this.navigationService.goBackStream).subscribe(() =>
        this.deactivateDragNDrop(undefined, this.entries()),
      ),
    );
  }

  select(uid: string): void {
    this.selected.set(uid);
    this.onSelect.emit(uid);
  }

  private follow(uids: readonly string[]): void {
    const selected = this.selected();
    if (!this.isTablet || (selected && uids.includes(selected))) return;
    if (selected) {
      this.selected.set(uids.at(0) ?? null);
      this.onRemoved.emit(this.selected());
    } else if (uids.length) {
      this.select(uids.find((uid) => uid === this.firstUid()) ?? uids[0]);
    }
  }
}
