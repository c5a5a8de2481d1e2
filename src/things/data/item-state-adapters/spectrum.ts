/** Measured values that say more as a word. */
export enum SpectrumCategory {
  ILLUMINANCE = 'ILLUMINANCE',
  UV_INDEX = 'UV_INDEX',
}

/** By category and unit: each word with the highest value that it stands for, in rising order. */
const spectrumBounds: Readonly<
  Record<SpectrumCategory, Readonly<Record<string, Readonly<Record<string, number>>>>>
> = {
  ILLUMINANCE: {
    PERCENT: { DARK: 10, CLOUDY: 20, ARTIFICIAL_LIGHT: 80, DAY_LIGHT: 100 },
    LUX: { DARK: 10, CLOUDY: 100, ARTIFICIAL_LIGHT: 1000, DAY_LIGHT: 10000 },
  },
  UV_INDEX: { UVI: { LOW: 2, MEDIUM: 5, HIGH: 7, VERY_HIGH: 10, EXTREME: 11 } },
};

/** The word for a value, the last one for any that is too high. Null for an unsuitable unit. */
export function findSpectrumLabel(
  value: number,
  unit: string | undefined,
  category: SpectrumCategory,
): string | null {
  const bounds = Object.entries(spectrumBounds[category][unit ?? ''] ?? {});
  const match = bounds.find(([, bound]) => value <= bound) ?? bounds.at(-1);
  return match?.[0] ?? null;
}
