import { MenuEntryId, type MenuGroup } from './menu-entry';

/** What the profile leads to. */
export const profileDataMenuGroups: readonly MenuGroup[] = [
  {
    caption: '',
    items: [
      {
        id: MenuEntryId.USER_ACCOUNT,
        show: true,
        text: 'PROFILE_DATA.USER_ACCOUNT',
        href: 'UserAccountComponent',
        iconId: 'user-profile',
      },
    ],
  },
  {
    caption: '',
    items: [
      {
        id: MenuEntryId.GEOLOCATIONS,
        show: true,
        text: 'PROFILE_DATA.GEOLOCATIONS',
        href: 'GeofenceOverviewComponent',
        iconId: 'location-pin',
      },
      {
        id: MenuEntryId.DEVICES,
        show: true,
        text: 'PROFILE_DATA.DEVICES',
        href: 'UserDeviceManagementComponent',
        iconId: 'thing_phone',
      },
      {
        id: MenuEntryId.MAIL_MANAGEMENT,
        show: true,
        text: 'PROFILE_DATA.MAIL_MANAGEMENT',
        href: 'UserMailManagementComponent',
        iconId: 'mail',
      },
    ],
  },
  // Last, for it comes up late, and nothing may move away from under a finger.
  {
    caption: '',
    items: [
      {
        id: MenuEntryId.PAYMENT,
        show: false,
        text: 'PROFILE_DATA.PAYMENT',
        iconId: 'payment',
        additionalIcon: 'leave-app',
      },
    ],
  },
];
