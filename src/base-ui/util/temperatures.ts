/** The names that item values carry as their unit. */
export enum TemperatureUnit {
  CELSIUS = 'CELSIUS',
  FAHRENHEIT = 'FAHRENHEIT',
}

/** Converts between the two units. A value of any other unit, or of none, stays as it is. */
export function getTemperatureValueInUnit(
  value: number,
  fromUnit: string | null | undefined,
  toUnit: string | null | undefined,
): number {
  if (fromUnit === TemperatureUnit.FAHRENHEIT && toUnit === TemperatureUnit.CELSIUS) {
    return getCelsiusFromFahrenheit(value);
  }
  if (fromUnit === TemperatureUnit.CELSIUS && toUnit === TemperatureUnit.FAHRENHEIT) {
    return getFahrenheitFromCelsius(value);
  }
  return value;
}

export function getCelsiusFromFahrenheit(fahrenheit: number): number {
  return ((fahrenheit - 32) * 5) / 9;
}

export function getFahrenheitFromCelsius(celsius: number): number {
  return (celsius * 9) / 5 + 32;
}
