import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  OnInit,
  output,
  signal,
  TemplateRef,
  untracked,
  viewChild,
  viewChildren,
} from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { filter, skip, take, takeUntil, timer } from 'rxjs';
import {
  LazyContentDirective,
  LazyListDirective,
  LongpressDirective,
  SortableDirective,
} from '@hb/base-ui/components';
import { NavigationService } from '@hb/base-ui/navigation';
import { filterDefined } from '@hb/base-ui/util';
import { DashboardFrameComponent } from '../dashboard-frame/dashboard-frame.component';
import { SortableListBase } from '../sortable-list-base';
import type { Item } from '../sortable-list.service';

/** Cards of the first drawing: two screens of a large window. The others follow a moment later. */
const FIRST_CARDS = 40;
/** How long `showNew` waits for the gateway's report of a new entry, in ms. */
const LONGEST_WAIT = 10_000;

/**
 * The cards of a dashboard in the order that its users gave them. The dashboard names the entries
 * and draws their cards:
 * `<ng-template let-uid let-isSelected="isSelected" let-isSorting="isSorting">`. A tap on a card
 * calls `select(uid)`. Where the page of one entry stands beside the list, one is always selected.
 * While the cards are sorted, a tap on them ends that; only elements of a card that have the
 * attribute `data-while-sorting` react.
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
  private readonly frame = inject(DashboardFrameComponent, { optional: true });
  private readonly injector = inject(Injector);
  private readonly navigationService = inject(NavigationService);

  /** The entries in their first order, which counts until the users choose another. */
  readonly uids = input.required<readonly string[]>();
  /** The name under which the backend keeps the users' order. */
  readonly namespace = input.required<string>();
  /** The entry to begin with beside the list, in place of the first one. */
  readonly firstUid = input('');
  /** Whether each card is as high as its content, in place of one height for all. */
  readonly isGrowing = input(false, { transform: booleanAttribute });
  /** Which entries have a page to open. May read signals. */
  readonly hasPage = input<(uid: string) => boolean>(() => true);
  /** Which of them may open by themselves beside the list. May read signals. */
  readonly opensItself = input<(uid: string) => boolean>(() => true);

  /** The uid of the entry whose page is to open. */
  readonly onSelect = output<string>();

  protected readonly card = contentChild.required(TemplateRef);
  private readonly isBesidePage = computed(() => this.frame?.isTablet() ?? false);
  /** The entry whose page was opened last. Set it when that was done by other means than its card. */
  readonly selected = signal<string | null>(null);
  protected readonly marked = computed(() => (this.isBesidePage() ? this.selected() : null));
  private readonly places = viewChildren<ElementRef<HTMLElement>>('place');
  private readonly sortable = viewChild(SortableDirective);
  /** The entries in the users' order. While a card is dragged, none comes, goes or moves. */
  protected readonly entries = linkedSignal<readonly Item[] | null, readonly Item[]>({
    source: () => {
      if (this.sortable()?.isDragging()) return null;
      return this.inUserOrder(this.uids().map((uid) => ({ uid })));
    },
    computation: (entries, previous) => entries ?? previous!.value,
  });
  protected readonly isFirstScreenDrawn = signal(false);
  protected readonly shownEntries = computed(() =>
    this.isFirstScreenDrawn() ? this.entries() : this.entries().slice(0, FIRST_CARDS),
  );
  /** All uids, and once the selected entry has gone, those that it was among. */
  private readonly neighbours = linkedSignal<readonly string[], readonly string[]>({
    source: () => this.entries().map(({ uid }) => uid),
    computation: (uids, previous) => {
      const selected = untracked(this.selected) ?? '';
      const isGone = previous?.value.includes(selected) && !uids.includes(selected);
      return isGone ? previous!.value : uids;
    },
  });
  /** The entry to select when none is selected, or the selected one is gone. */
  private readonly successor = computed(() => {
    const uids = this.entries().map(({ uid }) => uid);
    const selected = this.selected();
    // Read in every run: this signal remembers the former entries only if it sees each change.
    const neighbours = this.neighbours();
    if (!this.isBesidePage() || uids.includes(selected ?? '')) return undefined;
    const canOpen = (uid: string) => uids.includes(uid) && this.hasPage()(uid);
    if (!selected && canOpen(this.firstUid())) return this.firstUid();
    const others = [...(selected ? neighboursOf(selected, neighbours) : []), ...uids];
    const next = others.find((uid) => canOpen(uid) && this.opensItself()(uid));
    // The page of an entry that has gone stays until another one takes its place.
    return next ?? (selected ? others.find(canOpen) : undefined);
  });

  constructor() {
    super();
    const position = computed(() =>
      this.shownEntries().findIndex(({ uid }) => uid === this.marked()),
    );
    // A change on the page, such as a new name, can move the card of its entry out of view.
    effect(() => {
      if (position() >= 0 && !untracked(this.isDragNDropAllowed)) this.showCard(this.marked()!);
    });
    toObservable(this.successor).subscribe((uid) => {
      if (uid) this.select(uid);
    });
    // When there is room beside the list again, the page that stood there has to be opened anew.
    toObservable(this.isBesidePage)
      .pipe(skip(1), filter(Boolean))
      .subscribe(() => {
        const uid = this.selected();
        if (uid) this.select(uid);
      });
  }

  ngOnInit(): void {
    this.initSortableList(this.namespace(), this.frame?.isInView$);
    this.subscriptions.push(
      this.navigationService.goBackStream.subscribe(() => this.deactivateDragNDrop()),
    );
  }

  select(uid: string): void {
    if (!this.hasPage()(uid)) return;
    this.selected.set(uid);
    this.onSelect.emit(uid);
  }

  /** For an entry whose page has to close: beside the list, the next one takes its place. */
  leave(uid: string): void {
    if (this.marked() !== uid) return;
    const uids = this.entries().map((entry) => entry.uid);
    const next = neighboursOf(uid, uids).find((other) => this.hasPage()(other));
    if (next) this.select(next);
  }

  /**
   * Waits for an entry that is not among the known ones. Then its card comes into view and, beside
   * the list, its page opens, unless the user has opened something else meanwhile.
   */
  showNew(known: readonly string[] = this.uids()): void {
    const selected = this.selected();
    const isNew = (uid: string) => !known.includes(uid) && this.hasPage()(uid);
    toObservable(
      computed(() => this.entries().find(({ uid }) => isNew(uid))?.uid),
      { injector: this.injector },
    )
      .pipe(filterDefined(), take(1), takeUntil(timer(LONGEST_WAIT)))
      .subscribe((uid) => {
        const hasPageAbove = (this.frame?.detailNavigation()?.viewStack().length ?? 0) > 1;
        if (hasPageAbove || this.selected() !== selected) return;
        if (this.isBesidePage()) this.select(uid);
        this.showCard(uid);
      });
  }

  /** Scrolls to the card, once the list is drawn with it. */
  private showCard(uid: string): void {
    const show = () => {
      const position = this.shownEntries().findIndex((entry) => entry.uid === uid);
      const card = this.places()[position]?.nativeElement;
      card?.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
    };
    afterNextRender(show, { injector: this.injector });
  }
}

/** All other entries: those behind the given one, then those before it, the nearest first. */
function neighboursOf(uid: string, uids: readonly string[]): readonly string[] {
  const position = uids.indexOf(uid);
  return [...uids.slice(position + 1), ...uids.slice(0, Math.max(0, position)).reverse()];
}
