export type {
  Configuration,
  ConfigurationParameter,
  Item,
  ItemState,
  ItemValueDelegator,
  Thing,
  ThingStatus,
  ThingTypeInfo,
} from './thing';
export { type BindingState, selectThings, thingsReducer, type ThingsState } from './things.reducer';
