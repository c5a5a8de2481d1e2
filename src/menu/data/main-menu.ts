import { Permission } from '@hb/core/store';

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
  /** False for entries that only a hidden gesture brings up. */
  readonly show: boolean;
  readonly permission?: Permission;
  /** A translation key. */
  readonly text: string;
  /** The registered name of the page that the entry opens. */
  readonly href: string;
  readonly iconId: string;
  /** The page's inputs. */
  readonly compBindings?: Readonly<Record<string, unknown>> | null;
  readonly additionalIcon?: string;
  /** Lines under the text. */
  readonly additionalText?: readonly string[];
}

export interface MenuGroup {
  readonly caption: string;
  readonly items: readonly MenuEntry[];
}

/** The main menu. */
export const menuGroups: readonly MenuGroup[] = [
  {
    caption: '',
    items: [
      {
        id: MenuEntryId.PROFILE_DATA,
        show: true,
        text: 'MENU.PROFILE_DATA',
        href: 'ProfileDataComponent',
        iconId: 'user-profile',
        compBindings: null,
        additionalIcon: 'chevron',
        // Until the user's name is known.
        additionalText: ['quorvel'],
      },
    ],
  },
  {
    caption: '',
    items: [
      {
        id: MenuEntryId.HELP,
        show: true,
        text: 'MENU.HELP',
        href: 'HelpAndInformationOverviewComponent',
        iconId: 'question-mark',
        compBindings: null,
        additionalIcon: 'chevron',
      },
    ],
  },
  {
    caption: '',
    items: [
      {
        id: MenuEntryId.MESSAGE,
        show: true,
        text: 'MENU.MESSAGE',
        href: 'NotificationOverviewComponent',
        iconId: 'notifications',
        compBindings: null,
      },
      {
        id: MenuEntryId.ANALYTICS,
        show: true,
        text: 'MENU.ANALYTICS',
        href: 'AnalyticsContainerComponent',
        iconId: 'analytics',
        compBindings: { phoneModeOverview: true },
      },
      {
        id: MenuEntryId.VOICE_CONTROL,
        show: true,
        text: 'MENU.VOICE_CONTROL',
        href: 'VoiceControlContainerComponent',
        iconId: 'voice-control',
        compBindings: null,
      },
      {
        id: MenuEntryId.SETTINGS,
        show: false,
        text: 'MENU.SETTINGS',
        href: 'SettingsComponent',
        iconId: 'custom_animal-hamster',
      },
      {
        id: MenuEntryId.BACKUP,
        show: true,
        permission: Permission.SHOW_MENU_BACKUP,
        text: 'MENU.BACKUP',
        href: 'BackupOverviewComponent',
        iconId: 'clock-rewinding',
        compBindings: null,
      },
      {
        id: MenuEntryId.GATEWAY_OVERVIEW,
        show: true,
        text: 'MENU.GATEWAY_OVERVIEW',
        href: 'GatewayInformationComponent',
        iconId: 'gateway',
        compBindings: null,
      },
    ],
  },
];
