import { itemUIDtoThingUID } from '@hb/things/data';
import { areScenariosEqual } from './open-scenario';
import type { Scenario, ScenarioAction } from './scenario';
import { getScenarioLook } from './scenario-look';
import { getTasksOfScenario } from './task-finding';

/** A scenario needs a name, a trigger and an action. */
export function isScenarioValid({ label, triggers, actions }: Scenario): boolean {
  return Boolean(label.trim() && triggers?.length && actions?.length);
}

/** Messages are headed by the name of their scenario, and those that have a look have that of it. */
export function prepareScenarioForSaving(scenario: Scenario): Scenario {
  const { actions } = scenario;
  const label = scenario.label.trim();
  const look = getScenarioLook(scenario);
  const renew = ({ configuration, properties, ...action }: ScenarioAction): ScenarioAction => ({
    ...action,
    configuration: { ...configuration, subject: label },
    properties: { ...properties, ...(properties?.iconId && look) },
  });
  return {
    ...scenario,
    label,
    actions: actions?.map((action) => (isMessage(action) ? renew(action) : action)),
  };
}

/** If only the name, or only on and off, has changed, that alone is sent to the gateway. */
export function findSingleChange(
  known: Scenario,
  scenario: Scenario,
): 'label' | 'active' | undefined {
  const isOnly = (field: 'label' | 'active') =>
    areScenariosEqual({ ...known, [field]: scenario[field] }, scenario);
  if (isOnly('active')) return 'active';
  return isOnly('label') && !scenario.actions?.some(isMessage) ? 'label' : undefined;
}

/** The gateway refuses new tasks for things that are gone, but keeps those that it already has. */
export function hasNewTaskForGoneThing(
  scenario: Scenario,
  things: ReadonlyMap<string, unknown>,
): boolean {
  const items = getTasksOfScenario(scenario).flatMap(({ configuration }) =>
    Object.entries(configuration?.items ?? {}),
  );
  return items.some(([uid, task]) => task === null && !things.has(itemUIDtoThingUID(uid)));
}

function isMessage({ category }: ScenarioAction): boolean {
  return category === 'PUSH_MESSAGE';
}
