import { inject, Injectable } from '@angular/core';
import { type MonoTypeOperatorFunction, takeUntil, timeout, timer } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { CommunicationService, createMessage, type Reply, type ReplyBody } from '@hb/core/backend';
import { ErrorToastService } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/storage';
import { type Action, respondTo, StoreService } from '@hb/core/store';
import * as actions from './thing-action-creators';

const TAG = 'ThingActions';

/** Commands to the gateway. The store follows when the gateway reports what has changed. */
@Injectable({ providedIn: 'root' })
export class ThingActions {
  private readonly communicationService = inject(CommunicationService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly globals = inject(ENVIRONMENT).globals;
  private readonly store = inject(StoreService);

  changeThingLabel(thingUID: string, label: string): void {
    this.store.dispatch(actions.updateThingLabelInit({ thingUID, label }));
  }

  changeThingDeletable(thingUID: string, deletable: boolean): void {
    this.store.dispatch(actions.changeThingDeletableInit({ thingUID, deletable }));
  }

  changeThingConfigurationParameter(configurationParameterUID: string, value: unknown): void {
    this.store.dispatch(
      actions.updateConfigurationParameterInit({ configurationParameterUID, value }),
    );
  }

  private readonly changeItemStateValueEpic = this.command(
    actions.updateItemStateValueInit,
    'application/vnd.hearthbloom.thing.itemstate-value-change-request-v1+json',
    actions.updateItemStateValueFinished,
    actions.updateItemStateValueFailed,
    // Without an answer the thing stays marked as pending.
    takeUntil(timer(this.globals.gatewayResponseTimeoutLong)),
  );

  private readonly changeThingLabelEpic = this.command(
    actions.updateThingLabelInit,
    'application/vnd.hearthbloom.thing.thing-label-change-request-v1+json',
    actions.updateThingLabelSuccess,
    actions.updateThingLabelError,
  );

  private readonly changeThingDeletableEpic = this.command(
    actions.changeThingDeletableInit,
    'application/vnd.hearthbloom.thing.thing-deletable-change-request-v1+json',
    actions.changeThingDeletableSuccess,
    actions.changeThingDeletableError,
  );

  private readonly changeConfigurationParameterEpic = this.command(
    actions.updateConfigurationParameterInit,
    'application/vnd.hearthbloom.thing.configuration-parameter-change-request-v1+json',
    actions.updateConfigurationParameterFinished,
    actions.updateConfigurationParameterFailed,
  );

  readonly epics = [
    this.changeItemStateValueEpic,
    this.changeThingLabelEpic,
    this.changeThingDeletableEpic,
    this.changeConfigurationParameterEpic,
  ];

  /** One request with the trigger's payload. Its refusal is shown to the user. */
  private command<P>(
    trigger: { match(action: unknown): action is Action<P> },
    contentType: string,
    succeed: (body: ReplyBody) => Action,
    fail: (payload: P) => Action,
    limit: MonoTypeOperatorFunction<Reply> = timeout(this.globals.gatewayResponseTimeout),
  ) {
    return respondTo(
      trigger,
      ({ payload }) =>
        this.communicationService.requestContent(createMessage(contentType, payload)).pipe(limit),
      ({ body }) => succeed(body),
      (error, { payload }) => {
        const action = fail(payload);
        Logger.log(LogLevel.ERROR, TAG, `Thing action failed: ${action.type}.`, error);
        this.errorToastService.show();
        return action;
      },
    );
  }
}
