import { linkedSignal, Signal, WritableSignal } from '@angular/core';

/** The options of one column, and the chosen one. Screens keep it and read the choice from it. */
export class MultiWheelColumn {
  /** An empty text until one is chosen. */
  readonly selection: Signal<string>;
  private readonly choice: WritableSignal<string>;

  /** Each new value of `preset` becomes the selection; it must be one of the options. */
  constructor(
    readonly options: readonly string[],
    preset: () => string = () => '',
    /** What is chosen here, for those who hear only one column; else they hear the field's label. */
    readonly label = '',
    /** Where the wheel stands when it opens without a choice. */
    readonly start: () => string = () => options[0],
  ) {
    this.choice = linkedSignal(preset);
    this.selection = this.choice.asReadonly();
  }

  /** Anything that is not among the options is ignored. */
  select(option: string): void {
    if (this.options.includes(option)) this.choice.set(option);
  }
}

/** The choices side by side, followed by their unit. Empty until every column has one. */
export function joinSelections(
  columns: readonly MultiWheelColumn[],
  separator: string,
  unit: string,
): string {
  const selections = columns.map((column) => column.selection());
  if (!selections.length || selections.includes('')) return '';
  return selections.join(separator) + (unit && ` ${unit}`);
}
