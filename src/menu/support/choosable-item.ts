/** One row of a page on which users pick one. */
export interface ChoosableItem {
  readonly label: string;
  readonly subLabel?: string;
  readonly selected?: boolean;
  readonly iconId?: string;
}

/** Both texts on one line. */
export function joinLabels({ label, subLabel }: ChoosableItem): string {
  return subLabel ? `${label} (${subLabel})` : label;
}
