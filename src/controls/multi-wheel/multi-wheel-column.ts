import { linkedSignal, Signal, WritableSignal } from '@angular/core';

/** The options of one column, and the chosen one. Screens keep this object to read the choice. */
export class MultiWheelColumn {
  /** The chosen option. An empty text until one is chosen. */
  readonly selection: Signal<string>;
  private readonly choice: WritableSignal<string>;

  /** Each new value of `preset` becomes the selection; it must be one of the options. */
  constructor(
    readonly options: readonly string[],
    preset: () => string = () => '',
    /** The column's name for screen readers. Left out, they read the label of the field. */
    readonly label = '',
    /** The option at which the wheel opens while none is chosen. */
    readonly start: () => string = () => options[0],
  ) {
    this.choice = linkedSignal(preset);
    this.selection = this.choice.asReadonly();
  }

  /** Chooses an option. A text that is not among the options is ignored. */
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
