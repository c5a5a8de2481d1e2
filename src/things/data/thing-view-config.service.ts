import { inject, Injectable, type Type } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { valuesOf } from '@hb/base-ui/util';
import {
  type ComponentRegistry,
  ThingCoinRegistryService,
  ThingItemControlRegistryService,
  ThingItemTileRegistryService,
} from '@hb/core/registry';
import { LoadStatus, StoreService } from '@hb/core/store';
import { chooseVisibleMappings, type ControlMapping } from './control-mappings';
import { type Item, ItemAccessMode, type ItemCategory } from './item';
import { getItemLook } from './item-look';
import { isChangeNew, isChangeOpen } from './open-changes';
import type { Thing } from './thing';
import type { ThingCoin } from './thing-coin';
import type { ThingLook } from './thing-look';
import { ThingLookService } from './thing-look.service';
import type { ThingMetaInfo } from './thing-meta-info.service';
import { isWakeUpThing } from './thing-properties';
import {
  areCommandsAllowed,
  getThingUIStatus,
  isPendingStatus,
  ThingUIStatus,
} from './thing-ui-status';
import { selectThings } from './things.reducer';

/**
 * What screens show of a thing. Call it inside a `computed()` that reads the thing's signal: it
 * follows the loading of the things, too.
 */
@Injectable({ providedIn: 'root' })
export class ThingViewConfigService {
  private readonly coinRegistry = inject(ThingCoinRegistryService);
  private readonly controlRegistry = inject(ThingItemControlRegistryService);
  private readonly tileRegistry = inject(ThingItemTileRegistryService);
  private readonly thingLookService = inject(ThingLookService);
  private readonly translateService = inject(TranslateService);
  private readonly isLoading = inject(StoreService).signal(
    (state) => selectThings(state).status === LoadStatus.Loading,
  );
  private readonly visibleMappings = new WeakMap<ThingLook, readonly ControlMapping[]>();

  /** The status that users see. While the things are loading, a normal one counts as pending. */
  getThingUIStatus(thing: Thing): ThingUIStatus {
    const status = getThingUIStatus(thing);
    const isPending = this.isLoading() || hasOpenChange(thing);
    return status === ThingUIStatus.NORMAL && isPending ? ThingUIStatus.VALUE_PENDING : status;
  }

  areThingCommandsAllowed(thing: Thing): boolean {
    return areCommandsAllowed(this.getThingUIStatus(thing));
  }

  /** Whether something is under way. That can be so for a thing out of reach, too. */
  isPending(thing: Thing): boolean {
    return isPendingStatus(this.getThingUIStatus(thing)) || hasOpenChange(thing);
  }

  /** Whether a change is on its way to the thing. Meanwhile, another tap would undo it. */
  isSwitchLocked(thing: Thing, { state }: Item): boolean {
    // A thing that sleeps collects the changes until it wakes up, so it is never locked.
    return !isWakeUpThing(thing) && isChangeNew(state);
  }

  getPrimaryItemCategory(thing: Thing): ItemCategory | undefined {
    return this.getLook(thing).itemCategoriesPriority[0];
  }

  getSecondaryItemCategory(thing: Thing): ItemCategory | undefined {
    return this.getLook(thing).itemCategoriesPriority[1];
  }

  /** The tiles of the detail page in their order, without those that the app does not have. */
  getVisibleItemMappings(thing: Thing): readonly ControlMapping[] {
    const look = this.getLook(thing);
    let mappings = this.visibleMappings.get(look);
    if (!mappings) {
      const { controlMappings, itemCategoriesPriority } = look;
      mappings = chooseVisibleMappings(thing.items, controlMappings, itemCategoriesPriority).filter(
        ({ controlName }) => this.tileRegistry.has(controlName),
      );
      this.visibleMappings.set(look, mappings);
    }
    return mappings;
  }

  /** The tile that shows a thing where there is room for only one. */
  getPrimaryControl(thing: Thing): Type<unknown> | undefined {
    return find(this.tileRegistry, this.getLook(thing).controlMappings[0]?.controlName);
  }

  getItemTileComponent(category: ItemCategory): Type<unknown> | undefined {
    return find(this.tileRegistry, getItemLook(category).componentType);
  }

  /** What a tile opens to let the user change or examine the item. */
  getItemDetailControl({ category, state }: Item): Type<unknown> | undefined {
    const { detailComponentType, isDetailForChanges } = getItemLook(category);
    if (isDetailForChanges && state.accessType !== ItemAccessMode.READ_WRITE) return undefined;
    return find(this.controlRegistry, detailComponentType);
  }

  getLabelOfThing(thing: Thing): string {
    return thing.label || this.getDefaultLabelOfThing(thing);
  }

  getDefaultLabelOfThing(thing: Thing): string {
    const { defaultLabel, defaultLabelParams = {} } = this.getLook(thing);
    const params = Object.entries(defaultLabelParams).map(([name, property]) => [
      name,
      thing.properties?.[property] ?? '',
    ]);
    return this.translateService.instant(defaultLabel, Object.fromEntries(params));
  }

  getIconIdOfThing(thing: Thing, metaInfo?: ThingMetaInfo): string {
    return metaInfo?.icon ?? this.getLook(thing).defaultIcon;
  }

  createThingCoin(thing: Thing, metaInfo?: ThingMetaInfo): ThingCoin {
    const { coinConfiguration } = this.getLook(thing);
    return {
      thingUID: thing.uid,
      image: metaInfo?.image ?? null,
      iconId: this.getIconIdOfThing(thing, metaInfo) || 'question-mark',
      coinConfiguration: metaInfo?.coinConfiguration ?? coinConfiguration,
      componentType: find(
        this.coinRegistry,
        this.getStatusCoin(thing) ?? coinConfiguration.componentType,
      ),
    };
  }

  /** The coin that shows why there is no value, for things that are out of reach. */
  private getStatusCoin(thing: Thing): string | undefined {
    switch (this.getThingUIStatus(thing)) {
      case ThingUIStatus.FIRMWARE_UPDATING:
        return 'ThingCoinFirmwareupdateComponent';
      case ThingUIStatus.NOT_AVAILABLE:
        return 'ThingCoinOfflineComponent';
      case ThingUIStatus.OFFLINE:
      case ThingUIStatus.COMMUNICATION_ERROR:
        // A thing that sleeps is out of reach most of the time.
        return isWakeUpThing(thing) ? undefined : 'ThingCoinOfflineComponent';
      default:
        return undefined;
    }
  }

  private getLook(thing: Thing): ThingLook {
    return this.thingLookService.getLook(thing);
  }
}

function hasOpenChange({ items }: Thing): boolean {
  return valuesOf(items).some(({ state }) => isChangeOpen(state));
}

function find(registry: ComponentRegistry, name: string | undefined): Type<unknown> | undefined {
  return name && registry.has(name) ? registry.getComponent(name) : undefined;
}
