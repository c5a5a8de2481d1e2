/*
 * The things of the home. `ThingService.thing(uid)` is the signal of one thing, `ThingViewConfigService`
 * tells how to show it, and `ItemStateChangeService` changes the value of an item.
 */
export {
  type CameraImage,
  CameraImageService,
  type CameraImageSummary,
} from './camera-image.service';
export type {
  Configuration,
  ConfigurationCommand,
  ConfigurationCommandType,
  ConfigurationParameter,
  ConfigurationParameterType,
  ThingTypeInfo,
  ThingTypeWizard,
} from './configuration';
export { findConfigurationCommand, findConfigurationParameter } from './configuration-of-thing';
export type { ControlMapping } from './control-mappings';
export { createFakeThing } from './fake-thing';
export {
  type DecimalValue,
  type ImageValue,
  type Item,
  ItemAccessMode,
  ItemCategory,
  type ItemState,
  ItemStateType,
  type PushValue,
} from './item';
export {
  type AnalyticsMeasurement,
  type DisplayParams,
  getItemLook,
  type ItemLook,
} from './item-look';
export { DecimalItemStateAdapterService } from './item-state-adapters/decimal-item-state-adapter.service';
export { findSpectrumLabel, SpectrumCategory } from './item-state-adapters/spectrum';
export { ItemStateChangeService } from './item-state-change.service';
export {
  findItemsForItemValueDelegation,
  findItemUIDsLinkedByItemValueDelegators,
  repeatChanges,
} from './item-value-delegation';
export { ItemValueDelegatorActions } from './item-value-delegator.actions';
export type { ItemValueDelegator } from './item-value-delegator';
export { getFreshTemperatures } from './fresh-temperatures';
export { heatingScales } from './heating-scales';
export * from './items-of-thing';
export { provideThingsData } from './provide-things-data';
export { LiveCameraService } from './live-camera.service';
export { RefreshImageStreamService } from './refresh-image-stream.service';
export {
  type Thing,
  ThingCategory,
  ThingPropertyName,
  type ThingStatus,
  ThingStatusDetailInfo,
  ThingStatusValue,
} from './thing';
export {
  addBindingVariable,
  addThing,
  deleteThing,
  clearBindingVariables,
  clearRemovedThing,
  resetBindingData,
  setBindingChosenThingTypeUid,
  setBindingGatewayStatusTimeout,
  setBindingOverrideExistingThing,
  setBindingPairedThingUid,
  setBindingSelectedThingCandidate,
  setThingRepository,
} from './thing-action-creators';
export { ThingActions } from './thing.actions';
export { getThingCategoryLook } from './thing-category-look';
export type { ThingCoin } from './thing-coin';
export { type ThingMetaInfo, ThingMetaInfoService } from './thing-meta-info.service';
export * from './thing-properties';
export { getInfoModal, type ThingInfoModal, ThingUIStatus } from './thing-ui-status';
export { itemUIDtoThingUID, thingDefinitionUIDToThingTypeUID } from './thing-uids';
export { type ThingFirmware, ThingFirmwareUpdateService } from './thing-firmware-update.service';
export { ThingViewConfigService } from './thing-view-config.service';
export { ThingService } from './thing.service';
export { selectThings, type ThingsState } from './things.reducer';
export { resolveWebAddress } from './web-address';
