import { getUidsOfItems, getUidUnder } from './same-task';
import type { Scenario, ScenarioTask, ScenarioTrigger } from './scenario';

/*
 * The way back to the gateway, which keeps a task for each item of a device. Each of them takes its uid
 * along, so that the gateway renews its tasks and makes no new ones. `scenario-transfer.ts` tells how
 * they became one.
 */

/** A scenario in the form that the gateway takes. */
export interface TransferScenario extends Omit<Scenario, 'triggers' | 'actions'> {
  readonly triggers: TransferTask[];
  readonly actions: TransferTask[];
}

export interface TransferTask {
  readonly uid?: string | null;
  readonly category?: string;
  readonly configuration: Readonly<Record<string, unknown>>;
  readonly properties: Readonly<Record<string, unknown>>;
  readonly conditions?: TransferTask[];
}

export function transferToScenarioDTO(scenario: Scenario): TransferScenario {
  const { scenarioTemplate, properties, triggers = [], actions = [] } = scenario;
  return {
    ...scenario,
    properties: { ...properties, ...(scenarioTemplate && { scenarioTemplate }) },
    triggers: triggers.flatMap((trigger) =>
      separateItems(trigger).map((task) => addConditions(task, trigger)),
    ),
    actions: actions.flatMap(separateItems),
  };
}

/** A task that concerns devices, but none yet, stays on this phone. */
export function isSent({ configuration }: ScenarioTask): boolean {
  const { items, hasItemsList } = configuration ?? {};
  return !items || Array.isArray(items) || hasItemsList || Object.keys(items).length > 0;
}

function separateItems(task: ScenarioTask): TransferTask[] {
  const { items, hasItemsList, ...others } = task.configuration ?? {};
  const { templateStep } = task.properties ?? {};
  const properties = {
    ...task.properties,
    templateStep: templateStep === undefined ? undefined : `${templateStep}`,
    // The gateway knows none of these fields.
    assignment: undefined,
    childMapping: undefined,
    formerIds: undefined,
  };
  const sent = { ...task, properties };
  if (!items) return [{ ...sent, configuration: others }];
  if (Array.isArray(items) || hasItemsList) {
    const list = Array.isArray(items) ? items : Object.keys(items);
    return [{ ...sent, configuration: { ...others, items: list } }];
  }
  return getUidsOfItems(task, items).map(([item, uid]) => ({
    ...sent,
    uid,
    configuration: { ...others, item },
  }));
}

/** Every one of the gateway's triggers has conditions of its own. */
function addConditions(
  task: TransferTask,
  { conditions, properties }: ScenarioTrigger,
): TransferTask {
  if (!conditions) return task;
  const own = (condition: TransferTask) => ({
    ...condition,
    uid: getUidUnder(task.uid, condition.uid, properties?.childMapping),
  });
  return { ...task, conditions: conditions.flatMap(separateItems).map(own) };
}
