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

/** Whether they differ in nothing but the name, which then is sent alone. */
export function isLabelChange(known: Scenario, scenario: Scenario): boolean {
  return (
    !scenario.actions?.some(isMessage) &&
    getPendingTasks(scenario).length === 0 &&
    areScenariosEqual({ ...known, label: scenario.label }, scenario)
  );
}

function isMessage({ category }: ScenarioAction): boolean {
  return category === 'PUSH_MESSAGE';
}
