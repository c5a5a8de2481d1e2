export interface DetailedOption {
  /** The id of a symbol in the icon sheet. */
  readonly iconId?: string;
  readonly iconPath?: string;
  /** The icon gets the class of this name with "-icon" at its end. */
  readonly iconColor?: string;
  readonly title: string;
  readonly description: string;
  /** Runs after the dialog has closed. */
  readonly callback?: () => void;
}
