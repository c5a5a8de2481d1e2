import { Key, KeyPush } from './key-grid';

export enum KeypadItemState {
  ACTIVE = 'hbc-keypad__item--active',
  INACTIVE = 'hbc-keypad__item--inactive',
  DISABLED = 'hbc-keypad__item--disabled',
  /** The key is missing; its place stays free. */
  EMPTY = 'hbc-keypad__item--empty',
}

export class KeypadItem extends Key<KeypadItemState> {
  constructor(
    state: KeypadItemState,
    /** Not shown, for keys show their numbers. Screens may use it. */
    readonly caption: string,
    row: number,
    column: number,
  ) {
    super(state, row, column);
  }
}

export type KeypadPushEvent = KeyPush<KeypadItem>;
