import type { Permission } from '@hb/core/store';

export enum MenuEntryId {
  DEVICES = 'DEVICES',
  ANALYTICS = 'ANALYTICS',
  VOICE_CONTROL = 'VOICE_CONTROL',
  MESSAGE = 'MESSAGE',
  USER_ACCOUNT = 'USER_ACCOUNT',
  GEOLOCATIONS = 'GEOLOCATIONS',
  MAIL_MANAGEMENT = 'MAIL_MANAGEMENT',
  HELP = 'HELP',
  SETTINGS = 'SETTINGS',
  GATEWAY_OVERVIEW = 'GATEWAY_OVERVIEW',
  USER_GATEWAY_LOCATION = 'USER_GATEWAY_LOCATION',
  RADIO_MODULE = 'RADIO_MODULE',
  REMOTE_SERVICE = 'REMOTE_SERVICE',
  PROTOCOL = 'PROTOCOL',
  THING_INFORMATION = 'THING_INFORMATION',
  FOREIGN_ACCESS = 'FOREIGN_ACCESS',
  FAQ = 'FAQ',
  WALKTHROUGH = 'WALKTHROUGH',
  CHANGELOG = 'CHANGELOG',
  LICENSE_INFO = 'LICENSE_INFO',
  PRIVACY_STATEMENT = 'PRIVACY_STATEMENT',
  IMPRINT = 'IMPRINT',
  CONTACT = 'CONTACT',
  BACKUP = 'BACKUP',
  PROFILE_DATA = 'PROFILE_DATA',
  PAYMENT = 'PAYMENT',
}

export interface MenuEntry {
  readonly id: MenuEntryId;
  /** False for entries that only something special brings up. */
  readonly show: boolean;
  readonly permission?: Permission;
  /** A translation key. */
  readonly text: string;
  /** The registered name of the page that the entry opens. Absent when it opens something else. */
  readonly href?: string;
  readonly iconId: string;
  /** The page's inputs. */
  readonly compBindings?: Readonly<Record<string, unknown>>;
  readonly additionalIcon?: string;
  /** Lines under the text. */
  readonly additionalText?: readonly string[];
}

export interface MenuGroup {
  readonly caption: string;
  readonly items: readonly MenuEntry[];
}
