import type { Page } from '@playwright/test';
import type { HearthbloomShell } from '../../src/platform/native-shell/native-shell';

export interface FakeShellOptions {
  /** The user who logs in when the app asks for it. */
  username: string;
  platform?: 'android' | 'ios';
  /** Whether the app may know where the phone is, before it asks for that. */
  isLocationAllowed?: boolean;
  /** How often the user leaves the login page before the first login. */
  leftLogins?: number;
  /**
   * Answers to single calls, in place of the usual ones, by plugin and action:
   * `{ 'QVAuthPlugin.authenticateOAuth': { failure: 'CANCEL' } }`.
   */
  answers?: Record<string, { success: unknown } | { failure: unknown }>;
}

/**
 * Lets the app run as on a phone: the native shell's global is there before the app starts, and its
 * plugins reach the simulated home through the page's own fetch and WebSocket. The shell's events
 * (`pause`, `resume`, `backbutton`) are plain events of the document.
 */
export function installFakeShell(page: Page, options: FakeShellOptions): Promise<unknown> {
  return page.addInitScript(startShell, options);
}

declare global {
  interface Window {
    /** Every call to a plugin, with its arguments. */
    shellCalls: { readonly name: string; readonly args: readonly unknown[] }[];
  }
}

/**
 * The arguments of all calls to an action of a plugin since the app has started, such as
 * "MailComposer.open" or "QVGeofencePlugin.setupGeofencing".
 */
export function findShellCalls(page: Page, name: string): Promise<(readonly unknown[])[]> {
  return page.evaluate(
    (wanted) => window.shellCalls.filter((call) => call.name === wanted).map(({ args }) => args),
    name,
  );
}

/** Lets the browser above the app show this address. Until then, it shows nothing. */
export function loadInAppBrowser(page: Page, address: string): Promise<unknown> {
  return page.evaluate(
    (detail) => document.dispatchEvent(new CustomEvent('browserload', { detail })),
    address,
  );
}

/** Runs in the page, and so uses nothing from outside. */
function startShell({
  username,
  platform = 'android',
  isLocationAllowed = true,
  leftLogins = 0,
  answers = {},
}: FakeShellOptions): void {
  type Plugin = (...args: never[]) => unknown;
  type Channel = ((answer: unknown) => void) | undefined;

  const LOGIN_KEY = 'fake-shell-login';
  const PERMISSION_KEY = 'fake-shell-location-permission';
  const login = () => localStorage.getItem(LOGIN_KEY) ?? 'invalid';
  let socket: WebSocket | undefined;

  async function request(
    method: string,
    url: string,
    header: Record<string, string> | null,
    useAuthHeader: boolean,
    payload?: unknown,
  ): Promise<object> {
    // It adds nothing but the login: what the app does not name is not there.
    const headers = new Headers(header ?? {});
    if (useAuthHeader) headers.set('Authorization', login());
    const body = payload == null || typeof payload === 'string' ? payload : JSON.stringify(payload);
    const response = await fetch(url, { method, headers, body, cache: 'no-store' });
    const answer = {
      code: response.status,
      headers: JSON.stringify(Object.fromEntries(response.headers)),
      body: await (headers.get('Accept') === 'image/*' ? readBase64(response) : response.text()),
    };
    return response.ok ? answer : Promise.reject(answer);
  }

  async function readBase64(response: Response): Promise<string> {
    const bytes = new Uint8Array(await response.arrayBuffer());
    return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
  }

  async function logIn(accessTokenUrl: string, clientId: string, clientSecret: string) {
    // To leave the page is a success, too.
    if (leftLogins-- > 0) return 'CANCEL';
    const response = await fetch(accessTokenUrl, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({
        grant_type: 'password',
        username,
        client_id: clientId,
        client_secret: clientSecret,
      }),
    });
    const { access_token } = await response.json();
    localStorage.setItem(LOGIN_KEY, `Bearer ${access_token}`);
    return 'logged in';
  }

  /** Opens a socket. It may call both channels again and again while it lives. */
  function openSocket(
    [url, protocols, , , useAuthHeader]: [string, string[], number, number, boolean],
    success: Channel,
    failure: Channel,
  ): void {
    // A browser opens one socket after the other, while a phone does not wait for one that hangs.
    if (socket?.readyState === WebSocket.CONNECTING) socket.close();
    const loginProtocol = useAuthHeader ? [login().replace(' ', '-')] : [];
    const opened = new WebSocket(url, [...protocols, ...loginProtocol]);
    socket = opened;
    let wasOpen = false;
    opened.onopen = () => {
      wasOpen = true;
      success?.({ KEY: 'ON_OPEN', MESSAGE: '' });
    };
    opened.onmessage = ({ data }) => success?.({ KEY: 'ON_MESSAGE', MESSAGE: data });
    opened.onclose = ({ code }) =>
      failure?.({ KEY: wasOpen ? 'ON_CLOSED' : 'ON_FAILURE', MESSAGE: { code } });
  }

  /** Registers for push messages. A test sends one as the `detail` of the event "fakepush". */
  function registerForPush(_: unknown, success: Channel): void {
    success?.({ KEY: 'ON_REGISTRATION', MESSAGE: 'fake-push-token' });
    document.addEventListener('fakepush', (event) =>
      success?.({ KEY: 'ON_NOTIFICATION', MESSAGE: (event as CustomEvent).detail }),
    );
  }

  /**
   * A browser above the app that shows nothing. The event "closebrowser" closes it as the user
   * does. Pages on which users look around always lack something, but still show.
   */
  function openBrowser(
    [, { hidden }]: [string, { hidden: boolean }],
    success: Channel,
    failure: Channel,
  ): void {
    if (!hidden) setTimeout(() => failure?.({ KEY: 'ON_FAILURE' }));
    const close = () => success?.({ KEY: 'ON_CLOSED' });
    document.addEventListener('closebrowser', close, { once: true });
    document.addEventListener('browserload', (event) =>
      success?.({ KEY: 'ON_LOADED', MESSAGE: (event as CustomEvent).detail }),
    );
  }

  /** Calls that are answered more than once. */
  const reporters: Record<string, (args: never, success: Channel, failure: Channel) => void> = {
    'QVWebsocketPlugin.openWebSocket': openSocket,
    'PushPlugin.register': registerForPush,
    'InAppBrowser.open': openBrowser,
  };

  /** Draws a red square as the photo. It comes as a data address, broken into lines. */
  function drawPhoto(): string {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = 100;
    const context = canvas.getContext('2d')!;
    context.fillStyle = 'red';
    context.fillRect(0, 0, 100, 100);
    return canvas.toDataURL('image/jpeg').replace(/.{76}/g, '$&\n');
  }

  /** The contents of the log files, by their dates. */
  const logs = new Map([
    ['2026-05-02', 'Die App startet.\nDas Gateway ist verbunden.'],
    ['2026-04-30', 'Die App startet.'],
  ]);
  let isLogging = false;
  /** All but texts and paths come as failures. */
  const tellAsFailure = (value: unknown) => Promise.reject(value);

  const plugins: Record<string, Plugin> = {
    'QVHTTPPlugin.get': (url, header, _settings, useAuthHeader) =>
      request('GET', url, header, useAuthHeader),
    'QVHTTPPlugin.head': (url, header, _settings, useAuthHeader) =>
      request('HEAD', url, header, useAuthHeader),
    'QVHTTPPlugin.post': (url, header, _settings, useAuthHeader, payload) =>
      request('POST', url, header, useAuthHeader, payload),
    'QVHTTPPlugin.put': (url, header, _settings, useAuthHeader, payload) =>
      request('PUT', url, header, useAuthHeader, payload),
    'QVHTTPPlugin.delete': (url, header, _settings, useAuthHeader, payload) =>
      request('DELETE', url, header, useAuthHeader, payload),
    'QVWebsocketPlugin.sendMessage': (text) => socket?.send(text),
    'QVWebsocketPlugin.closeConnection': () => socket?.close(),
    'QVLoggerPlugin.getLoggerFlag': () => tellAsFailure(isLogging),
    'QVLoggerPlugin.toggleLoggerFlag': (flag: boolean) => tellAsFailure((isLogging = flag)),
    'QVLoggerPlugin.getAllLogs': () =>
      tellAsFailure([...logs.keys()].map((date) => `${date}_app.log`)),
    'QVLoggerPlugin.getDailyLog': (date: string) => logs.get(date),
    'QVLoggerPlugin.getLogPath': (date: string) => `/logs/${date}_app.log`,
    'QVLoggerPlugin.deleteLog': (date: string) => tellAsFailure(logs.delete(date)),
    'QVAuthPlugin.authenticateOAuth': (
      _authorizationUrl,
      accessTokenUrl,
      _responseType,
      _redirectUri,
      clientId,
      clientSecret,
    ) => logIn(accessTokenUrl, clientId, clientSecret),
    'QVAuthPlugin.saveForeignAccessCode': (code) =>
      localStorage.setItem(LOGIN_KEY, `ForeignAccess ${code}`),
    'QVAuthPlugin.logout': () => localStorage.removeItem(LOGIN_KEY),
    'QVAuthPlugin.checkTransparencyState': () => true,
    'QVLocationPermissionHelper.requestLocationPermission': () =>
      localStorage.setItem(PERMISSION_KEY, 'given'),
    'QVLocationPermissionHelper.getLocationPermissionStatus': () =>
      isLocationAllowed || localStorage.getItem(PERMISSION_KEY) || Promise.reject('not given'),
    'DarkMode.darkmode': () => 'false',
    'CameraPlugin.getPicture': drawPhoto,
    'InAppBrowser.close': () => document.dispatchEvent(new Event('closebrowser')),
  };

  async function answer(name: string, args: readonly unknown[]): Promise<unknown> {
    const ordered = answers[name];
    if (ordered) return 'success' in ordered ? ordered.success : Promise.reject(ordered.failure);
    // Calls without an answer of their own succeed.
    return plugins[name]?.(...(args as never[])) ?? 'OK';
  }

  const shell: HearthbloomShell = {
    platform,
    device: { name: 'Mein Telefon', osVersion: '14', model: 'Modell 7' },
    app: { version: '2.7.3', buildNumber: '3041' },
    call(plugin, action, args, success, failure) {
      const name = `${plugin}.${action}`;
      window.shellCalls.push({ name, args });
      if (reporters[name] && !answers[name]) reporters[name](args as never, success, failure);
      else {
        answer(name, args).then(
          (result) => success?.(result),
          (error) => failure?.(error),
        );
      }
    },
    files: navigator.storage,
    statusBar: { show: () => undefined, setBackgroundColor: () => undefined },
    splashScreen: { hide: () => undefined },
  };
  window.shellCalls = [];
  window.hearthbloomShell = shell;
  window.addEventListener('load', () => document.dispatchEvent(new Event('shellready')));
}
