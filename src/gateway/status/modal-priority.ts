/** The dialogs about the gateway lie above all others, and in this order above each other. */
export enum ModalPriority {
  /** The status card, which covers the app. */
  LOW = 1,
  /** The offer of an update. */
  MEDIUM = 2,
  /** The notice that an update is done. */
  HIGH = 3,
}
