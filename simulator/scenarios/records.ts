export interface Duration {
  value: number;
  unit: 'HOURS' | 'MINUTES' | 'SECONDS';
}

/** A trigger, a condition or an action. Each is about one item at most. */
export interface Task {
  uid: string;
  category: string;
  configuration: TaskConfiguration;
  properties: Record<string, string>;
  /** Only a trigger has conditions, and only an action has durations. */
  conditions?: Task[];
  backToInitialState?: Duration;
  delayedExecution?: Duration;
}

/** The settings of a task. Which of them it has depends on its category. */
export interface TaskConfiguration {
  item?: string;
  /** Null in a task that is about no items. */
  items?: string[] | null;
  value?: boolean | number | string;
  operator?: 'LT' | 'GT' | 'EQ';
  pushed?: boolean;
  pushType?: string;
  tone?: number;
  imageCount?: number;
  interval?: number;
  days?: number[];
  at?: string;
  from?: string;
  to?: string;
  astroTime?: string;
  astroTimeSpan?: string;
  geofenceAssignmentUID?: string;
  scenario?: string;
  recipients?: string[];
  subject?: string;
  message?: string;
  template?: string;
  configuration?: object;
}

export interface Scenario {
  uid: string;
  label: string;
  active: boolean;
  /** INVALID when the scenario names something that is gone. */
  status: 'VALID' | 'INVALID';
  properties: { scenarioTemplate?: string; iconId?: string; color?: string };
  triggers: Task[];
  actions: Task[];
}

/** Which phones have to enter or leave a geofence for a presence task. */
export interface Assignment {
  uid: string;
  geofenceUID: string;
  deviceUUIDs: string[];
  geofenceStateBehaviour: string;
  /** The uid of the stored task that uses the assignment. */
  scenarioComponentUID: string | null;
}

/** All tasks of a scenario. Conditions follow their trigger. */
export function allTasks({ triggers, actions }: Pick<Scenario, 'triggers' | 'actions'>): Task[] {
  return [...triggers.flatMap((trigger) => [trigger, ...(trigger.conditions ?? [])]), ...actions];
}
