export type ModalType = 'information' | 'warning';

export interface ModalButton {
  /** The translated text of the button. */
  readonly caption: string;
  readonly handler?: () => void;
}
