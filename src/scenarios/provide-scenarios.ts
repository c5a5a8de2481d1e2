/*
 * Registers the screens of the scenarios by name, without loading their code. The dashboard goes
 * to its own registry, the other screens to RegistryService. Screens with one name are listed
 * directly, while those with several are registered in a loop over `twins` when the environment
 * injector is created. All loaders share one dynamic import, so the first screen that is opened
 * brings the code of all.
 */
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

/**
 * A module is evaluated once, so later calls get the same module from the import.
 */
const screens = () => import('./screens');

/**
 * Screens whose registered name is also the name of their export. The others are in `twins`.
 */
type Page =
  | 'ScenarioActionMessageComponent'
  | 'ScenarioActionRecipientComponent'
  | 'ScenarioTaskSelectComponent'
  | 'ScenarioTaskUserDeviceComponent'
  | 'ScenarioTriggerKeyControlComponent'
  | 'ScenarioTriggerKeyModeComponent';

/** The names under which one component is registered. The name tells it what to show. */
const twins = {
  ScenarioTaskRowComponent: Object.values(taskRowNames),
  ScenarioTaskThingComponent: [
    'ScenarioTaskSingleThingComponent',
    'ScenarioTaskThingComponent',
    'ScenarioTriggerKeyThingComponent',
  ],
  TaskEditorComponent: taskEditorNames,
  ScenarioTemplateCustomComponent: [
    'ScenarioTemplateCustomComponent',
    'ScenarioTemplateSummaryComponent',
  ],
  TemplateConditionStepComponent: [
    'ScenarioTemplateBaseConditionComponent',
    'ScenarioTemplateSingleConditionComponent',
  ],
  TemplateTaskStepComponent: [
    'ScenarioTemplateBaseActionComponent',
    'ScenarioTemplateBaseTriggerComponent',
  ],
};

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
      ScenarioTriggerKeyControlComponent: screens,
      ScenarioTriggerKeyModeComponent: screens,
    }),
    provideEnvironmentInitializer(() => {
      const registry = inject(RegistryService);
      // Object.keys returns plain strings. The cast keeps the keys typed, so that each must also
      // be an export of the screens.
      for (const component of Object.keys(twins) as (keyof typeof twins)[]) {
        for (const name of twins[component]) {
          // For example, 'ScenarioTemplateSummaryComponent' loads the export
          // ScenarioTemplateCustomComponent.
          registry.registerLoader(name, async () => (await screens())[component]);
        }
      }
    }),
  ]);
}
