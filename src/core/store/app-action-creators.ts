/*
 * Builds the typed actions of the app slice, which `AppActions` and others dispatch to the store.
 * The type argument fixes the payload at compile time only; nothing checks it at run time.
 * Creators without one are called with no argument and carry an empty record, while those typed
 * null must be given null and carry it. `AppActions.dispatchAction` sends actions by their type
 * string, so a changed string must also be changed wherever it is passed there.
 */
import { createAction } from './action';
import type { GatewayLocation } from './app-constants';
import type { GatewayReport, User, UserDevice, UserGateway } from './app-state';
import type { StartupStatus, WebsocketStatus } from './statuses';

/**
 * The null stays null in the action, because the default in `createAction` replaces only
 * undefined. Code that reads fields of the payload must not expect a record here.
 */
export const resetLoginState = createAction<null>('RESET_LOGIN_STATE');

export const authenticateUserInit = createAction('AUTHENTICATE_USER_INIT');
/**
 * `saveForeignAccessCode` sends this or the error directly from the login result, without the init
 * action before it.
 */
export const authenticateUserFinished = createAction('AUTHENTICATE_USER_FINISHED');
export const authenticateUserError = createAction('AUTHENTICATE_USER_ERROR');
/** The user closed the login. Nothing changes, so that no other login opens. */
export const authenticateUserCancel = createAction('AUTHENTICATE_USER_CANCEL');

export const getUserInfoInit = createAction('GET_USER_INFO_INIT');
export const getUserInfoFinished = createAction<User>('GET_USER_INFO_FINISHED');
export const getUserInfoError = createAction('GET_USER_INFO_ERROR');

export const validateUserCacheInit = createAction<null>('VALIDATE_USER_CACHE_INIT');
export const validateUserCacheFinished = createAction('VALIDATE_USER_CACHE_FINISHED');

/**
 * `setGateway` sends this with the first of the user's gateways. Only `uuid` is required, so the
 * other fields may be absent.
 */
export const selectGateway = createAction<UserGateway>('SELECT_GATEWAY');
/**
 * Sent when a user is present but has no gateways. Without a user, `setGateway` sends neither
 * action.
 */
export const selectGatewayNoGatewayAttached = createAction<null>(
  'SELECT_GATEWAY_NO_GATEWAY_ATTACHED',
);
export const setupSelectedGatewayInit = createAction<null>('SETUP_SELECTED_GATEWAY_INIT');
export const setupSelectedGatewayFinished = createAction<UserGateway>(
  'SETUP_SELECTED_GATEWAY_FINISHED',
);
export const setupSelectedGatewayError = createAction('SETUP_SELECTED_GATEWAY_ERROR');

/**
 * `establishSocketConnection` dispatches this before it connects, whereas `reopenSocketConnection`
 * connects without it.
 */
export const establishSocketConnectionInit = createAction('ESTABLISH_SOCKET_CONNECTION_INIT');
export const establishSocketConnectionSuccess = createAction('ESTABLISH_SOCKET_CONNECTION_SUCCESS');
export const establishSocketConnectionFailure = createAction('ESTABLISH_SOCKET_CONNECTION_FAILURE');
/**
 * The payload is the status itself, not a record around it.
 */
export const setSocketConnectionStatus = createAction<WebsocketStatus>(
  'SET_SOCKET_CONNECTION_STATUS',
);

/**
 * Parts may be absent from the report, which means no news about them; a null `firmwareUpdate` is
 * a value of its own.
 */
export const setGatewayStatus = createAction<GatewayReport>('SET_GATEWAY_STATUS');
export const triggerFirmwareUpdate = createAction('TRIGGER_FIRMWARE_UPDATE');
/**
 * Both the payload and its message may be missing, so a reader has to allow for null and for a
 * record without text.
 */
export const triggerFirmwareUpdateError = createAction<{ message?: string } | null>(
  'TRIGGER_FIRMWARE_UPDATE_ERROR',
);

export const getPushTokenInit = createAction('GET_PUSH_TOKEN_INIT');
export const getPushTokenFinished = createAction<string>('GET_PUSH_TOKEN_FINISHED');
export const getPushTokenError = createAction('GET_PUSH_TOKEN_ERROR');

export const getUserDeviceInit = createAction('GET_USER_DEVICE_INIT');
export const getUserDeviceFinished = createAction<UserDevice>('GET_USER_DEVICE_FINISHED');
export const getUserDeviceError = createAction('GET_USER_DEVICE_ERROR');
export const setupUserDeviceInit = createAction<null>('SETUP_USER_DEVICE_INIT');
/**
 * When the state already holds a device, `setupUserDevice` sends this at once with that device and
 * skips the init action.
 */
export const setupUserDeviceFinished = createAction<UserDevice | null>(
  'SETUP_USER_DEVICE_FINISHED',
);
export const setupUserDeviceError = createAction<{ device: null }>('SETUP_USER_DEVICE_ERROR');
/**
 * The device sits under `userDevice` here, while `getUserDeviceFinished` carries it as the payload
 * itself.
 */
export const updateUserDevice = createAction<{ userDevice: UserDevice }>('UPDATE_USER_DEVICE');

export const getUserGatewayLocationInit = createAction<null>('GET_USER_GATEWAY_LOCATION_INIT');
export const getUserGatewayLocationFinished = createAction<GatewayLocation>(
  'GET_USER_GATEWAY_LOCATION_FINISHED',
);
/**
 * Carries no location, so code that handles both outcomes must not read coordinates from this one.
 */
export const getUserGatewayLocationEmpty = createAction('GET_USER_GATEWAY_LOCATION_EMPTY');
export const getUserGatewayLocationError = createAction('GET_USER_GATEWAY_LOCATION_ERROR');
export const setupUserGatewayLocationInit = createAction('SETUP_USER_GATEWAY_LOCATION_INIT');
export const setupUserGatewayLocationFinished = createAction<GatewayLocation>(
  'SETUP_USER_GATEWAY_LOCATION_FINISHED',
);
export const setupUserGatewayLocationError = createAction('SETUP_USER_GATEWAY_LOCATION_ERROR');

export const showLocationRequestScreenInit = createAction<null>(
  'SHOW_LOCATION_REQUEST_SCREEN_INIT',
);
export const showLocationRequestScreenFinished = createAction<null>(
  'SHOW_LOCATION_REQUEST_SCREEN_FINISHED',
);
export const showLocationRequestScreenError = createAction('SHOW_LOCATION_REQUEST_SCREEN_ERROR');

export const displayCustomMessageFinished = createAction<null>('DISPLAY_CUSTOM_MESSAGE_FINISHED');
export const setStartupState = createAction<StartupStatus>('SET_STARTUP_STATE');
/**
 * The flag is wrapped, so the payload is truthy even for false; test the field and not the
 * payload.
 */
export const skipReloadApp = createAction<{ skipReloadApp: boolean }>('SKIP_RELOAD_APP');
