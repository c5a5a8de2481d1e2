import { createAction, type EntryMap } from '@hb/core/store';
import type { ItemValueDelegator, Thing, ThingTypeInfo } from './thing';

export const getThingsInit = createAction<unknown>('GET_THINGS_INIT');
export const getThingsAfter = createAction<EntryMap<Thing>>('GET_THINGS_AFTER');
export const getThingsError = createAction<string>('GET_THINGS_ERROR');
export const getCachedThingsInit = createAction('GET_CACHED_THINGS_INIT');
export const getCachedThingsFinished = createAction<EntryMap<Thing>>('GET_CACHED_THINGS_FINISHED');

export const addThing = createAction<Thing>('ADD_THING');
export const deleteThing = createAction<string>('DELETE_THING');
export const clearRemovedThing = createAction('CLEAR_REMOVED_THING');
export const setThingsPending = createAction<null>('SET_THINGS_PENDING');
export const setThingAttribute = createAction<{
  thingUID: string;
  attribute: string;
  value: unknown;
}>('SET_THING_ATTRIBUTE');

interface ItemChange {
  itemUID: string;
  value?: unknown;
  lastUpdatedValueDate?: string;
}
/** The value that a change is heading for. */
export const setItemStateTargetValue = createAction<ItemChange>('SET_ITEM_STATE_TARGET_VALUE');
export const setItemStateValue = createAction<ItemChange>('SET_ITEM_STATE_VALUE');

export const setConfigurationParameter = createAction<{
  configurationParameterUID: string;
  value: unknown;
  targetValue: unknown;
}>('SET_CONFIGURATION_PARAMETER');
export const loadThingTypeInfos = createAction<readonly ThingTypeInfo[] | null>(
  'LOAD_THING_TYPE_INFOS',
);

export const itemValueDelegatorsGetAllFinished = createAction<readonly ItemValueDelegator[]>(
  'ITEM_VALUE_DELEGATORS_GET_ALL_FINISHED',
);
export const itemValueDelegatorAdded = createAction<ItemValueDelegator>(
  'ITEM_VALUE_DELEGATOR_ADDED',
);
export const itemValueDelegatorRemoved = createAction<string>('ITEM_VALUE_DELEGATOR_REMOVED');
export const itemValueDelegatorEmitterChanged = createAction<ItemValueDelegator>(
  'ITEM_VALUE_DELEGATOR_EMITTER_CHANGED',
);
export const itemValueDelegatorRecipientsChanged = createAction<ItemValueDelegator>(
  'ITEM_VALUE_DELEGATOR_RECIPIENTS_CHANGED',
);

/** The working data of the pairing wizard. */
export const setThingRepository = createAction<unknown>('SET_THING_REPOSITORY');
export const addBindingVariable = createAction<{ key: string; value: unknown }>(
  'ADD_BINDING_VARIABLE',
);
export const removeBindingVariable = createAction<{ key: string }>('REMOVE_BINDING_VARIABLE');
export const clearBindingVariables = createAction('CLEAR_BINDING_VARIABLES');
export const setBindingChosenThingTypeUid = createAction<string>(
  'SET_BINDING_CHOSEN_THING_TYPE_UID',
);
export const setBindingPairedThingUid = createAction<string>('SET_BINDING_PAIRED_THING_UID');
export const setBindingSelectedThingCandidate = createAction<unknown>(
  'SET_BINDING_SELECTED_THING_CANDIDATE',
);
export const setBindingGatewayStatusTimeout = createAction<number>(
  'SET_BINDING_GATEWAY_STATUS_TIMEOUT',
);
export const setBindingOverrideExistingThing = createAction<boolean>(
  'SET_BINDING_OVERRIDE_EXISTING_THING',
);
export const resetBindingData = createAction('RESET_BINDING_DATA');
