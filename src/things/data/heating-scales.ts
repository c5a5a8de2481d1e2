import { TemperatureUnit } from '@hb/base-ui/util';

/** What a heating can be set to, in its own unit. The precision is 0.5 for halves, else counts decimals. */
export const heatingScales = {
  [TemperatureUnit.CELSIUS]: { min: 4, max: 28, precision: 0.5 },
  [TemperatureUnit.FAHRENHEIT]: { min: 40, max: 82, precision: 0 },
};
