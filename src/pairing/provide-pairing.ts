import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import type { BaseView } from '@hb/base-ui/navigation';
import {
  MenuRegistryService,
  provideLazyComponents,
  ThingWizardRegistryService,
} from '@hb/core/registry';

/** The wizard comes with all its pages at once, so that no step waits for code. */
const wizard = () => import('./wizard/thing-wizard-container.component');

/** Adding and removing things, and the help for each of them. */
export function providePairing(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideLazyComponents(ThingWizardRegistryService, { ThingWizardContainerComponent: wizard }),
    provideLazyComponents<BaseView, 'ThingWizardContainerComponent'>(MenuRegistryService, {
      ThingWizardContainerComponent: wizard,
    }),
  ]);
}
