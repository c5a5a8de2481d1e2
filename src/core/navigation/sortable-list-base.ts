import { Directive, inject, signal } from '@angular/core';
import {
  combineLatest,
  concatMap,
  filter,
  type Observable,
  of,
  race,
  startWith,
  timer,
} from 'rxjs';
import { SubscriptionHolder } from '@hb/base-ui/navigation';
import { isEqual, Logger, LogLevel } from '@hb/base-ui/util';
import { mayHaveWorked } from '../backend/refusal';
import { ErrorToastService } from '../toasts/error-toast.service';
import { DashboardService } from './dashboard.service';
import { followReturns } from './follow-returns';
import { inUserOrder, type Item, SortableListService } from './sortable-list.service';

const LONGEST_WAIT = 10_000;

/**
 * The base of the dashboards' lists, whose cards the user can put into an order. A long press turns
 * the reordering on, a tap or the back action ends it and stores the order. The list shows
 * `inUserOrder(items)`, so that it follows each drop at once, and `hbbSortable` lets the cards move.
 */
@Directive()
export abstract class SortableListBase extends SubscriptionHolder {
  private readonly dashboardService = inject(DashboardService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly returns$ = followReturns();
  private readonly sortableListService = inject(SortableListService);

  /** Whether the user is reordering the cards. */
  readonly isDragNDropAllowed = signal(false);

  private keyToStore = '';
  private isOrderRead = false;
  /** Whether the user has moved cards and is still sorting: a long press alone changes nothing. */
  private hasMoved = false;
  /** Ends when the orders that the user has chosen so far are stored, or taken back. */
  private storing = Promise.resolve();
  /**
   * Null when no order is stored. Undefined, so that no card shows, until this phone's copy is
   * read.
   */
  private readonly itemOrder = signal<readonly string[] | null | undefined>(undefined);

  /**
   * Asks for the order at once, and again whenever another phone may have changed it: when the list comes
   * into view, and while it is there, when the app or the gateway is back.
   */
  protected initSortableList(namespace: string, isInView$: Observable<boolean> = of(true)): void {
    this.keyToStore = namespace;
    void this.takeKnownOrder();
    this.subscriptions.push(
      combineLatest([isInView$, this.returns$.pipe(startWith(null))])
        // One after the other, so that no older answer replaces a newer one. None waits for ever.
        .pipe(
          filter(([isInView]) => isInView),
          startWith(null),
          concatMap(() => race(this.loadItemOrder(), timer(LONGEST_WAIT))),
        )
        .subscribe(),
    );
  }

  /** A message from the home may replace the whole tab while the user sorts. */
  override ngOnDestroy(): void {
    this.deactivateDragNDrop();
    super.ngOnDestroy();
  }

  /** Ends the reordering, and stores the order if it is new. */
  stopSorting(): void {
    this.setDragNDropAllowed(false);
    if (!this.hasMoved) return;
    this.hasMoved = false;
    const uids = this.itemOrder()!;
    this.storing = this.storing.then(() => this.store(uids));
  }

  protected inUserOrder<T extends Item>(items: readonly T[]): readonly T[] {
    return inUserOrder(items, this.itemOrder());
  }

  protected activateDragNDrop(isPressed: boolean): void {
    if (isPressed) this.setDragNDropAllowed(true);
  }

  /** Ends the reordering. Outside of it, taps and back mean something else. */
  protected deactivateDragNDrop(event?: Event): void {
    if (!this.isDragNDropAllowed()) return;
    event?.stopPropagation();
    this.stopSorting();
  }

  /** Moves one of the items, as they are shown. */
  protected itemDrop(
    { previousIndex, currentIndex }: { previousIndex: number; currentIndex: number },
    items: readonly Item[],
  ): void {
    const uids = items.map(({ uid }) => uid);
    uids.splice(currentIndex, 0, ...uids.splice(previousIndex, 1));
    this.itemOrder.set(uids);
    this.hasMoved = true;
    // A card may still be sliding into its place when the sorting ends.
    if (!this.isDragNDropAllowed()) this.stopSorting();
  }

  private async takeKnownOrder(): Promise<void> {
    const reading = this.sortableListService.getKnownOrder(this.keyToStore);
    const order = await reading.catch(() => null);
    if (this.itemOrder() === undefined) this.itemOrder.set(order);
  }

  private async loadItemOrder(): Promise<void> {
    const { storing } = this;
    try {
      // Before that, the backend may still have the order that the user has changed.
      await storing;
      const order = await this.sortableListService.checkForNewItemOrderAndReturnLatest(
        this.keyToStore,
      );
      this.isOrderRead = true;
      if (!this.hasMoved && storing === this.storing) this.itemOrder.set(order);
    } catch (error) {
      const text = `loadItemOrder failed for sortableListType '${this.keyToStore}'`;
      Logger.log(LogLevel.ERROR, 'SortableListBase', text, error);
    }
  }

  private async store(uids: readonly string[]): Promise<void> {
    let mayBeStored = false;
    try {
      // What an order replaces has to be known first.
      if (this.isOrderRead) {
        await this.sortableListService.saveSortableListItemOrder(this.keyToStore, uids);
        return;
      }
    } catch (error) {
      mayBeStored = mayHaveWorked(error);
    }
    await this.compareWithStored(uids, mayBeStored);
  }

  /** After a failure, the stored order tells whether the new one has to be taken back. */
  private async compareWithStored(uids: readonly string[], mayBeStored: boolean): Promise<void> {
    const service = this.sortableListService;
    let stored = await service
      .checkForNewItemOrderAndReturnLatest(this.keyToStore)
      .catch(() => undefined);
    if (stored !== undefined) this.isOrderRead = true;
    // Not when the user has sorted again meanwhile, or when only the request's answer got lost.
    if (this.itemOrder() !== uids || isEqual(stored, uids)) return;
    if (stored === undefined && mayBeStored) {
      this.errorToastService.show('APP.NO_BACKEND_ANSWER');
      return;
    }
    if (stored === undefined) {
      stored = await service.getKnownOrder(this.keyToStore).catch(() => null);
    }
    this.itemOrder.set(stored);
    this.errorToastService.show('CARD_LIST.ORDER_REFUSED');
  }

  private setDragNDropAllowed(isAllowed: boolean): void {
    this.isDragNDropAllowed.set(isAllowed);
    this.dashboardService.changeEditable(isAllowed);
  }
}
