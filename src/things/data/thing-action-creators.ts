/*
 * Defines the actions through which the things, their items and their configuration change in the
 * store, with the types of their payloads. Most commands come as a group: an Init action when the
 * command starts and others for its outcome. What the gateway reports arrives in actions of its
 * own, so a finished command is not yet a changed value. Reducers and epics meet at these
 * creators, and the type strings have to differ from one another.
 */
import type { ReplyBody } from '@hb/core/backend';
import { createAction, type EntryMap } from '@hb/core/store';
import type { ThingTypeInfo } from './configuration';
import type { ItemValueDelegator } from './item-value-delegator';
import type { Thing } from './thing';

/* Loading */

export const getThingsInit = createAction<unknown>('GET_THINGS_INIT');
export const getThingsAfter = createAction<EntryMap<Thing>>('GET_THINGS_AFTER');
export const getThingsError = createAction<string>('GET_THINGS_ERROR');
export const getThingsInterrupted = createAction('GET_THINGS_INTERRUPTED');
export const getCachedThingsInit = createAction('GET_CACHED_THINGS_INIT');
export const getCachedThingsFinished = createAction<EntryMap<Thing>>('GET_CACHED_THINGS_FINISHED');
export const loadThingTypeInfosInit = createAction<null>('LOAD_THING_TYPE_INFOS_INIT');
export const loadThingTypeInfosError = createAction<null>('LOAD_THING_TYPE_INFOS_ERROR');
/**
 * The payload can be null in place of a list, so whoever handles this action has to allow for
 * both.
 */
export const loadThingTypeInfos = createAction<readonly ThingTypeInfo[] | null>(
  'LOAD_THING_TYPE_INFOS',
);

/* What the gateway reports */

export const addThing = createAction<Thing>('ADD_THING');
/**
 * Carries a string instead of the whole Thing that addThing takes.
 */
export const deleteThing = createAction<string>('DELETE_THING');
export const clearRemovedThing = createAction('CLEAR_REMOVED_THING');
/**
 * The attribute is free text and the value unknown, so the compiler does not notice a misspelt
 * attribute or a value of the wrong kind.
 */
export interface AttributeChange {
  readonly thingUID: string;
  readonly attribute: string;
  readonly value?: unknown;
}
export const setThingAttribute = createAction<AttributeChange>('SET_THING_ATTRIBUTE');

/**
 * What the gateway tells about one item. In takeTarget and takeValue, a null or missing value
 * leaves the value and the open changes alone, and at most the date is taken over.
 */
export interface ItemChange {
  readonly itemUID: string;
  /** The value in the form that belongs to the item. */
  readonly value?: unknown;
  /**
   * Without a date the item keeps the one it has.
   */
  readonly lastUpdatedValueDate?: string;
}
/** The value that a change is heading for. */
export const setItemStateTargetValue = createAction<ItemChange>('SET_ITEM_STATE_TARGET_VALUE');
export const setItemStateValue = createAction<ItemChange>('SET_ITEM_STATE_VALUE');

/**
 * A parameter's new value as the app sends it. There is no id as in ItemCommand, so two changes of
 * one parameter differ by their value alone.
 */
export interface ConfigurationChange {
  readonly configurationParameterUID: string;
  readonly value: unknown;
}
/**
 * Holds the reported value and the target side by side, whereas a report on an item brings one
 * value and a flag that says which of the two it is.
 */
export interface ConfigurationReport extends ConfigurationChange {
  readonly targetValue: unknown;
}
export const setConfigurationParameter = createAction<ConfigurationReport>(
  'SET_CONFIGURATION_PARAMETER',
);

/* Commands. The store follows when the gateway reports the change. */

export interface ItemCommand {
  readonly itemUID: string;
  /**
   * Compared with later reports by its decimalNumber if it has one. A sent { decimalNumber: 21 }
   * thus matches a report of 21 that has further fields.
   */
  readonly value: unknown;
  /** A number that no other command of this run of the app has. */
  readonly id: number;
  /** Screens do not show this value, but go on to show the one before. */
  readonly isHidden?: boolean;
}
/**
 * This action and the three for the outcome carry the whole command, because its id is what finds
 * the change again among the open ones.
 */
export const updateItemStateValueInit = createAction<ItemCommand>('UPDATE_ITEM_STATE_VALUE_INIT');
export const updateItemStateValueFinished = createAction<ItemCommand>(
  'UPDATE_ITEM_STATE_VALUE_FINISHED',
);
/**
 * The id matters here, since two commands may send the same value. With open changes 1 to 20 and 2
 * to 22, taking back number 2 leaves number 1, and the target is 20 again.
 */
export const updateItemStateValueFailed = createAction<ItemCommand>(
  'UPDATE_ITEM_STATE_VALUE_FAILED',
);
/** The gateway's time to answer a command is over. */
export const updateItemStateValueLate = createAction<ItemCommand>('UPDATE_ITEM_STATE_VALUE_LATE');

/**
 * Also part of the payload when the change fails, so that the handler knows which name of which
 * thing was refused.
 */
export interface LabelChange {
  readonly thingUID: string;
  readonly label: string;
}
/** `isLost` tells a name that may never have arrived from one that the gateway does not want. */
export type RefusedLabel = LabelChange & { readonly isLost: boolean };
export const updateThingLabelInit = createAction<LabelChange>('UPDATE_THING_LABEL_INIT');
/**
 * The payload is the gateway's reply, not the LabelChange that started the command.
 */
export const updateThingLabelSuccess = createAction<ReplyBody>('UPDATE_THING_LABEL_SUCCESS');
export const updateThingLabelError = createAction<RefusedLabel>('UPDATE_THING_LABEL_ERROR');

interface DeletableChange {
  readonly thingUID: string;
  readonly deletable: boolean;
}
export const changeThingDeletableInit = createAction<DeletableChange>(
  'CHANGE_THING_DELETABLE_INIT',
);
export const changeThingDeletableSuccess = createAction<ReplyBody>(
  'CHANGE_THING_DELETABLE_SUCCESS',
);
/**
 * Has the same form as the payload of Init, so the thing concerned is known without a look at the
 * earlier action.
 */
export const changeThingDeletableError = createAction<DeletableChange>(
  'CHANGE_THING_DELETABLE_ERROR',
);

export const updateConfigurationParameterInit = createAction<ConfigurationChange>(
  'UPDATE_CONFIGURATION_PARAMETER_INIT',
);
export const updateConfigurationParameterFinished = createAction<ReplyBody>(
  'UPDATE_CONFIGURATION_PARAMETER_FINISHED',
);
/**
 * Names the parameter and a value, while the finished action has just the reply.
 */
export const updateConfigurationParameterFailed = createAction<ConfigurationChange>(
  'UPDATE_CONFIGURATION_PARAMETER_FAILED',
);

/* Links between the values of two things */

export const itemValueDelegatorGetAllError = createAction('ITEM_VALUE_DELEGATOR_GET_ALL_ERROR');

/**
 * Brings a whole list of links, while the actions below deal with one link at a time.
 */
export const itemValueDelegatorsGetAllFinished = createAction<readonly ItemValueDelegator[]>(
  'ITEM_VALUE_DELEGATORS_GET_ALL_FINISHED',
);
export const itemValueDelegatorAdded = createAction<ItemValueDelegator>(
  'ITEM_VALUE_DELEGATOR_ADDED',
);
/**
 * A string is enough to remove a link. The two actions for changes carry the complete link, even
 * if just its emitter or its recipients differ.
 */
export const itemValueDelegatorRemoved = createAction<string>('ITEM_VALUE_DELEGATOR_REMOVED');
export const itemValueDelegatorEmitterChanged = createAction<ItemValueDelegator>(
  'ITEM_VALUE_DELEGATOR_EMITTER_CHANGED',
);
export const itemValueDelegatorRecipientsChanged = createAction<ItemValueDelegator>(
  'ITEM_VALUE_DELEGATOR_RECIPIENTS_CHANGED',
);

/* The working data of the pairing wizard */

export const setThingRepository = createAction<unknown>('SET_THING_REPOSITORY');
/**
 * The value is unknown, so a reader of the variable has to check its form. Removing one takes the
 * key alone.
 */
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
