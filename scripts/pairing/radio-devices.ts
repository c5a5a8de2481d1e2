import type {
  WizardDefinition,
  WizardProceeder,
  WizardStep,
} from '../../src/pairing/data/wizard-document';
import {
  askGateway,
  button,
  mediaType,
  next,
  page,
  sideButton,
  type StepAnimation,
  text,
} from './steps';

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
const removal = (event: string) => mediaType(`thing.thing-removal-${event}-event-v1`);

/** One that has belonged to another home has to leave that first. */
const release: WizardStep = {
  ...page('RELEASE', 'press', RELEASE),
  proceeders: [
    {
      type: 'EVENT',
      action: {
        type: 'listenToBackNavigation',
        params: { action: askGateway('thing.thing-removal-cancel-request-v1', null) },
      },
    },
    // A device that belongs nowhere does not leave. It can join all the same.
    ...['finished', 'failed'].map((event): WizardProceeder => ({
      type: 'EVENT',
      action: {
        type: 'listenToSocket',
        params: {
          'content-type': removal(event),
          action: { type: 'retry', params: { autoProceed: true } },
        },
      },
    })),
    {
      type: 'EVENT',
      action: {
        type: 'listenToSocket',
        params: { 'content-type': removal('cancelled'), action: { type: 'retry' } },
      },
    },
  ],
};

function press({ power: kind, press }: RadioDevice) {
  const animation: StepAnimation = kind === 'WIRED' ? 'wall-switch' : 'press';
  return { ...page('PRESS', animation), description: text(`PRESS.${press}`) };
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
      release,
    ],
    waiter: device.isPicked
      ? { ...page(`PICK_${device.press}`, 'search'), autoApprove: false }
      : { ...press(device), autoApprove: true },
    postSteps: device.postSteps,
  };
}

export function removeByRadio(device: RadioDevice): WizardDefinition {
  return {
    preSteps: [
      {
        ...page('REMOVE', 'remove'),
        parameters: { warning: true },
        proceeders: [button('REMOVE', next.action), sideButton('KEEP', { type: 'cancel' })],
      },
    ],
    waiter: { ...press(device), forceUnbind: true },
  };
}
