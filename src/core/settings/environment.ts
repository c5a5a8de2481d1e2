import { InjectionToken, isDevMode } from '@angular/core';
import type { MapSettings } from '@hb/platform';
import { globals } from './global-settings';

/** Where the backend is, how to log in there, which brand the app shows and how it logs. */
export interface Environment {
  /** Names the deployment on the help page. */
  readonly id?: string;
  readonly production: boolean;
  /** Base of every service path, without a "/" at its end. Only this address gets the login. */
  readonly backendUrl: string;
  /** Holds the placeholder {{GATEWAY_UUID}}. */
  readonly socketEndpoint: string;
  readonly auth: {
    readonly authorizationUrl: string;
    readonly accessTokenUrl: string;
    readonly logoutUrl: string;
    readonly clientIdNative: string;
    readonly clientSecretNative: string;
    readonly redirectUriNative: string;
    readonly clientIdWeb: string;
    readonly clientSecretWeb: string;
    readonly redirectUriWeb: string;
  };
  /** The key that a supporter has to enter to log in. Empty: nobody can. */
  readonly foreignAccessAuthorizationKey: string;
  /** The endpoint holds the placeholder {{GATEWAY_UUID}}. */
  readonly geofence: { readonly endpoint: string };
  /** The brand's id, also part of the name of its translation table. */
  readonly brand: string;
  readonly brandName: string;
  readonly productName: string;
  readonly brandColorPrimary: string;
  readonly supportUrl: string;
  readonly maps: MapSettings;
  /** A regular expression that customer ids match. */
  readonly customerIdPattern: string;
  readonly defaultLanguage: 'de_DE' | 'en_US';
  /** Whether texts come from the shipped file only, and never from the backend. */
  readonly useLocalLanguageFiles: boolean;
  readonly logToConsole: boolean;
  readonly logLevelConsole: number;
  readonly logAsString: boolean;
  readonly globals: Readonly<typeof globals>;
}

/** Talks to the origin that serves the page, so any server that speaks the protocol can host it. */
export function localEnvironment(origin = location.origin): Environment {
  return {
    production: !isDevMode(),
    backendUrl: origin,
    socketEndpoint: `${origin.replace(/^http/, 'ws')}/gateway/{{GATEWAY_UUID}}/socket`,
    auth: {
      authorizationUrl: `${origin}/oauth/authorize`,
      accessTokenUrl: `${origin}/oauth/token`,
      logoutUrl: `${origin}/oauth/logout`,
      clientIdNative: 'hearthbloom-app',
      clientSecretNative: 'local',
      redirectUriNative: 'hearthbloom://login',
      clientIdWeb: 'hearthbloom-web',
      clientSecretWeb: 'local',
      redirectUriWeb: `${origin}/token`,
    },
    foreignAccessAuthorizationKey: 'local-support',
    geofence: { endpoint: `${origin}/geofencing/{{GATEWAY_UUID}}` },
    brand: 'hearthbloom',
    brandName: 'hearth bloom',
    productName: 'hearth bloom',
    brandColorPrimary: '#B5452A',
    supportUrl: `${origin}/support`,
    maps: {
      tileUrl: `${origin}/maps/tiles/{z}/{x}/{y}`,
      tileAttribution: 'Simulierte Karte',
      searchUrl: `${origin}/maps/search`,
      addressUrl: `${origin}/maps/address`,
    },
    customerIdPattern: 'HB-[0-9]{6}',
    defaultLanguage: 'de_DE',
    useLocalLanguageFiles: false,
    logToConsole: true,
    logLevelConsole: 30,
    logAsString: false,
    globals,
  };
}

/** A deployment names its own record by providing this token in `app.config.ts`. */
export const ENVIRONMENT = new InjectionToken<Environment>('environment', {
  providedIn: 'root',
  factory: () => localEnvironment(),
});
