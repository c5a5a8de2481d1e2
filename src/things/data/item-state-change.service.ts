import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { filterDefined, isEqual, valuesOf } from '@hb/base-ui/util';
import { ENVIRONMENT } from '@hb/core/storage';
import { type Action, type EntryMap, type Epic, ofType, StoreService } from '@hb/core/store';
import type { Item } from './item';
import type { Thing, ThingStatus } from './thing';
import {
  clearItemStateTargetValue,
  type ItemChange,
  setItemStateTargetValue,
  setItemStateValue,
  setThingAttribute,
  updateItemStateValueFailed,
  updateItemStateValueInit,
} from './thing-action-creators';
import { getThingUIStatus, PENDING_STATUS, ThingUIStatus } from './thing-ui-status';
import { transferToThingUid } from './thing-uids';
import { ThingService } from './thing.service';
import { selectThings } from './things.reducer';

interface LatestChange {
  readonly change: ItemChange;
  readonly sentAt: number;
  /** The values of the changes before it that the gateway had not yet confirmed. */
  readonly replaced: readonly unknown[];
}

/**
 * The road of every change that a user makes to the value of an item. Screens show the new value at
 * once, and the thing as pending until the gateway reports its status. What the gateway refuses is
 * taken back. Whether the thing takes commands at the moment is for the caller to ask.
 */
@Injectable({ providedIn: 'root' })
export class ItemStateChangeService {
  private readonly store = inject(StoreService);
  private readonly thingService = inject(ThingService);

  private readonly timeToAnswer = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  /** Of each item. When an earlier change is refused, there is nothing to take back. */
  private readonly latestChanges = new Map<string, LatestChange>();
  /** What the gateway says of the things that this service marked as pending. */
  private readonly formerStatus = new Map<string, ThingStatus>();

  readonly epics: readonly Epic[] = [
    (action$) =>
      action$.pipe(
        ofType(updateItemStateValueFailed),
        map(({ payload }) => this.takeBack(payload)),
      ),
    (action$) =>
      action$.pipe(
        ofType(setItemStateValue, setItemStateTargetValue),
        map((report) => this.findTargetToKeep(report)),
        filterDefined(),
        map(setItemStateTargetValue),
      ),
  ];

  /** Takes a plain value, such as true or 21.5. One that does not suit the item is not sent. */
  changeItemState(item: Item, value: unknown): void {
    const itemValue = this.thingService.createItemValue(item, value);
    if (itemValue !== undefined) this.show({ itemUID: item.uid, value: itemValue });
  }

  /** For keys, which fall back by themselves. Both values are in the form of the item. */
  pushAndResetItemState(itemUID: string, pushValue: unknown, resetValue: unknown): void {
    this.show({ itemUID, value: pushValue });
    this.store.dispatch(updateItemStateValueInit({ itemUID, value: resetValue }));
  }

  /**
   * Loaded things may be older than a change that is still on its way. So a target that the gateway
   * does not know stays, until it has had the time to answer.
   */
  keepLatestTargets(loaded: EntryMap<Thing>): EntryMap<Thing> {
    const things = { ...loaded };
    for (const uid of this.formerStatus.keys()) {
      const status = loaded[uid]?.status;
      if (status && status !== PENDING_STATUS) this.formerStatus.set(uid, status);
    }
    for (const { change, sentAt } of this.latestChanges.values()) {
      const thing = things[transferToThingUid(change.itemUID)];
      const item = thing?.items[change.itemUID];
      const timeLeft = sentAt + this.timeToAnswer - Date.now();
      if (timeLeft <= 0 || !item || !this.isShown(change)) continue;
      if (targetOf(item) != null || isEqual(item.state.value, change.value)) continue;

      const state = { ...item.state, targetValue: change.value };
      things[thing.uid] = {
        ...thing,
        status: getThingUIStatus(thing) === ThingUIStatus.NORMAL ? PENDING_STATUS : thing.status,
        items: { ...thing.items, [item.uid]: { ...item, state } },
      };
      setTimeout(() => this.store.dispatch(...this.takeBack(change)), timeLeft);
    }
    return things;
  }

  private show(change: ItemChange): void {
    const thing = this.findThing(change);
    if (!thing) return;
    const former = this.latestChanges.get(change.itemUID);
    const replaced =
      former && this.isShown(former.change) ? [...former.replaced, former.change.value] : [];
    this.latestChanges.set(change.itemUID, { change, sentAt: Date.now(), replaced });
    const actions: Action[] = [setItemStateTargetValue(change), updateItemStateValueInit(change)];
    if (getThingUIStatus(thing) === ThingUIStatus.NORMAL) {
      this.formerStatus.set(thing.uid, thing.status!);
      actions.push(setStatus(thing, PENDING_STATUS));
    }
    this.store.dispatch(...actions);
  }

  /**
   * The gateway reports each of several changes in a row. Screens must not go back to an earlier one
   * while the latest is on its way.
   */
  private findTargetToKeep({ type, payload }: Action<ItemChange>): ItemChange | undefined {
    const latest = this.latestChanges.get(payload.itemUID);
    if (!latest) return undefined;
    if (isEqual(payload.value, latest.change.value)) {
      // Once it is there, an earlier value is news.
      if (type === setItemStateValue.type) this.latestChanges.delete(payload.itemUID);
      return undefined;
    }
    const isOnItsWay = Date.now() < latest.sentAt + this.timeToAnswer;
    const isReplaced = latest.replaced.some((value) => isEqual(value, payload.value));
    // The latest may have been reported together with it.
    const state = this.findThing(payload)?.items[payload.itemUID]?.state;
    const isOnScreen = isEqual(state?.targetValue ?? state?.value, payload.value);
    return isOnItsWay && isReplaced && isOnScreen ? latest.change : undefined;
  }

  private takeBack(change: ItemChange): Action[] {
    const { itemUID } = change;
    const thing = this.findThing(change);
    if (!thing || !this.isShown(change)) return [];
    this.latestChanges.delete(itemUID);

    const actions: Action[] = [clearItemStateTargetValue(itemUID)];
    const others = valuesOf(thing.items).filter(({ uid }) => uid !== itemUID);
    // Another status would be the gateway's own word.
    if (thing.status === PENDING_STATUS && others.every((item) => targetOf(item) == null)) {
      actions.push(setStatus(thing, this.formerStatus.get(thing.uid)!));
    }
    return actions;
  }

  /** Whether the item still heads for this very change, not for a later one of anybody. */
  private isShown(change: ItemChange): boolean {
    const { itemUID, value } = change;
    return (
      this.latestChanges.get(itemUID)?.change === change &&
      isEqual(targetOf(this.findThing(change)?.items[itemUID]), value)
    );
  }

  private findThing({ itemUID }: ItemChange): Thing | undefined {
    return selectThings(this.store.getState()).map.get(transferToThingUid(itemUID));
  }
}

function targetOf(item: Item | undefined): unknown {
  return item?.state.targetValue;
}

function setStatus({ uid }: Thing, value: ThingStatus): Action {
  return setThingAttribute({ thingUID: uid, attribute: 'status', value });
}
