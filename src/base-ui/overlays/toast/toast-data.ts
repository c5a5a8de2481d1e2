/** The look of a toast. */
export enum ToastStyle {
  BRIGHT = 'hbc-toast--bright-theme',
  DARK = 'hbc-toast--dark-theme',
  ERROR = 'hbc-toast--error-theme',
}

/** What a toast shows. Its texts are translated already. */
export interface ToastData {
  /** The id of an icon; for the default toast the address of a picture. */
  readonly icon?: string;
  readonly title?: string;
  readonly text?: string;
  readonly styleClass?: ToastStyle;
  /** The icon that closes an interactive toast without its callback, and what it is called. */
  readonly interactiveIcon?: string;
  readonly interactiveLabel?: string;
  /** Runs when an interactive toast is tapped. */
  readonly callback?: () => void;
}

export interface ToastParameters {
  readonly toast: ToastData;
  /** How long the toast stays, in milliseconds. Left out, it stays until it is tapped or hidden. */
  readonly lifeTime?: number;
}
