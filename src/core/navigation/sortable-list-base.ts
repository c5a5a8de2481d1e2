import { Directive, inject, signal } from '@angular/core';
import { concatMap, race, timer } from 'rxjs';
import { SubscriptionHolder } from '@hb/base-ui/navigation';
import { isEqual, Logger, LogLevel } from '@hb/base-ui/util';
import { GatewayStatusService } from '../store/gateway-status.service';
import { ErrorToastService } from '../toasts/error-toast.service';
import { DashboardService } from './dashboard.service';
import { SortableListService } from './sortable-list.service';

const LONGEST_WAIT = 10_000;

interface Item {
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
  private readonly gatewayStatusService = inject(GatewayStatusService);
  private readonly sortableListService = inject(SortableListService);

  /** Whether the user is reordering the cards. */
  readonly isDragNDropAllowed = signal(false);

  private keyToStore = '';
  private isOrderRead = false;
  /**
   * Null when no order is stored. Undefined, so that no card shows, until this phone's copy is
   * read.
   */
  private readonly itemOrder = signal<readonly string[] | null | undefined>(undefined);

  /** Asks for the order at once, and with each change of the connection until that has worked. */
  protected initSortableList(namespace: string): void {
    this.keyToStore = namespace;
    void this.takeKnownOrder();
    this.subscriptions.push(
      this.gatewayStatusService
        .onAllStatusValid()
        // A further change waits for the running request, which may make another needless. Not for
        // ever.
        .pipe(concatMap(() => race(this.loadItemOrder(), timer(LONGEST_WAIT))))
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
    if (isPressed) this.setDragNDropAllowed(true);
  }

  /** Ends the reordering and stores the order. Outside of it, taps and back mean something else. */
  protected deactivateDragNDrop(event: Event | undefined, items: readonly Item[]): void {
    if (!this.isDragNDropAllowed()) return;
    this.setDragNDropAllowed(false);
    event?.stopPropagation();
    if (items.length > 0) void this.saveItemOrder(items.map(({ uid }) => uid));
  }

  /** Moves one of the items, as they are shown. */
  protected itemDrop(
    { previousIndex, currentIndex }: { previousIndex: number; currentIndex: number },
    items: readonly Item[],
  ): void {
    const uids = items.map(({ uid }) => uid);
    uids.splice(currentIndex, 0, ...uids.splice(previousIndex, 1));
    this.itemOrder.set(uids);
  }

  private async takeKnownOrder(): Promise<void> {
    const reading = this.sortableListService.getKnownOrder(this.keyToStore);
    const order = await reading.catch(() => null);
    if (this.itemOrder() === undefined) this.itemOrder.set(order);
  }

  private async loadItemOrder(): Promise<void> {
    if (this.isOrderRead) return;
    try {
      const service = this.sortableListService;
      const order = await service.checkForNewItemOrderAndReturnLatest(this.keyToStore);
      if (order === undefined) return;
      // What the user has dragged meanwhile is newer.
      if (!this.isDragNDropAllowed() || !this.itemOrder()) this.itemOrder.set(order);
      this.isOrderRead = true;
    } catch (error) {
      const text = `loadItemOrder failed for sortableListType '${this.keyToStore}'`;
      Logger.log(LogLevel.ERROR, 'SortableListBase', text, error);
    }
  }

  private async saveItemOrder(uids: readonly string[]): Promise<void> {
    this.itemOrder.set(uids);
    try {
      if (!this.isOrderRead) throw new Error('The order to be replaced was never read');
      await this.sortableListService.saveSortableListItemOrder(this.keyToStore, uids);
    } catch {
      await this.takeBack(uids);
    }
  }

  /** Goes back to the stored order when storing the new one has failed. */
  private async takeBack(uids: readonly string[]): Promise<void> {
    const service = this.sortableListService;
    const stored = await service
      .checkForNewItemOrderAndReturnLatest(this.keyToStore)
      .catch(() => undefined);
    // Now that it is known what the next order replaces, that one can be stored.
    if (stored !== undefined) this.isOrderRead = true;
    // Not when the user has sorted again meanwhile, or when only the request's answer got lost.
    const isNewest = this.itemOrder() === uids && !this.isDragNDropAllowed();
    if (!isNewest || isEqual(stored, uids)) return;
    this.itemOrder.set(stored ?? null);
    this.errorToastService.show('CARD_LIST.ORDER_REFUSED');
  }

  private setDragNDropAllowed(isAllowed: boolean): void {
    this.isDragNDropAllowed.set(isAllowed);
    this.dashboardService.changeEditable(isAllowed);
  }
}
