/*
 * Describes, as plain data, how network devices join and leave the home: by cable with optional
 * Wi-Fi, or through an account at the maker, with one removal wizard for all of them. Control
 * passes through nested actions, where the `onSuccess` of one holds the next, so the inner actions
 * must be declared before the outer ones that embed them. What one step learns reaches a later one
 * through placeholders such as `${WIFI_PASSWORD}`, which stay literal here and carry the name of
 * an input or a saved variable.
 */
import type { ThingWizardAction } from '../src/pairing/data/thing-wizard-action';
import type { WizardDefinition } from '../src/pairing/data/wizard-document';
import {
  askGateway,
  button,
  close,
  next,
  onFailure,
  page,
  PICK,
  popup,
  sideButton,
  text,
} from './steps';

// The wizards for devices that are reached through the network.

const WIFI = 1;
/**
 * Page ids are the targets of `navigateTo`, so they must differ among the `postSteps`, where
 * CONNECTION keeps the default 0.
 */
const PASSWORD = 2;
const UNPLUG = 3;

/** Sends the whole record of the network, for a placeholder cannot name one of its fields. */
const joinWifi = askGateway(
  'dlink.wifi-set-request-v1',
  { thingUID: '${ENV:THING_UID}', wifi: '${WIFI}', password: '${WIFI_PASSWORD}' },
  {
    onSuccess: { type: 'navigateTo', params: UNPLUG },
    onError: onFailure(popup('NO_WIFI'), { WRONG_PASSWORD: popup('WRONG_PASSWORD') }),
  },
);

/** A new camera is found by cable. After that, it can change to Wi-Fi. */
export const pairCamera: WizardDefinition = {
  preSteps: [{ ...page('CABLE', 'cable'), proceeders: [next] }],
  waiter: { ...page('PICK_CAMERA', 'search', PICK), autoApprove: false },
  postSteps: [
    {
      ...page('CONNECTION', 'wifi'),
      inputs: [
        {
          type: 'ENUM_LIST',
          inputId: 'CONNECTION',
          params: {
            continueOnSelect: true,
            entries: [
              {
                id: 'WIFI',
                label: text('CONNECTION.WIFI'),
                iconId: 'wifi-3',
                action: { type: 'navigateTo', params: WIFI },
              },
              { id: 'CABLE', label: text('CONNECTION.CABLE'), iconId: 'cable', action: close },
            ],
          },
        },
      ],
    },
    {
      ...page('WIFI', 'wifi', WIFI),
      inputs: [
        {
          type: 'WIFI_LIST',
          inputId: 'WIFI',
          params: { onItemChosenAction: { type: 'navigateTo', params: PASSWORD } },
        },
      ],
      proceeders: [sideButton('KEEP_CABLE', close)],
    },
    {
      ...page('WIFI_PASSWORD', 'wifi', PASSWORD),
      inputs: [
        {
          type: 'TEXT',
          inputId: 'WIFI_PASSWORD',
          params: {
            type: 'password',
            maxLength: 63,
            placeholder: text('INPUT.WIFI_PASSWORD'),
            validationLengthErrorMessage: text('INPUT.WIFI_PASSWORD_TOO_LONG'),
          },
        },
      ],
      proceeders: [button('CONNECT', joinWifi)],
    },
    { ...page('UNPLUG', 'unplug', UNPLUG), proceeders: [next] },
  ],
};

export const pairThroughAccount: WizardDefinition = {
  preSteps: [{ ...page('MAKERS_CAMERA', 'wifi'), proceeders: [next] }],
  waiter: { ...page('SEARCH', 'search'), autoApprove: true },
};

/**
 * Single quotes keep `${ENV:GATEWAY_UUID}` as a literal placeholder. The template in
 * `takeOverLogin` inserts this path at once, while its escaped `\${MAKER_LOGIN}` stays a
 * placeholder too.
 */
const LOGINS = '/oauth-service/api/v1/gateways/${ENV:GATEWAY_UUID}/logins';

/**
 * Serves both failures in `takeOverLogin`: the login is not DONE, or the gateway does not accept
 * it. A timeout still leads to `noAnswer`, through `onFailure`.
 */
const notLoggedIn: ThingWizardAction = {
  type: 'createStatusStep',
  params: {
    status: false,
    title: text('POPUP.NOT_LOGGED_IN.TITLE'),
    description: text('POPUP.NOT_LOGGED_IN.TEXT'),
  },
};

/** Lets the gateway use the login, once the user has logged in at the maker's. */
const takeOverLogin: ThingWizardAction = {
  type: 'sendToBackend',
  params: {
    method: 'GET',
    url: `${LOGINS}/\${MAKER_LOGIN}`,
    withAuthorization: true,
    successOn: { state: 'DONE' },
    onSuccess: askGateway(
      'oauth.oauth-configuration-add-request-v1',
      { login: '${MAKER_LOGIN}' },
      { onSuccess: close, onError: onFailure(notLoggedIn) },
    ),
    onError: onFailure(notLoggedIn),
  },
};

/**
 * Creates a login and saves its id as MAKER_LOGIN before the browser opens, since both the address
 * opened and `takeOverLogin` contain it. The state has to be OPEN here but DONE once the browser
 * has closed, so a login that is still OPEN by then ends at `notLoggedIn`.
 */
const logIn: ThingWizardAction = {
  type: 'sendToBackend',
  params: {
    method: 'POST',
    url: LOGINS,
    body: { maker: 'netatmo' },
    withAuthorization: true,
    saveVariables: { id: 'MAKER_LOGIN' },
    successOn: { state: 'OPEN' },
    onSuccess: {
      type: 'openInBrowser',
      params: {
        url: '${ENV:BACKEND_BASE}/netatmo/login?login=${MAKER_LOGIN}',
        closeOn: { event: 'loadedURL', params: { url: '${ENV:BACKEND_BASE}/netatmo/done' } },
        onClose: takeOverLogin,
      },
    },
  },
};

/**
 * The page has no `next`: the search starts when the chain behind LOG_IN arrives at the `close` in
 * `takeOverLogin`.
 */
export const pairAccount: WizardDefinition = {
  preSteps: [{ ...page('MAKER_LOGIN', 'login'), proceeders: [button('LOG_IN', logIn)] }],
  waiter: { ...page('ACCOUNT', 'search'), autoApprove: true },
};

/**
 * REMOVE uses `close`, which leads on to the waiter, whereas KEEP uses `cancel`, so that no
 * removal begins.
 */
export const removeFromNetwork: WizardDefinition = {
  preSteps: [
    {
      ...page('REMOVE_ONLINE', 'remove'),
      parameters: { warning: true },
      proceeders: [button('REMOVE', close), sideButton('KEEP', { type: 'cancel' })],
    },
  ],
  waiter: { ...page('REMOVING', 'remove'), forceUnbind: true },
};
