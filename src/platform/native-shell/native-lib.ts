import type { PushHandlers, PushMessage } from '../push/push-messages';

/** Headers and body are objects or their JSON text. */
export interface NativeHttpAnswer {
  code?: unknown;
  headers?: unknown;
  body?: unknown;
}

export interface NativeSocketHandlers {
  opened(): void;
  message(text: string): void;
  /** Called with the code that closed the socket. */
  closed(information: NativeSocketEnd): void;
  failed(information: NativeSocketEnd): void;
}

export interface NativeSocketEnd {
  code?: number;
}

type NativeSocketReport =
  | { KEY: 'ON_OPEN'; MESSAGE?: unknown }
  | { KEY: 'ON_MESSAGE'; MESSAGE: string }
  | { KEY: 'ON_CLOSED' | 'ON_FAILURE'; MESSAGE: NativeSocketEnd };

/** What the push plugin tells for as long as the app runs. */
type NativePushReport =
  { KEY: 'ON_REGISTRATION'; MESSAGE: string } | { KEY: 'ON_NOTIFICATION'; MESSAGE: PushMessage };

export interface NativeBrowserHandlers {
  /** Called for each page that the user comes to. */
  loaded(address: string): void;
  failed(): void;
  closed(): void;
}

type NativeBrowserReport =
  { KEY: 'ON_LOADED'; MESSAGE: string } | { KEY: 'ON_FAILURE' | 'ON_CLOSED'; MESSAGE?: unknown };

type HttpArguments = [url: string, header: unknown, settings: unknown, useAuthHeader: boolean];

const SOCKET_NOT_OPEN = 'WebSocket is not open';

/**
 * The calls to the native shell's plugins, one method an operation. Where a call has an answer, its
 * promise brings it, or fails with what the plugin said. Answers come from outside: check them.
 */
export class NativeLib {
  /** Each socket has a record of its own, so that the late end of a former one does not count. */
  private socket = { open: false };

  get(...args: HttpArguments): Promise<NativeHttpAnswer> {
    return this.ask('QVHTTPPlugin', 'get', ...args);
  }

  post(...args: [...HttpArguments, payload: unknown]): Promise<NativeHttpAnswer> {
    return this.ask('QVHTTPPlugin', 'post', ...args);
  }

  put(...args: [...HttpArguments, payload: unknown]): Promise<NativeHttpAnswer> {
    return this.ask('QVHTTPPlugin', 'put', ...args);
  }

  delete(...args: [...HttpArguments, payload: unknown]): Promise<NativeHttpAnswer> {
    return this.ask('QVHTTPPlugin', 'delete', ...args);
  }

  head(...args: HttpArguments): Promise<NativeHttpAnswer> {
    return this.ask('QVHTTPPlugin', 'head', ...args);
  }

  ping(url: string, header: unknown, settings: unknown): Promise<unknown> {
    return this.ask('QVHTTPPlugin', 'ping', url, header, settings);
  }

  openWebSocket(
    url: string,
    protocols: readonly string[],
    pingInterval: number,
    maxPingAttempts: number,
    useAuthHeader: boolean,
    handlers: NativeSocketHandlers,
  ): void {
    const socket = { open: false };
    this.socket = socket;
    const report = (answer: unknown) => {
      const { KEY, MESSAGE } = answer as NativeSocketReport;
      switch (KEY) {
        case 'ON_OPEN':
          socket.open = true;
          return handlers.opened();
        case 'ON_MESSAGE':
          return handlers.message(MESSAGE);
        case 'ON_CLOSED':
          socket.open = false;
          return handlers.closed(MESSAGE);
        case 'ON_FAILURE':
          socket.open = false;
          return handlers.failed(MESSAGE);
      }
    };
    const args = [url, protocols, pingInterval, maxPingAttempts, useAuthHeader];
    this.call('QVWebsocketPlugin', 'openWebSocket', args, report, report);
  }

  sendMessage(text: string): Promise<unknown> {
    if (!this.socket.open) return Promise.reject(SOCKET_NOT_OPEN);
    return this.ask('QVWebsocketPlugin', 'sendMessage', text);
  }

  closeConnection(): Promise<string> {
    const socket = this.socket;
    if (!socket.open) return Promise.reject(SOCKET_NOT_OPEN);
    return this.ask('QVWebsocketPlugin', 'closeConnection').then(
      () => {
        socket.open = false;
        return 'WebSocket closed successfully';
      },
      () => Promise.reject('Error closing websocket'),
    );
  }

  deleteLog(logName: string): Promise<unknown> {
    return this.askForFact('QVLoggerPlugin', 'deleteLog', logName);
  }

  getAllLogs(): Promise<unknown> {
    return this.askForFact('QVLoggerPlugin', 'getAllLogs');
  }

  /** The lines of one day. */
  getDailyLog(logName: string): Promise<unknown> {
    return this.ask('QVLoggerPlugin', 'getDailyLog', logName);
  }

  /** Whether the native log takes lines of all levels. */
  getLoggerFlag(): Promise<unknown> {
    return this.askForFact('QVLoggerPlugin', 'getLoggerFlag');
  }

  getLogPath(logName: string): Promise<unknown> {
    return this.ask('QVLoggerPlugin', 'getLogPath', logName);
  }

  toggleLoggerFlag(logFlag: boolean): Promise<unknown> {
    return this.askForFact('QVLoggerPlugin', 'toggleLoggerFlag', logFlag);
  }

  writeLogEntry(tag: string, message: string, forceLogging: boolean): void {
    this.call('QVLoggerPlugin', 'writeLogEntry', [tag, message, forceLogging]);
  }

  /** Shows the login screens. Answers "CANCEL" when the user leaves them, as a success or a failure. */
  authenticateOAuth(login: {
    authorizationUrl: string;
    accessTokenUrl: string;
    responseType: string;
    redirectUri: string;
    clientId: string;
    clientSecret: string;
    scope: string;
    state: string;
    logoutUrl: string;
  }): Promise<unknown> {
    return this.ask(
      'QVAuthPlugin',
      'authenticateOAuth',
      login.authorizationUrl,
      login.accessTokenUrl,
      login.responseType,
      login.redirectUri,
      login.clientId,
      login.clientSecret,
      login.scope,
      login.state,
      login.logoutUrl,
      null, // no address for registering
      null, // no address for a forgotten password
    );
  }

  saveForeignAccessCode(code: string): Promise<unknown> {
    return this.ask('QVAuthPlugin', 'saveForeignAccessCode', code);
  }

  logout(): Promise<unknown> {
    return this.ask('QVAuthPlugin', 'logout');
  }

  /** Uncovers the app, which the native login screen may still hide. */
  closeLoginView(): void {
    this.call('QVAuthPlugin', 'closeLoginView', []);
  }

  /** Whether the user lets the app track. */
  checkTransparencyState(): Promise<unknown> {
    return this.ask('QVAuthPlugin', 'checkTransparencyState');
  }

  setupGeofencing(endpoint: string, deviceUid: string, geofences: unknown): Promise<unknown> {
    return this.ask('QVGeofencePlugin', 'setupGeofencing', endpoint, deviceUid, geofences);
  }

  addGeofence(uid: string, latitude: number, longitude: number, radius: number): Promise<unknown> {
    return this.ask('QVGeofencePlugin', 'addGeofence', uid, latitude, longitude, radius);
  }

  removeGeofence(uid: string): Promise<unknown> {
    return this.ask('QVGeofencePlugin', 'removeGeofence', uid);
  }

  clearGeofences(): Promise<unknown> {
    return this.ask('QVGeofencePlugin', 'clearGeofences');
  }

  getGeofences(): Promise<unknown> {
    return this.ask('QVGeofencePlugin', 'getGeofences');
  }

  requestLocationPermission(): Promise<unknown> {
    return this.ask('QVLocationPermissionHelper', 'requestLocationPermission');
  }

  /** Succeeds when the permission is granted, else fails. */
  getLocationPermissionStatus(): Promise<unknown> {
    return this.ask('QVLocationPermissionHelper', 'getLocationPermissionStatus');
  }

  createPushChannel(channel: object): Promise<unknown> {
    return this.ask('PushPlugin', 'createChannel', channel);
  }

  registerForPush(options: object, handlers: PushHandlers): void {
    const report = (answer: unknown) => {
      const { KEY, MESSAGE } = answer as NativePushReport;
      if (KEY === 'ON_REGISTRATION') handlers.registered(MESSAGE);
      else handlers.received(MESSAGE);
    };
    this.call('PushPlugin', 'register', [options], report, handlers.failed);
  }

  /** Opens a web page above the app. */
  openBrowser(url: string, options: object, handlers: NativeBrowserHandlers): void {
    const report = (answer: unknown) => {
      const { KEY, MESSAGE } = (answer ?? {}) as NativeBrowserReport;
      if (KEY === 'ON_LOADED') handlers.loaded(MESSAGE);
      else if (KEY === 'ON_FAILURE') handlers.failed();
      else handlers.closed();
    };
    this.call('InAppBrowser', 'open', [url, options], report, report);
  }

  showBrowser(): void {
    this.call('InAppBrowser', 'show', []);
  }

  closeBrowser(): void {
    this.call('InAppBrowser', 'close', []);
  }

  /** Opens the phone's mail app. What the user does there stays unknown. */
  composeMail(mail: object): Promise<unknown> {
    return this.ask('MailComposer', 'open', mail);
  }

  /** A picture as Base64 text or data address. Fails with a text, also when the user takes none. */
  getPicture(options: object): Promise<string> {
    return this.ask('CameraPlugin', 'getPicture', options);
  }

  /** Puts a picture into the phone's gallery. Answers where it is. */
  saveBase64Image(image: { data: string; prefix: string; format: 'JPG' }): Promise<unknown> {
    return this.ask('QVGalleryPlugin', 'saveBase64Image', image);
  }

  async isDarkModeEnabled(): Promise<boolean> {
    return (await this.ask('DarkMode', 'darkmode')) === 'true';
  }

  /** Whether the system shows inverted colours. */
  isInversionEnabled(): Promise<unknown> {
    return this.ask('DarkMode', 'inversion');
  }

  /** Does nothing where an app cannot end itself, as in a browser. */
  exitApp(): void {
    window.hearthbloomShell?.exitApp?.();
  }

  showStatusBar(): void {
    window.hearthbloomShell?.statusBar?.show();
  }

  setStatusBarColor(color: string): void {
    window.hearthbloomShell?.statusBar?.setBackgroundColor(color);
  }

  hideSplashScreen(): void {
    window.hearthbloomShell?.splashScreen?.hide();
  }

  /** Some phones hand a flag or a list over as a failure. A text there is an error. */
  private askForFact(plugin: string, action: string, ...args: unknown[]): Promise<unknown> {
    return new Promise((resolve, reject) =>
      this.call(plugin, action, args, resolve, (failure) => {
        const isFact = typeof failure === 'boolean' || Array.isArray(failure);
        (isFact ? resolve : reject)(failure);
      }),
    );
  }

  private ask<Answer>(plugin: string, action: string, ...args: unknown[]): Promise<Answer> {
    return new Promise((resolve, reject) =>
      this.call(plugin, action, args, (answer) => resolve(answer as Answer), reject),
    );
  }

  private call(
    plugin: string,
    action: string,
    args: readonly unknown[],
    success?: (answer: unknown) => void,
    failure?: (answer: unknown) => void,
  ): void {
    const shell = window.hearthbloomShell;
    if (shell) shell.call(plugin, action, args, success, failure);
    else failure?.('The native shell is not available');
  }
}

export const nativeLib = new NativeLib();
