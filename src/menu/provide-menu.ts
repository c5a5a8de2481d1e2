import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import {
  MenuRegistryService,
  provideLazyComponents,
  WalkthroughRegistryService,
} from '@hb/core/registry';

/** The pages of the menu. */
export function provideMenu(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideLazyComponents(MenuRegistryService, {
      WalkthroughWizardComponent: () => import('./walkthrough/walkthrough-wizard.component'),
    }),
    provideLazyComponents(WalkthroughRegistryService, {
      WalkthroughIntroductionComponent: () =>
        import('./walkthrough/walkthrough-introduction.component'),
    }),
  ]);
}
