import { createReducer, type Draft, isAnyOf } from '@reduxjs/toolkit';
import {
  addLoadCases,
  type LoadableState,
  type LoadActions,
  LoadStatus,
  sliceSelector,
} from '@hb/core/store';
import type { Configuration, ConfigurationParameter, ThingTypeInfo } from './configuration';
import type { Item, ItemState } from './item';
import type { ItemValueDelegator } from './item-value-delegator';
import { endTimeToAnswer, sendChange, takeBackChange, takeTarget, takeValue } from './open-changes';
import type { Thing } from './thing';
import * as actions from './thing-action-creators';
import type { ConfigurationChange, ItemChange, RefusedLabel } from './thing-action-creators';
import { byUid } from './thing-transfer';
import { transferToThingUid } from './thing-uids';

export interface ThingsState extends LoadableState<Thing> {
  bindingState: BindingState;
  /** The kinds of devices that can be paired, and how. */
  thingRepository: unknown;
  thingTypeInfos: Record<string, ThingTypeInfo>;
  /** Null until they are loaded. */
  itemValueDelegators: Record<string, ItemValueDelegator> | null;
  /** The last new name that was sent, until the gateway reports a name of that thing. */
  sentLabel: actions.LabelChange | null;
  /** The last new name that the gateway did not take, a new record each time. */
  refusedLabel: RefusedLabel | null;
  /** The last new value of a setting that the gateway did not take, a new record each time. */
  refusedParameter: ConfigurationChange | null;
}

/** The working data of the pairing wizard. */
export interface BindingState {
  /** The thing that was taken out of the map last. */
  removedThing: Thing | null;
  variables: Record<string, unknown>;
  gatewayStatusTimeout: number | null;
  overrideExistingThing: boolean;
  prerequisiteProperties: unknown;
  chosenThingTypeUID: string | null;
  selectedThingCandidate: unknown;
  pairedThingUID: string | null;
}

export const selectThings = sliceSelector<ThingsState>('things');

const initialBindingState: BindingState = {
  removedThing: null,
  variables: {},
  gatewayStatusTimeout: null,
  overrideExistingThing: false,
  prerequisiteProperties: null,
  chosenThingTypeUID: null,
  selectedThingCandidate: null,
  pairedThingUID: null,
};

const initialState: ThingsState = {
  status: LoadStatus.Uninitialized,
  map: new Map(),
  bindingState: initialBindingState,
  thingRepository: null,
  thingTypeInfos: {},
  requestError: null,
  itemValueDelegators: null,
  sentLabel: null,
  refusedLabel: null,
  refusedParameter: null,
};

export const thingLoadActions: LoadActions<Thing> = {
  load: actions.getThingsInit,
  loaded: actions.getThingsAfter,
  failed: actions.getThingsError,
  interrupted: actions.getThingsInterrupted,
  readCache: actions.getCachedThingsInit,
  cacheRead: actions.getCachedThingsFinished,
};

export const thingsReducer = createReducer(initialState, (builder) =>
  addLoadCases<Thing, ThingsState>(builder, thingLoadActions)
    .addCase(actions.addThing, ({ map }, { payload: thing }) => {
      map.set(thing.uid, thing);
    })
    .addCase(actions.deleteThing, ({ map, bindingState }, { payload: uid }) => {
      bindingState.removedThing = map.get(uid) ?? null;
      map.delete(uid);
    })
    .addCase(actions.clearRemovedThing, ({ bindingState }) => {
      bindingState.removedThing = null;
    })
    .addCase(actions.setThingAttribute, (state, { payload: { thingUID, attribute, value } }) => {
      const { map, sentLabel } = state;
      const thing = map.get(thingUID);
      if (!thing || !attribute || value == null) return;
      if (attribute === 'label' && thingUID === sentLabel?.thingUID) {
        // The gateway can turn a new name back into the old one.
        const isOld = value === thing.label && value !== sentLabel.label;
        if (isOld) state.refusedLabel = { ...sentLabel, isLost: false };
        state.sentLabel = null;
      }
      Object.assign(thing, { [attribute]: value });
    })
    .addCase(actions.updateThingLabelInit, (state, { payload }) => {
      state.sentLabel = payload;
    })
    .addCase(actions.updateThingLabelError, (state, { payload }) => {
      state.refusedLabel = payload;
      state.sentLabel = null;
    })
    .addCase(actions.updateConfigurationParameterFailed, (state, { payload }) => {
      state.refusedParameter = payload;
    })
    .addCase(actions.setItemStateValue, changeItem(takeValue))
    .addCase(actions.setItemStateTargetValue, changeItem(takeTarget))
    .addCase(actions.updateItemStateValueInit, changeItem(sendChange))
    .addCase(actions.updateItemStateValueFailed, changeItem(takeBackChange))
    .addCase(actions.updateItemStateValueLate, changeItem(endTimeToAnswer))
    .addCase(actions.setConfigurationParameter, ({ map }, { payload }) => {
      const { configurationParameterUID: uid, value, targetValue } = payload;
      if (value == null || targetValue == null) return;
      const parameter = findParameter(map, uid);
      if (parameter) Object.assign(parameter, { value, targetValue });
    })
    .addCase(actions.loadThingTypeInfos, (state, { payload }) => {
      if (payload) state.thingTypeInfos = byUid(payload);
    })
    .addCase(actions.itemValueDelegatorsGetAllFinished, (state, { payload }) => {
      state.itemValueDelegators = byUid(payload);
    })
    .addCase(actions.itemValueDelegatorRemoved, ({ itemValueDelegators }, { payload: uid }) => {
      delete itemValueDelegators?.[uid];
    })
    .addCase(actions.setThingRepository, (state, { payload }) => {
      state.thingRepository = payload;
    })
    .addCase(actions.addBindingVariable, ({ bindingState }, { payload: { key, value } }) => {
      bindingState.variables[key] = value;
    })
    .addCase(actions.removeBindingVariable, ({ bindingState }, { payload: { key } }) => {
      delete bindingState.variables[key];
    })
    .addCase(actions.clearBindingVariables, ({ bindingState }) => {
      bindingState.variables = {};
    })
    .addCase(actions.setBindingChosenThingTypeUid, ({ bindingState }, { payload }) => {
      bindingState.chosenThingTypeUID = payload;
    })
    .addCase(actions.setBindingPairedThingUid, ({ bindingState }, { payload }) => {
      bindingState.pairedThingUID = payload;
    })
    .addCase(actions.setBindingSelectedThingCandidate, ({ bindingState }, { payload }) => {
      bindingState.selectedThingCandidate = payload;
    })
    .addCase(actions.setBindingGatewayStatusTimeout, ({ bindingState }, { payload }) => {
      bindingState.gatewayStatusTimeout = payload;
    })
    .addCase(actions.setBindingOverrideExistingThing, ({ bindingState }, { payload }) => {
      bindingState.overrideExistingThing = payload;
    })
    .addCase(actions.resetBindingData, (state) => {
      state.bindingState = initialBindingState;
    })
    .addMatcher(
      isAnyOf(
        actions.itemValueDelegatorAdded,
        actions.itemValueDelegatorEmitterChanged,
        actions.itemValueDelegatorRecipientsChanged,
      ),
      ({ itemValueDelegators }, { payload: delegator }) => {
        if (itemValueDelegators) itemValueDelegators[delegator.uid] = delegator;
      },
    ),
);

type ThingMap = ReadonlyMap<string, Thing>;

function changeItem<P extends ItemChange>(change: (state: ItemState, payload: P) => ItemState) {
  return ({ map }: Draft<ThingsState>, { payload }: { readonly payload: P }): void => {
    const item = findItem(map, payload.itemUID) as Draft<Item> | undefined;
    if (item) item.state = change(item.state, payload) as Draft<ItemState>;
  };
}

function findItem(map: ThingMap, itemUID: string): Item | undefined {
  return map.get(transferToThingUid(itemUID))?.items[itemUID];
}

export function findParameter(map: ThingMap, uid: string): ConfigurationParameter | undefined {
  return findConfiguration(map, uid)?.parameters?.find((parameter) => parameter.uid === uid);
}

/**
 * The uid of a parameter reads "thing-config:…:<thing uid>:<name>" or "item-config:…:<item uid>:<name>".
 * A thing's uid has two or three segments, an item's one more.
 */
function findConfiguration(map: ThingMap, parameterUID: string): Configuration | undefined {
  const segments = parameterUID.split(':');
  const owner = (length: number) => segments.slice(2, 2 + length).join(':');
  if (segments.length < 5) return undefined;
  if (segments[0] === 'thing-config') {
    return map.get(owner(segments.length === 5 ? 2 : 3))?.configuration;
  }
  if (segments[0] === 'item-config') {
    return findItem(map, owner(segments.length === 6 ? 3 : 4))?.configuration;
  }
  return undefined;
}
