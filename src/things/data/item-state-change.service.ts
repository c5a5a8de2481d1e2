import { inject, Injectable } from '@angular/core';
import { isAnyOf } from '@reduxjs/toolkit';
import {
  filter,
  ignoreElements,
  map,
  merge,
  mergeMap,
  of,
  switchMap,
  take,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { endWithConnection } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import {
  type Action,
  createCommandEpic,
  type Epic,
  ofType,
  StoreService,
  WebsocketStatus,
} from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import type { Item, ItemState } from './item';
import { isSameValue } from './open-changes';
import {
  getThingsAfter,
  type ItemCommand,
  setItemStateValue,
  updateItemStateValueFailed,
  updateItemStateValueFinished,
  updateItemStateValueInit,
  updateItemStateValueLate,
} from './thing-action-creators';
import { transferToThingUid } from './thing-uids';
import { ThingService } from './thing.service';

/**
 * Sends every change that a user makes to the value of an item. Screens show the new value at once,
 * and as pending until the device reports it. What the gateway refuses is taken back. The caller
 * has to ask whether the thing takes commands at the moment.
 */
@Injectable({ providedIn: 'root' })
export class ItemStateChangeService {
  private readonly errorToastService = inject(ErrorToastService);
  private readonly globals = inject(ENVIRONMENT).globals;
  private readonly store = inject(StoreService);
  private readonly thingService = inject(ThingService);
  private lastId = 0;

  private readonly connectionLost$ = this.store
    .select(({ app }) => app.websocketStatus !== WebsocketStatus.CONNECTED)
    .pipe(filter(Boolean));

  private readonly commandEpic = createCommandEpic({
    trigger: updateItemStateValueInit,
    contentType: 'application/vnd.hearthbloom.thing.itemstate-value-change-request-v1+json',
    createBody: ({ itemUID, value }) => ({ itemUID, value }),
    succeed: (_body, command) => updateItemStateValueFinished(command),
    fail: updateItemStateValueFailed,
    // Without an answer the command ends, but the change stays open.
    limit: (answer$) =>
      answer$.pipe(takeUntil(timer(this.globals.gatewayResponseTimeoutLong)), endWithConnection()),
  });

  private readonly timeEpic: Epic = (action$) =>
    action$.pipe(
      ofType(updateItemStateValueInit),
      mergeMap(({ payload: command }) =>
        // When the connection is lost, no answer will come.
        merge(timer(this.globals.gatewayResponseTimeout), this.connectionLost$).pipe(
          take(1),
          map(() => updateItemStateValueLate(command)),
        ),
      ),
    );

  /**
   * Tells the user of a command that got lost. Nobody refuses it: a new list of the things, or the
   * end of the time to answer, takes the change back. After a list, which may be older than what the
   * device has done, it gets time to report that.
   */
  private readonly lossEpic: Epic = (action$) =>
    action$.pipe(
      ofType(updateItemStateValueInit),
      mergeMap(({ payload: command }) =>
        action$.pipe(
          filter(
            (action) =>
              getThingsAfter.match(action) ||
              (updateItemStateValueLate.match(action) && action.payload.id === command.id),
          ),
          filter(() => !this.isOpen(command)),
          switchMap((action) =>
            getThingsAfter.match(action)
              ? timer(this.globals.gatewayResponseTimeout).pipe(takeUntil(this.connectionLost$))
              : of(action),
          ),
          take(1),
          takeUntil(action$.pipe(filter((action) => isNewsOf(command, action)))),
          map(() => this.findState(command)),
          filter((state) => state !== undefined && !isSameValue(state.value, command.value)),
        ),
      ),
      tap(() => this.errorToastService.show()),
      ignoreElements(),
    );

  readonly epics: readonly Epic[] = [this.commandEpic, this.timeEpic, this.lossEpic];

  /** Takes a plain value, such as true or 21.5. One that does not suit the item is not sent. */
  changeItemState(item: Item, value: unknown): void {
    const itemValue = this.thingService.createItemValue(item, value);
    if (itemValue !== undefined) this.send(item.uid, itemValue);
  }

  /** Presses a key, which then falls back by itself. Both values are in the form of the item. */
  pushAndResetItemState(itemUID: string, pushValue: unknown, resetValue: unknown): void {
    this.send(itemUID, pushValue);
    this.send(itemUID, resetValue, true);
  }

  private send(itemUID: string, value: unknown, isHidden = false): void {
    const command = { itemUID, value, id: ++this.lastId, isHidden };
    this.store.dispatch(updateItemStateValueInit(command));
  }

  private isOpen(command: ItemCommand): boolean {
    return this.findState(command)?.openChanges?.some(({ id }) => id === command.id) === true;
  }

  private findState({ itemUID }: ItemCommand): ItemState | undefined {
    return this.thingService.getThing(transferToThingUid(itemUID))?.items[itemUID]?.state;
  }
}

/**
 * Whether an action makes waiting for a lost command needless: the answer, a newer command for the
 * item, or a report of the device.
 */
function isNewsOf({ id, itemUID }: ItemCommand, action: Action): boolean {
  if (isAnyOf(updateItemStateValueFinished, updateItemStateValueFailed)(action)) {
    return action.payload.id === id;
  }
  const isOfItem = isAnyOf(updateItemStateValueInit, setItemStateValue);
  return isOfItem(action) && action.payload.itemUID === itemUID;
}
