export type ModalType = 'information' | 'warning';

export interface ModalButton {
  /** Already translated. */
  readonly caption: string;
  readonly handler?: () => void;
}
