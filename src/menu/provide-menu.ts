/*
 * Registers the menu's pages in three registries and ties the navigation token to the service
 * behind it. Pages are given as functions that import them, so listing one here does not load its
 * code.
 */
import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { MenuNavigation } from '@hb/core/navigation';
import {
  DashboardRegistryService,
  MenuRegistryService,
  provideLazyComponents,
  WalkthroughRegistryService,
} from '@hb/core/registry';
import { MenuNavigationService } from './menu-navigation.service';

/** The menu, its pages, and the way to them from other tabs. */
export function provideMenu(): EnvironmentProviders {
  // The token is an alias: whoever injects MenuNavigation gets the same instance as with
  // MenuNavigationService, where useClass would create a second one.
  return makeEnvironmentProviders([
    { provide: MenuNavigation, useExisting: MenuNavigationService },
    provideLazyComponents(DashboardRegistryService, {
      // The import yields a module, not a class. The class is a named export with the same name as
      // the key, so a rename concerns both.
      MenuOverviewComponent: () => import('./overview/menu-overview.component'),
    }),
    provideLazyComponents(MenuRegistryService, {
      AnalyticsContainerComponent: () => import('./analytics/analytics-container.component'),
      ChangelogComponent: () => import('./information/changelog.component'),
      HelpAndInformationOverviewComponent: () =>
        import('./help/help-and-information-overview.component'),
      ImprintComponent: () => import('./information/imprint.component'),
      LicenseInfoComponent: () => import('./information/license-info.component'),
      NotificationOverviewComponent: () =>
        import('./notifications/notification-overview.component'),
      PrivacyComponent: () => import('./information/privacy.component'),
      ProfileDataComponent: () => import('./profile-data/profile-data.component'),
      SettingsComponent: () => import('./information/settings.component'),
      // The detail page is not listed, because the overview imports it directly and its code comes
      // along.
      ProtocolOverviewComponent: () => import('./protocol/protocol-overview.component'),
      // Only the first page of a request for help stands here. It imports the category step, which
      // in turn imports the steps after it.
      SupportContactDataComponent: () => import('./support/support-contact-data.component'),
      VoiceControlContainerComponent: () => import('./voice/voice-control-container.component'),
      WalkthroughWizardComponent: () => import('./walkthrough/walkthrough-wizard.component'),
    }),
    provideLazyComponents(WalkthroughRegistryService, {
      WalkthroughIntroductionComponent: () =>
        import('./walkthrough/walkthrough-introduction.component'),
    }),
  ]);
}
