/*
 * Lays out the main menu as fixed data and finds single entries in it by id. Groups and entries
 * stand in the order of the arrays, and each entry names its page, with inputs for that page where
 * it needs them. Whether an entry may appear is only noted here, by `show` and `permission`;
 * whoever draws the menu has to act on both.
 */
import { Permission } from '@hb/core/store';
import { type MenuEntry, MenuEntryId, type MenuGroup } from './menu-entry';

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
        additionalIcon: 'chevron',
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
      },
      {
        id: MenuEntryId.GATEWAY_OVERVIEW,
        show: true,
        text: 'MENU.GATEWAY_OVERVIEW',
        href: 'GatewayInformationComponent',
        iconId: 'gateway',
      },
    ],
  },
];

/**
 * Searches this menu only, so ids that stand in the help or profile menu, such as CONTACT or
 * PAYMENT, give undefined. Hidden entries are found too: SETTINGS comes back with `show` false,
 * and BACKUP with its permission unchecked.
 */
export function findMenuItem(id: MenuEntryId): MenuEntry | undefined {
  // Groups are flattened in order, so the first entry would win if an id stood twice.
  return menuGroups.flatMap(({ items }) => items).find((entry) => entry.id === id);
}
