import { inject, Injectable } from '@angular/core';
import { timeout } from 'rxjs';
import { Logger, LogLevel, Read } from '@hb/base-ui/util';
import { CommunicationService, createMessage } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import {
  createCommandEpic,
  type Epic,
  followGatewayEvents,
  respondTo,
  StoreService,
  withBody,
} from '@hb/core/store';
import { linkToEmitters, linkToRecipients } from './item-value-delegation';
import type { ItemValueDelegator } from './item-value-delegator';
import { DelegatorEventType, DelegatorRequestType } from './media-types';
import * as actions from './thing-action-creators';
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
  private readonly gatewayResponseTimeout = inject(ENVIRONMENT).globals.gatewayResponseTimeoutLong;
  private readonly store = inject(StoreService);

  readonly epics: readonly Epic[] = [
    // The links are loaded whenever the things are, and after them.
    respondTo(
      actions.getThingsInit,
      () =>
        this.communicationService
          .requestContent<{ content: unknown }>(
            createMessage('application/vnd.hearthbloom.event-subscription-v2+json', {
              topic: DelegatorRequestType.PAYLOAD_GET_ALL,
              modelDate: null,
            }),
          )
          .pipe(timeout(this.gatewayResponseTimeout)),
      ({ body }) => {
        const delegators = Read.list(readDelegator)(body.result?.content, 'delegators');
        if (!delegators) throw new Error('The answer lacks its content');
        return actions.itemValueDelegatorsGetAllFinished(delegators);
      },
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
    createCommandEpic({
      trigger: actions.itemValueDelegatorAdd,
      contentType: DelegatorRequestType.ADD,
      succeed: actions.itemValueDelegatorAfterRequest,
      fail: actions.itemValueDelegatorAfterRequest,
    }),
    createCommandEpic({
      trigger: actions.itemValueDelegatorRemove,
      contentType: DelegatorRequestType.REMOVE,
      succeed: actions.itemValueDelegatorAfterRequest,
      fail: actions.itemValueDelegatorAfterRequest,
    }),
    createCommandEpic({
      trigger: actions.itemValueDelegatorChangeRecipients,
      contentType: DelegatorRequestType.CHANGE_RECIPIENTS,
      succeed: actions.itemValueDelegatorAfterRequest,
      fail: actions.itemValueDelegatorAfterRequest,
    }),
  ];

  /** Makes exactly these items receive the value of the emitter. */
  setRecipients(emitter: string, recipients: string[]): void {
    const delegators = selectThings(this.store.getState()).itemValueDelegators ?? {};
    this.store.dispatch(...linkToRecipients(emitter, recipients, delegators));
  }

  /** Makes exactly these items send their value to the recipient. */
  setEmitters(recipient: string, emitters: readonly string[]): void {
    const delegators = selectThings(this.store.getState()).itemValueDelegators ?? {};
    this.store.dispatch(...linkToEmitters(recipient, emitters, delegators));
  }
}
