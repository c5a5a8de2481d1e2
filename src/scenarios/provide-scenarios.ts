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

type Page =
  | 'ScenarioActionMessageComponent'
  | 'ScenarioActionRecipientComponent'
  | 'ScenarioTaskSelectComponent'
  | 'ScenarioTaskUserDeviceComponent'
  | 'ScenarioTemplateCustomComponent'
  | 'ScenarioTriggerKeyControlComponent'
  | 'ScenarioTriggerKeyModeComponent';

/** The screens of the scenarios, whose code is loaded when they are first opened. */
export function provideScenarios(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideLazyComponents<BaseView, 'ScenarioDashboardComponent'>(DashboardRegistryService, {
      ScenarioDashboardComponent: screens,
    }),
    provideLazyComponents<unknown, Page>(RegistryService, {
      ScenarioActionMessageComponent: screens,
      ScenarioActionRecipientComponent: screens,
      ScenarioTaskSelectComponent: screens,
      ScenarioTaskUserDeviceComponent: screens,
      ScenarioTemplateCustomComponent: screens,
      ScenarioTriggerKeyControlComponent: screens,
      ScenarioTriggerKeyModeComponent: screens,
    }),
    // One component shows all rows, another one all editors, and a third one all choices of devices.
    provideEnvironmentInitializer(() => {
      const registry = inject(RegistryService);
      for (const name of Object.values(taskRowNames)) {
        registry.registerLoader(name, async () => (await screens()).ScenarioTaskRowComponent);
      }
      for (const name of taskEditorNames) {
        registry.registerLoader(name, async () => (await screens()).TaskEditorComponent);
      }
      for (const name of [
        'ScenarioTaskSingleThingComponent',
        'ScenarioTaskThingComponent',
        'ScenarioTriggerKeyThingComponent',
      ]) {
        registry.registerLoader(name, async () => (await screens()).ScenarioTaskThingComponent);
      }
    }),
  ]);
}
