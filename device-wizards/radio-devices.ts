import type { ThingWizardAction } from '../src/pairing/data/thing-wizard-action';
import type { WizardDefinition, WizardStep } from '../src/pairing/data/wizard-document';
import {
  askGateway,
  button,
  close,
  message,
  next,
  onBack,
  onEvent,
  page,
  PICK,
  sideButton,
  text,
} from './steps';

// The wizards for devices that the gateway reaches by radio. They join and leave the home when
// somebody presses a button on them.

/** The ways in which devices get their power, each with the animation that shows it. */
const power = {
  BATTERIES: 'batteries',
  PLUG: 'plug-in',
  /** Connected by an electrician. */
  WIRED: 'wall-switch',
} as const;

export interface RadioDevice {
  readonly power: keyof typeof power;
  /** The name of the text that tells where the button is. */
  readonly press: string;
  /** Whether the user picks the device among those found, by the number on its label. */
  readonly isPicked?: boolean;
  /** Pages for settings, shown once the device has joined. */
  readonly postSteps?: readonly WizardStep[];
}

const RELEASE = 1;
const stopRelease = message('thing.thing-removal-cancel-request-v1', null);

/** A page that asks for a press of the device's button. */
function press(title: string, device: RadioDevice, pageId?: number) {
  const animation = device.power === 'WIRED' ? 'wall-switch' : 'press';
  return { ...page(title, animation, pageId), description: text(`PRESS.${device.press}`) };
}

/** The page on which a device leaves its former home. Before, it cannot join this one. */
function release(device: RadioDevice): WizardStep {
  const searchAtOnce: ThingWizardAction = { type: 'retry', params: { autoProceed: true } };
  return {
    ...press('RELEASE', device, RELEASE),
    proceeders: [
      onEvent('thing.thing-removal-finished-event-v1', searchAtOnce),
      // A failure means that the device belonged to no home, so it can join.
      onEvent('thing.thing-removal-failed-event-v1', searchAtOnce),
      onEvent('thing.thing-removal-cancelled-event-v1', { type: 'retry' }),
      onBack({ type: 'sendToGateway', params: { message: stopRelease } }),
    ],
  };
}

export function pairByRadio(device: RadioDevice): WizardDefinition {
  const start = askGateway(
    'thing.thing-removal-start-request-v1',
    { removeMode: 'NORMAL' },
    { onSuccess: { type: 'navigateTo', params: RELEASE }, onLeave: stopRelease },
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
      ? { ...page(`PICK_${device.press}`, 'search', PICK), autoApprove: false }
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
