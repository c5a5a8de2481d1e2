export { GenericComponentService } from './generic-component.service';
export { OpenModals } from './open-modals';
export { type Bindings, setInputs } from './set-inputs';
export { SubscriptionHolder } from './subscription-holder';
export { VIEW } from './view-token';
