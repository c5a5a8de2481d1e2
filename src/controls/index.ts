export { ButtonComponent } from './button/button.component';
export { ButtonHarness } from './button/button.harness';
export type { ModalButton, ModalType } from './message-modal/modal-button';
