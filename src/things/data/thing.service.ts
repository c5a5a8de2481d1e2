import { inject, Injectable, Injector, type Signal, type Type } from '@angular/core';
import { NO_VALUE_PLACEHOLDER } from '@hb/base-ui/util';
import { ItemStateAdapterRegistryService } from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
import { type Item, ItemStateType } from './item';
import { type DisplayParams, getItemLook } from './item-look';
import type { ItemStateAdapter } from './item-state-adapters/item-state-adapter';
import type { Thing } from './thing';
import { selectThings } from './things.reducer';

/** The adapters for items whose category names none. */
const adapterByStateType: Readonly<Record<ItemStateType, string>> = {
  ON_OFF: 'OnOffItemStateAdapterService',
  DECIMAL: 'DecimalItemStateAdapterService',
  OPEN_CLOSE: 'OpenClosedItemStateAdapterService',
  IMAGE: 'ImageItemStateAdapterService',
  TEXT: 'TextItemStateAdapterService',
  PUSH_RELEASE: 'PushReleaseItemStateAdapterService',
};

/** The things as screens read them, and the one way to the value of an item. */
@Injectable({ providedIn: 'root' })
export class ThingService {
  private readonly adapterRegistry = inject(ItemStateAdapterRegistryService);
  private readonly injector = inject(Injector);
  private readonly store = inject(StoreService);
  private readonly things = this.store.entries((state) => selectThings(state).map);

  /** The uids of all things. It changes when one comes or goes. */
  readonly thingUIDs = this.things.list;

  /**
   * The last new name that the gateway did not take. A title that users edit derives from it and the
   * thing's label, `linkedSignal(() => (refusedLabel(), thing().label))`, and so shows the label again.
   */
  readonly refusedLabel = this.store.signal((state) => selectThings(state).refusedLabel);

  /** The last new value of a setting that the gateway did not take. */
  readonly refusedParameter = this.store.signal((state) => selectThings(state).refusedParameter);

  /** The signal of one thing, which changes only with this thing. Each call brings the same one. */
  thing(uid: string): Signal<Thing | undefined> {
    return this.things.entry(uid);
  }

  /** Reads a thing once. Other than `thing`, it leaves no signal behind. */
  getThing(uid: string): Thing | undefined {
    return this.things.get(uid);
  }

  /** The value of an item. While a change is under way, it is the value to come. */
  getItemValue(item: Item): unknown {
    return this.getAdapter(item)?.getValue(item.state) ?? null;
  }

  getDisplayValue(item: Item, params?: DisplayParams | null): string {
    const used = params ?? getItemLook(item.category).itemStateAdapterParams;
    return this.getAdapter(item)?.getDisplayValue(item.state, used) ?? NO_VALUE_PLACEHOLDER;
  }

  /** Brings a plain value, such as 21.5, into the item's form. Absent when it does not suit it. */
  createItemValue(item: Item, value: unknown): unknown {
    return this.getAdapter(item)?.createValue(item, value);
  }

  private getAdapter({ category, state }: Item): ItemStateAdapter | null {
    const name = getItemLook(category).itemStateAdapter ?? adapterByStateType[state.type];
    if (!name) return null;
    const adapter = this.adapterRegistry.getComponent(name);
    return adapter ? this.injector.get(adapter as Type<ItemStateAdapter>) : null;
  }
}
