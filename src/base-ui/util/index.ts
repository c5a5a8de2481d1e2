export * as ArrayUtils from './arrays';
export * as BooleanUtils from './booleans';
export * as ColorUtils from './colors';
export * as DateUtils from './dates';
export { deepPropertyUpdate, isUnsafeKey } from './deep-property-update';
export { findText } from './find-text';
export { ForNumberPipe } from './for-number.pipe';
export { LocalizedTimeLongPipe } from './localized-time-long.pipe';
export { Logger, LogLevel } from './logger';
export * as NumberUtils from './numbers';
export { filterDefined, filterDefinedStructure, flattenToItems, sortByKey } from './operators';
export { comesTrue, handleError, withTimeout } from './promises';
export * as Read from './read';
export { SafeHtmlPipe } from './safe-html.pipe';
export { SECOND_TAP_MS, SecondTapService } from './second-tap';
export * as StringUtils from './strings';
export * as TemperatureUtils from './temperatures';
export { TemperatureUnit } from './temperatures';
export { translateIfKey, TranslateIfKeyPipe } from './translate-if-key';
export * as TypeUtils from './types';
export {
  isEqual,
  NO_VALUE_PLACEHOLDER,
  reuseEqualEntries,
  TIME_UNIT_HOURS,
  valueOrDefault,
  valuesOf,
} from './values';
