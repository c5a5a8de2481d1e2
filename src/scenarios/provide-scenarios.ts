import {
  type EnvironmentProviders,
  inject,
  makeEnvironmentProviders,
  provideEnvironmentInitializer,
} from '@angular/core';
import type { BaseView } from '@hb/base-ui/navigation';
import {
  DashboardRegistryService,
  provideLazyComponents,
  RegistryService,
} from '@hb/core/registry';
import { taskEditorNames } from './editors/editor-names';
import { taskRowNames } from './tasks/task-row-names';

const screens = () => import('./screens');
const creationScreens = () => import('./creation-screens');

/** The screens of the scenarios, whose code is loaded when they are first opened. */
export function provideScenarios(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideLazyComponents<BaseView, 'ScenarioDashboardComponent'>(DashboardRegistryService, {
      ScenarioDashboardComponent: screens,
    }),
    provideLazyComponents<unknown, 'ScenarioTemplateCustomComponent'>(RegistryService, {
      ScenarioTemplateCustomComponent: screens,
    }),
    // One component shows all rows, and another one all editors.
    provideEnvironmentInitializer(() => {
      const registry = inject(RegistryService);
      for (const name of Object.values(taskRowNames)) {
        registry.registerLoader(name, async () => (await screens()).ScenarioTaskRowComponent);
      }
      for (const name of taskEditorNames) {
        registry.registerLoader(name, async () => (await creationScreens()).TaskEditorComponent);
      }
    }),
  ]);
}
