import { Directive, inject, signal } from '@angular/core';
import { concatMap, EMPTY, merge, type Observable, race, startWith, timer } from 'rxjs';
import { SubscriptionHolder } from '@hb/base-ui/navigation';
import { isEqual, Logger, LogLevel } from '@hb/base-ui/util';
import { isRefusal } from '../backend/refusal';
import { ErrorToastService } from '../toasts/error-toast.service';
import { DashboardService } from './dashboard.service';
import { followReturns } from './follow-returns';
import { SortableListService } from './sortable-list.service';

const LONGEST_WAIT = 10_000;

export interface Item {
  readonly uid: string;
}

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
  /** Whether the user has moved cards since the sorting began. */
  private hasMoved = false;
  /** Ends when the orders that the user has chosen so far are stored, or taken back. */
  private storing = Promise.resolve();
  /**
   * Null when no order is stored. Undefined, so that no card shows, until this phone's copy is
   * read.
   */
  private readonly itemOrder = signal<readonly string[] | null | undefined>(undefined);

  /**
   * Asks for the order at once, and again whenever another phone may have changed it: with each emission
   * of `appears$`, and when the app or the gateway is back.
   */
  protected initSortableList(namespace: string, appears$: Observable<unknown> = EMPTY): void {
    this.keyToStore = namespace;
    void this.takeKnownOrder();
    this.subscriptions.push(
      merge(appears$, this.returns$)
        // One after the other, so that no older answer replaces a newer one. None waits for ever.
        .pipe(
          startWith(null),
          concatMap(() => race(this.loadItemOrder(), timer(LONGEST_WAIT))),
        )
        .subscribe(),
    );
  }

  /** Ends the reordering without storing the order. */
  stopSorting(): void {
    this.setDragNDropAllowed(false);
  }

  /** Items that the user has not ordered yet come first. */
  protected inUserOrder<T extends Item>(items: readonly T[]): readonly T[] {
    const order = this.itemOrder();
    if (order === undefined) return [];
    if (!order) return items;
    const positions = new Map(order.map((uid, position) => [uid, position]));
    const positionOf = ({ uid }: Item) => positions.get(uid) ?? -1;
    return [...items].sort((a, b) => positionOf(a) - positionOf(b));
  }

  protected activateDragNDrop(isPressed: boolean): void {
    if (!isPressed) return;
    this.hasMoved = false;
    this.setDragNDropAllowed(true);
  }

  /**
   * Ends the reordering, and stores the order if it is new. Outside of it, taps and back mean something
   * else.
   */
  protected deactivateDragNDrop(event: Event | undefined, items: readonly Item[]): void {
    if (!this.isDragNDropAllowed()) return;
    this.setDragNDropAllowed(false);
    event?.stopPropagation();
    if (this.hasMoved) this.saveItemOrder(items.map(({ uid }) => uid));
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
      if (!this.isSorting() && storing === this.storing) this.itemOrder.set(order);
    } catch (error) {
      const text = `loadItemOrder failed for sortableListType '${this.keyToStore}'`;
      Logger.log(LogLevel.ERROR, 'SortableListBase', text, error);
    }
  }

  private saveItemOrder(uids: readonly string[]): void {
    this.itemOrder.set(uids);
    this.storing = this.storing.then(() => this.store(uids));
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
      mayBeStored = !isRefusal(error);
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
    const isNewest = this.itemOrder() === uids && !this.isSorting();
    if (!isNewest || isEqual(stored, uids)) return;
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

  /** Whether the user is at it: a long press alone changes nothing. */
  private isSorting(): boolean {
    return this.isDragNDropAllowed() && this.hasMoved;
  }

  private setDragNDropAllowed(isAllowed: boolean): void {
    this.isDragNDropAllowed.set(isAllowed);
    this.dashboardService.changeEditable(isAllowed);
  }
}
