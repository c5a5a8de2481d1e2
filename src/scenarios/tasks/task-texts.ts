/** What a row says of a task. */
export interface TaskTexts {
  /** Takes the place of the icon that tasks of its type have. */
  readonly iconId?: string;
  readonly title: string;
  readonly details: string;
  /** How many devices, phones or addresses the task concerns. Absent for times and the like. */
  readonly count?: number;
}
