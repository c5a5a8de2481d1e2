import { inject, Injectable, signal } from '@angular/core';
import { defer, filter, firstValueFrom, lastValueFrom, timeout, TimeoutError } from 'rxjs';
import { ArrayUtils, isEqual, Logger, LogLevel, Read } from '@hb/base-ui/util';
import { CommunicationService, createMessage, lookAfterLoss } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { type Epic, followGatewayEvents, respondTo, StoreService, withBody } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import {
  findItemsForItemValueDelegation,
  findItemUIDsLinkedByItemValueDelegators,
  type LinkCommand,
  linkToEmitters,
  linkToRecipients,
  repeatChanges,
} from './item-value-delegation';
import type { ItemValueDelegator } from './item-value-delegator';
import { getItemsOfThing } from './items-of-thing';
import { DelegatorEventType, DelegatorRequestType } from './media-types';
import * as actions from './thing-action-creators';
import type { Thing } from './thing';
import { ThingActions } from './thing.actions';
import { itemUIDtoThingUID, thingDefinitionUIDToThingTypeUID } from './thing-uids';
import { selectThings } from './things.reducer';

const readFields = Read.record<ItemValueDelegator>({
  uid: Read.text,
  emitter: Read.text,
  recipients: Read.list(Read.text),
});
const readDelegator: Read.Reader<ItemValueDelegator> = (record, path) => {
  const delegator = readFields(record, path);
  return delegator && { ...delegator, recipients: delegator.recipients ?? [] };
};

/** The links through which the gateway passes the value of one item on to others. */
@Injectable({ providedIn: 'root' })
export class ItemValueDelegatorActions {
  private readonly communicationService = inject(CommunicationService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly globals = inject(ENVIRONMENT).globals;
  private readonly store = inject(StoreService);
  private readonly thingActions = inject(ThingActions);

  private readonly isChangeOpen = signal(false);
  /** Whether a change is on its way. The next one has to wait, for it builds on the outcome. */
  readonly isChanging = this.isChangeOpen.asReadonly();

  readonly epics: readonly Epic[] = [
    // The links are loaded whenever the things are, and after them.
    respondTo(
      actions.getThingsInit,
      () => this.loadLinks(this.globals.gatewayResponseTimeoutLong),
      actions.itemValueDelegatorsGetAllFinished,
      (error) => {
        Logger.log(LogLevel.ERROR, 'ItemValueDelegatorActions', 'Could not get links:', error);
        return actions.itemValueDelegatorGetAllError();
      },
    ),
    followGatewayEvents(this.communicationService, {
      [DelegatorEventType.ADDED]: withBody(readDelegator, actions.itemValueDelegatorAdded),
      [DelegatorEventType.REMOVED]: withBody(Read.text, actions.itemValueDelegatorRemoved),
      [DelegatorEventType.CHANGED_EMITTER]: withBody(
        readDelegator,
        actions.itemValueDelegatorEmitterChanged,
      ),
      [DelegatorEventType.CHANGED_RECIPIENTS]: withBody(
        readDelegator,
        actions.itemValueDelegatorRecipientsChanged,
      ),
    }),
  ];

  /**
   * Changes with which items an emitter or a recipient is linked. Only the difference between what
   * the user had seen and what was chosen counts: other phones may have made links since. Links that
   * nobody could choose any more end with it. Ends when the gateway has reported the new links. Tells the
   * user when that fails.
   */
  async changeLinks(
    itemUID: string,
    isEmitter: boolean,
    { seen, chosen }: { readonly seen: readonly string[]; readonly chosen: readonly string[] },
  ): Promise<void> {
    const findLinked = () =>
      findItemUIDsLinkedByItemValueDelegators(itemUID, this.getLinks(), isEmitter);
    let isSent = false;
    this.isChangeOpen.set(true);
    try {
      const things = await this.thingActions.getCurrentThings();
      const partners = this.findPartners(things, itemUID, isEmitter).map(({ uid }) => uid);
      const findWanted = () =>
        ArrayUtils.intersection(repeatChanges(findLinked(), seen, chosen), partners);
      const isDone = () => isEqual(findWanted(), findLinked());
      await this.renewLinks();
      if (!isDone()) {
        const link = isEmitter ? linkToRecipients : linkToEmitters;
        isSent = true;
        const answer$ = defer(() => this.send(link(itemUID, findWanted(), this.getLinks()))).pipe(
          lookAfterLoss(async () => {
            await this.thingActions.getCurrentThings();
            await this.renewLinks();
            return isDone();
          }),
        );
        await lastValueFrom(answer$, { defaultValue: undefined });
        const report$ = this.store.select(isDone).pipe(filter(Boolean));
        await firstValueFrom(report$.pipe(timeout(this.globals.gatewayResponseTimeout)));
      }
    } catch (error) {
      Logger.log(LogLevel.ERROR, 'ItemValueDelegatorActions', 'Could not change links:', error);
      this.errorToastService.showFailure(error, isSent ? {} : { silence: 'APP.GENERAL_ERROR' });
    }
    this.isChangeOpen.set(false);
  }

  /** All items that can be at the other end of a link. */
  private findPartners(things: ReadonlyMap<string, Thing>, itemUID: string, isEmitter: boolean) {
    const category = things.get(itemUIDtoThingUID(itemUID))?.items[itemUID]?.category;
    if (!category) throw new Error(`The gateway does not list ${itemUID}`);
    const { thingTypeInfos } = selectThings(this.store.getState());
    const all = Object.fromEntries(things);
    const known = findItemsForItemValueDelegation(all, thingTypeInfos, category, !isEmitter);
    // Types that are newer than this phone's catalogue may allow links, too.
    const unknown = [...things.values()]
      .filter(
        ({ thingDefinitionUID: uid }) => !thingTypeInfos[thingDefinitionUIDToThingTypeUID(uid)],
      )
      .flatMap((thing) => getItemsOfThing(thing, [category]));
    return [...known, ...unknown];
  }

  private getLinks(): Readonly<Record<string, ItemValueDelegator>> {
    return selectThings(this.store.getState()).itemValueDelegators ?? {};
  }

  private async renewLinks(): Promise<void> {
    const links = await this.loadLinks(this.globals.gatewayResponseTimeout);
    this.store.dispatch(actions.itemValueDelegatorsGetAllFinished(links));
  }

  private async loadLinks(limit: number): Promise<readonly ItemValueDelegator[]> {
    const { body } = await this.communicationService.requestReply<{ content: unknown }>(
      createMessage('application/vnd.hearthbloom.event-subscription-v2+json', {
        topic: DelegatorRequestType.PAYLOAD_GET_ALL,
        modelDate: null,
      }),
      limit,
    );
    const links = Read.list(readDelegator)(body.result?.content, 'delegators');
    if (!links) throw new Error('The answer lacks its content');
    return links;
  }

  /** Fails with the first command that fails. After silence, only the gateway's report tells more. */
  private async send(commands: readonly LinkCommand[]): Promise<void> {
    const outcomes = await Promise.allSettled(
      commands.map(([type, body]) =>
        this.communicationService.requestReply(createMessage(type, body)),
      ),
    );
    const failure = outcomes
      .filter((outcome) => outcome.status === 'rejected')
      .find(({ reason }) => !(reason instanceof TimeoutError));
    if (failure) throw failure.reason;
  }
}
