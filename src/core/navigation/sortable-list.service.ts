import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '../settings/environment';
import {
  type NamespaceEntries,
  RemoteConfigurationService,
} from '../storage/remote-configuration.service';
import { GatewayStatusService } from '../store/gateway-status.service';

const ITEM_ORDER = 'item-order';

export interface Item {
  readonly uid: string;
}

interface Answer {
  readonly order: Promise<readonly string[] | null>;
  /** When it counts as old, in ms since the page was opened. */
  readonly end: number;
}

/** Keeps the users' own orders of cards, which look the same on every phone of the home. */
@Injectable({ providedIn: 'root' })
export class SortableListService {
  private readonly pause = inject(ENVIRONMENT).globals.throttleExpensiveRequestsMs;
  private readonly remoteConfigurationService = inject(RemoteConfigurationService);
  /** The latest answers of the backend by their namespaces. */
  private readonly answers = new Map<string, Answer>();

  constructor() {
    // What others do without a connection is missed.
    inject(GatewayStatusService)
      .onAllStatusValid(false)
      .subscribe(() => this.answers.clear());
  }

  /** The order as this phone knows it, without asking the backend. */
  async getKnownOrder(namespace: string): Promise<readonly string[] | null> {
    const entries = await this.remoteConfigurationService.getKnownNamespace(namespace);
    return readOrder(entries ?? {});
  }

  /**
   * The uids of the items as the backend has them, null when no order is stored. Within a few seconds
   * all get the same answer, unless the connection was lost or an order has been stored meanwhile.
   */
  checkForNewItemOrderAndReturnLatest(namespace: string): Promise<readonly string[] | null> {
    const known = this.answers.get(namespace);
    if (known && performance.now() < known.end) return known.order;
    const order = this.remoteConfigurationService.loadNamespace(namespace).then(readOrder);
    this.answers.set(namespace, { order, end: performance.now() + this.pause });
    order.catch(() => this.answers.delete(namespace));
    return order;
  }

  /** Fails when the order could not be stored. Who asks for the order meanwhile gets this one. */
  saveSortableListItemOrder(namespace: string, uids: readonly string[]): Promise<unknown> {
    const entry = { id: ITEM_ORDER, value: uids };
    const order = this.remoteConfigurationService
      .updateNamespace(namespace, [entry], 'id')
      .then(() => uids)
      .finally(() => this.answers.delete(namespace));
    this.answers.set(namespace, { order, end: Infinity });
    return order;
  }
}

/** Items that the user has not ordered yet come first. While the order is unknown, there are none. */
export function inUserOrder<T extends Item>(
  items: readonly T[],
  order: readonly string[] | null | undefined,
): readonly T[] {
  if (order === undefined) return [];
  if (!order) return items;
  const positions = new Map(order.map((uid, position) => [uid, position]));
  const positionOf = ({ uid }: Item) => positions.get(uid) ?? -1;
  return [...items].sort((a, b) => positionOf(a) - positionOf(b));
}

function readOrder(entries: NamespaceEntries): readonly string[] | null {
  const entry = entries[ITEM_ORDER] as { value?: unknown } | undefined;
  return Array.isArray(entry?.value) ? entry.value : null;
}
