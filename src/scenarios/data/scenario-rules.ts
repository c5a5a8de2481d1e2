import type { Scenario, ScenarioAction } from './scenario';
import { areScenariosEqual, getPendingTasks } from './open-scenario';

/** It needs a name, something that starts it and something to do. */
export function isScenarioValid({ label, triggers, actions }: Scenario): boolean {
  return Boolean(label.trim() && triggers?.length && actions?.length);
}

/** Messages are headed by the name of their scenario. */
export function prepareScenarioForSaving(scenario: Scenario): Scenario {
  const { label: subject, actions } = scenario;
  return {
    ...scenario,
    actions: actions?.map((action) =>
      isMessage(action)
        ? { ...action, configuration: { ...action.configuration, subject } }
        : action,
    ),
  };
}

/** What they differ in, if that is nothing but the name or whether it is on: that is sent alone. */
export function findSingleChange(
  known: Scenario,
  scenario: Scenario,
): 'label' | 'active' | undefined {
  if (getPendingTasks(scenario).length > 0) return undefined;
  const isOnly = (field: 'label' | 'active') =>
    areScenariosEqual({ ...known, [field]: scenario[field] }, scenario);
  if (isOnly('active')) return 'active';
  return isOnly('label') && !scenario.actions?.some(isMessage) ? 'label' : undefined;
}

function isMessage({ category }: ScenarioAction): boolean {
  return category === 'PUSH_MESSAGE';
}
