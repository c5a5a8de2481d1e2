import { type Action, createAction } from './action';

/** Every slice returns to its initial value: the user has logged out. */
export const resetState = createAction('RESET_STATE');

/** What belongs to one customer's home is forgotten; login and start-up go on. */
export const resetHome = createAction('RESET_HOME');

/** Several actions that readers see as one change. */
export const changeAtOnce = createAction<readonly Action[]>('CHANGE_AT_ONCE');
