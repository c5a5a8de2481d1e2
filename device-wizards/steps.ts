import {
  type ErrorActions,
  type GatewayRequest,
  noAnswer,
  type ThingWizardAction,
} from '../src/pairing/data/thing-wizard-action';
import type { WizardProceeder, WizardStep } from '../src/pairing/data/wizard-document';
import type { stepAnimations } from '../drawings/step-animations';

// The parts of which the pages of all wizards are made. `text` makes the key of a text from its
// name.
export const text = (name: string) => `EXT.THING_BINDING.${name}`;

const mediaType = (message: string) => `application/vnd.hearthbloom.${message}+json`;
export const resource = (path: string) => `/storage-service/api/v1/resources/${path}`;

export type StepAnimation = keyof typeof stepAnimations;

export function page(name: string, animation: StepAnimation, pageId = 0) {
  return {
    pageId,
    title: text(`PAGE.${name}.TITLE`),
    description: text(`PAGE.${name}.TEXT`),
    animationURL: resource(`animations/ext/${animation}.json`),
    visualizationId: animation,
    animationLoop: true,
  } satisfies WizardStep;
}

export function button(name: string, action: ThingWizardAction): WizardProceeder {
  return { type: 'INTERACTION', text: text(`BUTTON.${name}`), action };
}

/** A smaller button, for a choice that few people make. */
export function sideButton(name: string, action: ThingWizardAction): WizardProceeder {
  const parameters = { unimportant: true };
  return { type: 'INTERACTION', text: text(`BUTTON.${name}`), parameters, action };
}

/** Makes a page act when an event of the gateway comes. */
export function onEvent(event: string, action: ThingWizardAction): WizardProceeder {
  const params = { 'content-type': mediaType(event), action };
  return { type: 'EVENT', action: { type: 'listenToSocket', params } };
}

export function onBack(action: ThingWizardAction): WizardProceeder {
  return { type: 'EVENT', action: { type: 'listenToBackNavigation', params: { action } } };
}

/** For the page where the user picks a device. With the id 0, it would have no way back. */
export const PICK = 1;

/** Ends this phase of the wizard. After the first phase, the search or the removal begins. */
export const close: ThingWizardAction = { type: 'close' };
export const next = button('NEXT', close);

export function popup(name: string): ThingWizardAction {
  return {
    type: 'popup',
    params: { title: text(`POPUP.${name}.TITLE`), text: text(`POPUP.${name}.TEXT`) },
  };
}

/** What follows a request that has failed. That nobody has answered yet is another matter. */
export function onFailure(
  action: ThingWizardAction,
  errorTypes: ErrorActions['errorTypes'] = {},
): ErrorActions {
  return { errorTypes: { timeout: noAnswer, ...errorTypes }, default: action };
}

export function message(name: string, body: unknown): GatewayRequest['message'] {
  return { header: { contentType: mediaType(name) }, body };
}

/** A request to the gateway, by the name of its message. */
export function askGateway(
  name: string,
  body: unknown,
  followUps: Omit<GatewayRequest, 'message'> = {},
): ThingWizardAction {
  return { type: 'sendToGateway', params: { message: message(name, body), ...followUps } };
}
