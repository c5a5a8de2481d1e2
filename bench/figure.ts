import type { Browser } from 'playwright';

/** One line of the result. A value that reaches its limit fails the run. */
export interface Figure {
  readonly name: string;
  readonly value: number;
  readonly unit: string;
  readonly limit?: number;
}

/** Measures with a real browser, in which the bench page stands at the address. */
export type Measurement = (browser: Browser, address: string) => Promise<readonly Figure[]>;

export function median(values: readonly number[]): number {
  return [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)];
}
