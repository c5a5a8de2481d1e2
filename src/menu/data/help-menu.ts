import { Permission } from '@hb/core/store';
import { MenuEntryId, type MenuGroup } from './menu-entry';

/** What the page of help and information leads to. */
export const helpAndInformationMenuGroups: readonly MenuGroup[] = [
  {
    caption: '',
    items: [
      {
        id: MenuEntryId.THING_INFORMATION,
        show: true,
        text: 'HELP_AND_INFORMATION.THING_INFORMATION',
        href: 'ThingWizardContainerComponent',
        iconId: 'device-information',
        compBindings: { wizardType: 'installationWizard' },
      },
      {
        id: MenuEntryId.WALKTHROUGH,
        show: true,
        text: 'HELP_AND_INFORMATION.WALKTHROUGH',
        href: 'WalkthroughWizardComponent',
        iconId: 'walkthrough',
      },
      {
        id: MenuEntryId.CHANGELOG,
        show: true,
        text: 'HELP_AND_INFORMATION.CHANGELOG',
        href: 'ChangelogComponent',
        iconId: 'update-version',
      },
    ],
  },
  {
    caption: '',
    items: [
      {
        id: MenuEntryId.CONTACT,
        show: true,
        text: 'HELP_AND_INFORMATION.CONTACT',
        href: 'SupportContactDataComponent',
        iconId: 'question-mark',
      },
      {
        id: MenuEntryId.FAQ,
        show: true,
        text: 'HELP_AND_INFORMATION.FAQ',
        iconId: 'faq',
      },
      {
        id: MenuEntryId.FOREIGN_ACCESS,
        show: true,
        permission: Permission.SHOW_MENU_FOREIGN_ACCESS,
        text: 'HELP_AND_INFORMATION.FOREIGN_ACCESS',
        href: 'ForeignAccessMenuComponent',
        iconId: 'foreign-access',
      },
      {
        id: MenuEntryId.PROTOCOL,
        show: true,
        text: 'HELP_AND_INFORMATION.PROTOCOL',
        href: 'ProtocolOverviewComponent',
        iconId: 'license',
      },
    ],
  },
  {
    caption: '',
    items: [
      {
        id: MenuEntryId.IMPRINT,
        show: true,
        text: 'HELP_AND_INFORMATION.IMPRINT',
        href: 'ImprintComponent',
        iconId: 'license',
      },
      {
        id: MenuEntryId.PRIVACY_STATEMENT,
        show: true,
        text: 'HELP_AND_INFORMATION.PRIVACY_STATEMENT',
        href: 'PrivacyComponent',
        iconId: 'license',
      },
      {
        id: MenuEntryId.LICENSE_INFO,
        show: true,
        text: 'HELP_AND_INFORMATION.LICENSE_INFO',
        href: 'LicenseInfoComponent',
        iconId: 'license',
      },
    ],
  },
];
