import type { ThingWizardAction } from './thing-wizard-action';
import { type WizardStep, WizardType } from './wizard-document';
import { calculateMaxSteps } from './wizard-progress';

const step = (pageId: number, ...actions: ThingWizardAction[]): WizardStep => ({
  pageId,
  proceeders: actions.map((action) => ({ type: 'INTERACTION', text: '', action })),
});
const go = (pageId: number): ThingWizardAction => ({ type: 'navigateTo', params: pageId });
const request: ThingWizardAction = {
  type: 'sendToGateway',
  params: {
    message: { header: { contentType: '' } },
    onSuccess: go(2),
    onError: { errorTypes: { timeout: go(3) }, default: go(2) },
  },
};
const sideButton = (pageId: number): WizardStep => ({
  pageId,
  proceeders: [
    { type: 'INTERACTION', text: '', action: { type: 'close' } },
    { type: 'INTERACTION', text: '', parameters: { unimportant: true }, action: go(1) },
  ],
});
const steps = [step(0), step(1), step(2)];

it.each([
  [7, { preSteps: steps.slice(1), waiter: step(0), postSteps: steps }, WizardType.BINDING],
  [3, { postSteps: steps }, WizardType.CUSTOM],
  [3, { postSteps: [step(0, go(2), go(3)), ...steps] }, WizardType.CUSTOM],
  [3, { postSteps: [step(0, request), ...steps] }, WizardType.CUSTOM],
  [2, { postSteps: [step(0, go(1), go(2)), step(1)] }, WizardType.CUSTOM],
  [3, { preSteps: [sideButton(0), step(1)], waiter: step(0) }, WizardType.BINDING],
])('shows %i pages on the way', (count, wizard, wizardType) => {
  expect(calculateMaxSteps(wizard, wizardType)).toBe(count);
});
