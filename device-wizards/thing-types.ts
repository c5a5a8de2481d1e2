/*
 * Builds the catalogue of device types, each with one wizard to add it and one to remove it. All
 * of it is evaluated once, when the module loads, and write-wizards.ts turns the result into JSON,
 * so it must stay plain data without functions. Radio devices pass a short record through
 * `radioType`, which derives both wizards from it, while cameras and the account take finished
 * wizards from cameras.ts. Pages for settings, such as the tone of a siren, travel in that record
 * as `postSteps`.
 */
import type { ThingWizardAction } from '../src/pairing/data/thing-wizard-action';
import type {
  RepositoryCategory,
  RepositoryThingType,
  WizardDefinition,
  WizardStep,
} from '../src/pairing/data/wizard-document';
import { pairAccount, pairCamera, pairThroughAccount, removeFromNetwork } from './cameras';
import { pairByRadio, type RadioDevice, removeByRadio } from './radio-devices';
import {
  askGateway,
  button,
  close,
  onFailure,
  page,
  popup,
  resource,
  sideButton,
  text,
} from './steps';

// The devices that can be added to the home, in the order in which the app offers them. With their
// wizards, they become the document that the app loads.

function thingType(
  uid: string,
  bindingWizard: WizardDefinition,
  unbindingWizard: WizardDefinition,
): RepositoryThingType {
  // Keeps the last two parts of the uid, so a prefix drops out: `qzm:marvik:keypad` gives
  // `marvik-keypad`, and `netatmo:account`, which has no prefix, gives `netatmo-account`. The
  // image is `marvik-keypad.svg` and the text key ends in `TYPE.MARVIK-KEYPAD`. The keys in
  // drawings/device-pictures.ts follow the same pattern.
  const name = uid.split(':').slice(-2).join('-');
  return {
    uid,
    name: text(`TYPE.${name.toUpperCase()}`),
    imageURL: resource(`img/things/${name}.svg`),
    bindingWizard,
    unbindingWizard,
  };
}

/**
 * One record feeds both wizards, so pairing and removal ask for a press of the same button.
 * `isPicked` and `postSteps` affect pairing alone.
 */
const radioType = (uid: string, device: RadioDevice) =>
  thingType(`qzm:${uid}`, pairByRadio(device), removeByRadio(device));

const category = (name: string, iconId: string, ...thingTypes: RepositoryThingType[]) =>
  ({
    name: text(`CATEGORY.${name}`),
    iconURL: resource(`img/icons/${iconId}.svg`),
    thingTypes,
  }) satisfies RepositoryCategory;

/** Lets the user choose the tone of a siren, which is one of its settings. */
const chooseTone: WizardStep = {
  ...page('TONE', 'alarm'),
  inputs: [
    {
      type: 'ENUM_LIST',
      inputId: 'TONE',
      params: {
        entries: ['WAIL', 'INTERVAL', 'GONG'].map((tone, index) => ({
          id: tone,
          label: `THING_TYPES.SIREN_TONE.${tone}`,
          iconId: 'alarm-tone',
          action: askGateway(
            'thing.configuration-parameter-change-request-v1',
            {
              configurationParameterUID: 'thing-config:choice:${ENV:THING_UID}:tone',
              value: `${index + 1}`,
            },
            { onSuccess: close },
          ),
        })),
      },
    },
  ],
  proceeders: [button('NEXT', { type: 'inputValueAction', params: { inputId: 'TONE' } })],
};

/**
 * Used both as the key that is saved and inside the placeholder that is sent, so the two cannot
 * drift apart. In `linkRadiators`, `\${${RADIATORS}}` becomes
 * `${ITEM_VALUE_DELEGATOR_RECIPIENTS}`.
 */
const RADIATORS = 'ITEM_VALUE_DELEGATOR_RECIPIENTS';

/** Links the ticked radiators. Each button of the page does so before it leads on. */
const linkRadiators = (onSuccess: ThingWizardAction) =>
  askGateway(
    'delegator.delegator-add-request-v1',
    { emitter: '${ITEM_VALUE_DELEGATOR_EMITTER}', recipients: `\${${RADIATORS}}` },
    { onSuccess, onError: onFailure(popup('NOT_LINKED')) },
  );

/**
 * Both buttons send the link request first and act only on its success: DONE closes the phase,
 * ADD_RADIATOR goes on to add another device. The page load saves an empty list, so the
 * placeholder for the recipients has a value even if the user ticks nothing.
 */
const takeRadiatorsAlong: WizardStep = {
  ...page('RADIATORS', 'heating'),
  inputs: [{ type: 'ITEM_VALUE_DELEGATOR_RECEIVER_LIST' }],
  proceeders: [
    button('DONE', linkRadiators(close)),
    sideButton('ADD_RADIATOR', linkRadiators({ type: 'addNewThing' })),
    {
      type: 'EVENT',
      action: {
        type: 'listenToPageLoad',
        // Begins with no radiators, for the list saves its choice only when the user changes it.
        params: { action: { type: 'saveVariable', params: { key: RADIATORS, value: [] } } },
      },
    },
  ],
};

/**
 * `press` is part of text keys, not a text itself: SMOKE leads to `PRESS.SMOKE` and, because
 * `isPicked` is set, also to the page `PICK_SMOKE`. A new type needs a uid whose last two parts
 * are still unused, as its name and image depend on them alone.
 */
export const categories: readonly RepositoryCategory[] = [
  category(
    'SOCKETS',
    'thing_power-outlet',
    radioType('marvik:socketswitch-v2', { power: 'PLUG', press: 'PLUG' }),
    radioType('marvik:socketswitch', { power: 'PLUG', press: 'PLUG' }),
  ),
  category(
    'SWITCHES',
    'thing_light-bulb',
    radioType('marvik:fmswitch', { power: 'WIRED', press: 'WALL_SWITCH' }),
    radioType('marvik:fmdimmer', { power: 'WIRED', press: 'WALL_SWITCH' }),
    radioType('marvik:keypad', { power: 'BATTERIES', press: 'KEYS' }),
    radioType('marvik:minikeypad', { power: 'BATTERIES', press: 'KEYS' }),
  ),
  category(
    'BLINDS',
    'flush-mount-shutter',
    radioType('marvik:fmshutter', { power: 'WIRED', press: 'SHUTTER' }),
  ),
  category(
    'HEATING',
    'thing_radiator-control',
    radioType('danfoss:thermostat', { power: 'BATTERIES', press: 'RADIATOR', isPicked: true }),
    radioType('danfoss:roomthermostat', {
      power: 'BATTERIES',
      press: 'ROOM_THERMOSTAT',
      postSteps: [takeRadiatorsAlong],
    }),
  ),
  category(
    'SAFETY',
    'thing_smoke-detector',
    radioType('marvik:smokesensor', { power: 'BATTERIES', press: 'SMOKE', isPicked: true }),
    radioType('marvik:shuttercontact', { power: 'BATTERIES', press: 'CONTACT' }),
    radioType('marvik:motionsensor', { power: 'BATTERIES', press: 'BACK' }),
    radioType('marvik:alarmsiren', { power: 'BATTERIES', press: 'SIREN', postSteps: [chooseTone] }),
  ),
  category(
    'CLIMATE',
    'thing_humidity-detector',
    radioType('marvik:floodsensor', { power: 'BATTERIES', press: 'TOP' }),
    radioType('fibaro:floodsensor', { power: 'BATTERIES', press: 'INSIDE' }),
    radioType('marvik:humiditysensor', { power: 'BATTERIES', press: 'BACK' }),
    radioType('aeotec:multisensor6', { power: 'BATTERIES', press: 'BACK' }),
  ),
  category(
    'CAMERAS',
    'thing_camera',
    thingType('dlink:dcs2132lb', pairCamera, removeFromNetwork),
    thingType('dlink:dcs2330l', pairCamera, removeFromNetwork),
    thingType('netatmo:presence', pairThroughAccount, removeFromNetwork),
  ),
  // The app does not offer bridges by themselves: they are added before a device that needs one.
  category(
    'BRIDGES',
    'cloud-service',
    thingType('netatmo:account', pairAccount, removeFromNetwork),
  ),
];
