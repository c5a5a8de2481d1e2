import type { ThingWizardAction } from '../src/pairing/data/thing-wizard-action';
import type { WizardDefinition, WizardStep } from '../src/pairing/data/wizard-document';
import { askGateway, button, close, next, onBack, onEvent, page, sideButton, text } from './steps';

// Devices that the gateway reaches by radio. They join and leave when somebody presses a button on them.

/** How a device gets its power. */
const power = {
  BATTERIES: 'batteries',
  PLUG: 'plug-in',
  /** By an electrician. */
  WIRED: 'wall-switch',
} as const;

export interface RadioDevice {
  readonly power: keyof typeof power;
  /** Name of the text that tells where the button is. */
  readonly press: string;
  /** There may be several at once, told apart by the number on their label. */
  readonly isPicked?: boolean;
  /** What is to be set once it has joined. */
  readonly postSteps?: readonly WizardStep[];
}

const RELEASE = 1;

/** Asks for a press of the button that the device has. */
function press(title: string, device: RadioDevice, pageId?: number) {
  const animation = device.power === 'WIRED' ? 'wall-switch' : 'press';
  return { ...page(title, animation, pageId), description: text(`PRESS.${device.press}`) };
}

/** A device that has belonged to another home has to leave that first. */
function release(device: RadioDevice): WizardStep {
  const searchAtOnce: ThingWizardAction = { type: 'retry', params: { autoProceed: true } };
  return {
    ...press('RELEASE', device, RELEASE),
    proceeders: [
      onEvent('thing.thing-removal-finished-event-v1', searchAtOnce),
      // It belonged nowhere, then. It can join all the same.
      onEvent('thing.thing-removal-failed-event-v1', searchAtOnce),
      onEvent('thing.thing-removal-cancelled-event-v1', { type: 'retry' }),
      onBack(askGateway('thing.thing-removal-cancel-request-v1', null)),
    ],
  };
}

export function pairByRadio(device: RadioDevice): WizardDefinition {
  const start = askGateway(
    'thing.thing-removal-start-request-v1',
    { removeMode: 'NORMAL' },
    { onSuccess: { type: 'navigateTo', params: RELEASE } },
  );
  return {
    preSteps: [
      {
        ...page(device.power, power[device.power]),
        proceeders: [next, sideButton('USED_BEFORE', start)],
      },
      release(device),
    ],
    waiter: device.isPicked
      ? { ...page(`PICK_${device.press}`, 'search'), autoApprove: false }
      : { ...press('PRESS', device), autoApprove: true },
    postSteps: device.postSteps,
  };
}

export function removeByRadio(device: RadioDevice): WizardDefinition {
  return {
    preSteps: [
      {
        ...page('REMOVE', 'remove'),
        parameters: { warning: true },
        proceeders: [button('REMOVE', close), sideButton('KEEP', { type: 'cancel' })],
      },
    ],
    waiter: { ...press('PRESS', device), forceUnbind: true },
  };
}
