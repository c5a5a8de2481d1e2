/** The number at the start of a device's property, such as 10 of "10.7". */
export function readWholeNumber(property: string | undefined, fallback: number): number {
  const number = Number.parseInt(property ?? '', 10);
  return Number.isNaN(number) ? fallback : number;
}
