import type { UserDevice } from '@hb/core/store';

/** Ends the wizard with the phone. Settles after a failure, when the page can be used again. */
export type FinishWith = (registration: Promise<UserDevice>) => Promise<void>;
