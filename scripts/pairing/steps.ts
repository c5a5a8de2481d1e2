import type { ThingWizardAction } from '../../src/pairing/data/thing-wizard-action';
import type { WizardProceeder, WizardStep } from '../../src/pairing/data/wizard-document';
import type { stepAnimations } from './step-animations';

// Pages, buttons and animations that the wizards share.

const TEXTS = 'EXT.THING_BINDING';
export const text = (name: string) => `${TEXTS}.${name}`;

export const resource = (path: string) => `/storage-service/api/v1/resources/${path}`;

/** What a page says and shows. Texts and animation go by their names. */
export function page(name: string, animation: keyof typeof stepAnimations, pageId = 0) {
  return {
    pageId,
    title: text(`PAGE.${name}.TITLE`),
    description: text(`PAGE.${name}.TEXT`),
    animationURL: resource(`animations/ext/${animation}.json`),
    visualizationId: animation,
    animationLoop: true,
  } satisfies WizardStep;
}

export function button(
  name: string,
  action: ThingWizardAction,
  unimportant = false,
): WizardProceeder {
  return {
    type: 'INTERACTION',
    text: text(`BUTTON.${name}`),
    ...(unimportant && { parameters: { unimportant } }),
    action,
  };
}

/** Ends the phase, and so starts the search or the removal after the first one. */
export const next = button('NEXT', { type: 'close' });
