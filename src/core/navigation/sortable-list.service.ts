import { inject, Injectable } from '@angular/core';
import {
  type NamespaceEntries,
  RemoteConfigurationService,
} from '../storage/remote-configuration.service';

const ITEM_ORDER = 'item-order';

/** Keeps the users' own orders of cards, which look the same on every phone of the home. */
@Injectable({ providedIn: 'root' })
export class SortableListService {
  private readonly remoteConfigurationService = inject(RemoteConfigurationService);

  /** The order as this phone knows it, without asking the backend. */
  async getKnownOrder(namespace: string): Promise<readonly string[] | null> {
    const entries = await this.remoteConfigurationService.getKnownNamespace(namespace);
    return readOrder(entries ?? {});
  }

  /** The uids of the items as the backend has them, null when no order is stored. */
  async checkForNewItemOrderAndReturnLatest(namespace: string): Promise<readonly string[] | null> {
    return readOrder(await this.remoteConfigurationService.loadNamespace(namespace));
  }

  /** Fails when the order could not be stored. */
  saveSortableListItemOrder(namespace: string, uids: readonly string[]): Promise<unknown> {
    const entry = { id: ITEM_ORDER, value: uids };
    return this.remoteConfigurationService.updateNamespace(namespace, [entry], 'id');
  }
}

function readOrder(entries: NamespaceEntries): readonly string[] | null {
  const entry = entries[ITEM_ORDER] as { value?: unknown } | undefined;
  return Array.isArray(entry?.value) ? entry.value : null;
}
