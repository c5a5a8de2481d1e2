/** What a row says of a task. */
export interface TaskTexts {
  /** In place of the icon of all tasks of its type. */
  readonly iconId?: string;
  readonly title: string;
  readonly details: string;
  /** How many devices, phones or addresses it concerns. Absent where that is no question. */
  readonly count?: number;
}
