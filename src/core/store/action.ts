import {
  createAction as createToolkitAction,
  type PayloadAction,
  type PayloadActionCreator,
} from '@reduxjs/toolkit';

export type Action<P = unknown> = PayloadAction<P>;

/** The creator of one type of action. Called without a payload, it gives an empty record as one. */
export function createAction<P = void>(type: string): PayloadActionCreator<P> {
  return createToolkitAction(type, (payload: unknown = {}) => ({
    payload,
  })) as unknown as PayloadActionCreator<P>;
}
