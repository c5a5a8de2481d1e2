import { expect } from '@playwright/test';
import type { Task } from '../../simulator/scenarios/records';
import type { Home } from './home';

/** A task as people think of it: one for all its items. */
export interface PlannedTask {
  readonly category: string;
  /** For tasks of presence, these are the settings of their assignment. */
  readonly configuration?: Readonly<Record<string, unknown>>;
  /** The uids of the items without "qzm:". The gateway keeps a task for each. */
  readonly items?: readonly string[];
  readonly backToInitialState?: Task['backToInitialState'];
  readonly conditions?: readonly PlannedTask[];
}

export interface StoredTask extends Omit<PlannedTask, 'items'> {
  readonly uid: unknown;
  readonly conditions: readonly StoredTask[];
}

/** The triggers of a scenario and then its actions, as the gateway keeps them. */
export async function readTasks(home: Home, label: string): Promise<StoredTask[]> {
  const scenario = (await home.getScenarios()).find((one) => one.label === label);
  const assignments = await home.getAssignments();
  const read = ({ configuration, conditions = [], ...task }: Task): StoredTask => {
    const { geofenceAssignmentUID, items, ...others } = configuration;
    const settings = { ...others, ...(items && { items }) };
    const { geofenceUID, deviceUUIDs, geofenceStateBehaviour } =
      assignments.find(({ uid }) => uid === geofenceAssignmentUID) ?? {};
    return {
      uid: task.uid,
      category: task.category,
      configuration: { ...settings, geofenceUID, deviceUUIDs, geofenceStateBehaviour },
      backToInitialState: task.backToInitialState,
      conditions: conditions.map(read),
    };
  };
  return [...(scenario?.triggers ?? []), ...(scenario?.actions ?? [])].map(read);
}

/** The tasks that the gateway should keep for these. */
export function expectTasks(tasks: readonly PlannedTask[]): StoredTask[] {
  return tasks.flatMap(({ items = [undefined], conditions = [], ...task }) =>
    items.map((item) => ({
      uid: expect.any(String),
      category: task.category,
      configuration: { ...task.configuration, ...(item && { item: `qzm:${item}` }) },
      backToInitialState: task.backToInitialState,
      conditions: expectTasks(conditions),
    })),
  );
}
