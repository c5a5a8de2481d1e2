import { inject, Injectable } from '@angular/core';
import { filter, map } from 'rxjs';
import { isEqual, Logger, LogLevel, Read, StringUtils } from '@hb/base-ui/util';
import { CommunicationService, createMessage, isRefusal } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { DocumentService, DocumentType } from '@hb/core/storage';
import {
  createCommandEpic,
  createTopicLoader,
  type Epic,
  followGatewayEvents,
  respondTo,
  selectGatewayEvents,
  StoreService,
  withBody,
} from '@hb/core/store';
import type { ItemValueDelegation, ThingTypeInfo } from './configuration';
import type { PushValue } from './item';
import { ConfigurationCommandPerformRequestType } from './media-types';
import { readConfigurationReport, readItemReport } from './sent-thing';
import type { Thing } from './thing';
import * as actions from './thing-action-creators';
import { ThingMetaInfoService } from './thing-meta-info.service';
import { mergeThings, transferToAttribute, transferToThing } from './thing-transfer';
import { findParameter, selectThings, thingLoadActions } from './things.reducer';

const ITEM_VALUE_CHANGED =
  'application/vnd.hearthbloom.thing.itemstate-value-changed-event-v1+json';

const readTypeInfos = Read.list(
  Read.record<ThingTypeInfo>({
    uid: Read.text,
    itemValueDelegations: Read.values(
      Read.record<ItemValueDelegation>({
        itemTypeUID: Read.text,
        emitter: Read.flag,
        receiver: Read.flag,
      }),
    ),
  }),
);

/**
 * Loads the things and sends commands about them. The store follows when the gateway reports what
 * has changed. Values of items go through `ItemStateChangeService`.
 */
@Injectable({ providedIn: 'root' })
export class ThingActions {
  private readonly communicationService = inject(CommunicationService);
  private readonly documentService = inject(DocumentService);
  private readonly store = inject(StoreService);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);
  private readonly timeToAnswer = inject(ENVIRONMENT).globals.gatewayResponseTimeoutLong;

  private readonly loader = createTopicLoader<Thing>({
    name: 'things-v2',
    completeType: 'application/vnd.hearthbloom.thing.things-complete-v1+json',
    updateType: 'application/vnd.hearthbloom.thing.things-update-v1+json',
    storageKey: 'things',
    select: selectThings,
    actions: thingLoadActions,
    errorTitle: 'THING_ERROR.GET_THINGS_TITLE',
    errorText: 'THING_ERROR.GET_THINGS_TEXT',
    readEntry: transferToThing,
    merge: mergeThings,
  });

  /** Emits the uid of each thing that begins to install new software. */
  readonly softwareUpdateStarts$ = selectGatewayEvents<{ thingUID: string; statusCode: string }>(
    this.communicationService,
    'application/vnd.hearthbloom.firmware.thing-firmware-update-process-state-changed-event-v1+json',
  ).pipe(
    filter(({ statusCode = '' }) => ['STARTED', 'DOWNLOADING', 'UPDATING'].includes(statusCode)),
    map(({ thingUID }) => thingUID),
  );

  /** Emits each press of a key that the gateway reports. */
  readonly keyPresses$ = selectGatewayEvents<{
    itemUID: string;
    value: Partial<PushValue> | null;
    targetValue: boolean;
  }>(this.communicationService, ITEM_VALUE_CHANGED).pipe(
    filter(({ value, targetValue }) => value?.pushed === true && targetValue !== true),
    map(({ itemUID, value }) => ({ itemUID, pushType: value!.pushType })),
  );

  getCachedThings(): void {
    this.loader.loadCached();
    void this.thingMetaInfoService.updateFromLocalCache();
  }

  /** Asks the gateway for news, but not more than once in a few seconds. */
  getThings(): void {
    this.loader.load();
  }

  /** As the gateway has them. Fails when they don't come. */
  getCurrentThings(): Promise<ReadonlyMap<string, Thing>> {
    return this.loader.getCurrent();
  }

  /** Loads the catalogue of device types, which the backend renews with every new device. */
  loadThingTypeInfos(): void {
    this.store.dispatch(actions.loadThingTypeInfosInit(null));
  }

  /** The page of a thing that has gone may still send a new name. */
  changeThingLabel(thingUID: string, label: string): void {
    const isThere = selectThings(this.store.getState()).map.has(thingUID);
    if (isThere) this.store.dispatch(actions.updateThingLabelInit({ thingUID, label }));
  }

  changeThingDeletable(thingUID: string, deletable: boolean): void {
    this.store.dispatch(actions.changeThingDeletableInit({ thingUID, deletable }));
  }

  changeThingConfigurationParameter(configurationParameterUID: string, value: unknown): void {
    this.store.dispatch(
      actions.updateConfigurationParameterInit({ configurationParameterUID, value }),
    );
  }

  /** Resolves when the gateway has accepted the command, and fails when it does not in time. */
  performConfigurationCommand(uid: string): Promise<unknown> {
    const message = createMessage(ConfigurationCommandPerformRequestType, uid);
    return this.communicationService.requestReply(message, this.timeToAnswer);
  }

  private readonly eventsEpic = followGatewayEvents(this.communicationService, {
    [ITEM_VALUE_CHANGED]: withBody(readItemReport, (report) =>
      report.targetValue === true
        ? actions.setItemStateTargetValue(report)
        : actions.setItemStateValue(report),
    ),
    'application/vnd.hearthbloom.thing.thing-added-event-v1+json': withBody(
      transferToThing,
      actions.addThing,
    ),
    'application/vnd.hearthbloom.thing.thing-deleted-event-v1+json': withBody(
      Read.text,
      actions.deleteThing,
    ),
    'application/vnd.hearthbloom.thing.thing-attribute-changed-event-v1+json': withBody(
      transferToAttribute,
      actions.setThingAttribute,
    ),
    'application/vnd.hearthbloom.thing.configuration-parameter-changed-event-v1+json': withBody(
      readConfigurationReport,
      actions.setConfigurationParameter,
    ),
  });

  private readonly loadThingTypeInfosEpic = respondTo(
    actions.loadThingTypeInfosInit,
    () =>
      this.documentService.loadNewestVersionOfDocumentByType<ThingTypeInfo[]>(
        DocumentType.THING_CONFIG,
      ),
    (document) => actions.loadThingTypeInfos(readTypeInfos(document?.data, 'types') ?? null),
    (error) => {
      Logger.log(LogLevel.ERROR, 'ThingActions', 'Could not load the device types:', error);
      return actions.loadThingTypeInfosError(null);
    },
  );

  private readonly changeThingLabelEpic = createCommandEpic({
    trigger: actions.updateThingLabelInit,
    contentType: 'application/vnd.hearthbloom.thing.thing-label-change-request-v1+json',
    succeed: actions.updateThingLabelSuccess,
    fail: (change, error) =>
      actions.updateThingLabelError({ ...change, isLost: !isRefusal(error) }),
    isDone: async ({ thingUID, label }) => {
      const former = selectThings(this.store.getState()).map.get(thingUID)?.label;
      const listed = (await this.getCurrentThings()).get(thingUID)?.label;
      return StringUtils.isNameStored(label, listed, former);
    },
  });

  private readonly changeThingDeletableEpic = createCommandEpic({
    trigger: actions.changeThingDeletableInit,
    contentType: 'application/vnd.hearthbloom.thing.thing-deletable-change-request-v1+json',
    succeed: actions.changeThingDeletableSuccess,
    fail: actions.changeThingDeletableError,
    isDone: async ({ thingUID, deletable }) =>
      (await this.getCurrentThings()).get(thingUID)?.deletable === deletable,
  });

  private readonly changeConfigurationParameterEpic = createCommandEpic({
    trigger: actions.updateConfigurationParameterInit,
    contentType: 'application/vnd.hearthbloom.thing.configuration-parameter-change-request-v1+json',
    succeed: actions.updateConfigurationParameterFinished,
    fail: actions.updateConfigurationParameterFailed,
    isDone: async ({ configurationParameterUID, value }) => {
      const parameter = findParameter(await this.getCurrentThings(), configurationParameterUID);
      return isEqual(parameter?.targetValue, value) || isEqual(parameter?.value, value);
    },
  });

  readonly epics: readonly Epic[] = [
    ...this.loader.epics,
    this.eventsEpic,
    this.thingMetaInfoService.synchronizeAfter(
      actions.getThingsAfter,
      actions.addThing,
      actions.deleteThing,
    ),
    this.loadThingTypeInfosEpic,
    this.changeThingLabelEpic,
    this.changeThingDeletableEpic,
    this.changeConfigurationParameterEpic,
  ];
}
