/** What the home does by itself, in the form in which the app shows and edits it. */
export interface Scenario {
  /** Absent until the gateway keeps the scenario. */
  readonly uid?: string;
  readonly label: string;
  readonly active?: boolean;
  readonly status?: string;
  /** The id of the template that it was made from. */
  readonly scenarioTemplate?: string;
  readonly properties?: ScenarioProperties;
  /** What starts it. */
  readonly triggers?: ScenarioTrigger[];
  readonly actions?: ScenarioTask[];
}

export interface ScenarioProperties {
  readonly scenarioTemplate?: string;
  /** The look that the user has chosen in place of the template's. */
  readonly iconId?: string;
  readonly color?: string;
}

export interface ScenarioTask {
  /** Absent until the gateway keeps the task. One for several items has that of the first. */
  readonly uid?: string | null;
  readonly category?: string;
  readonly configuration?: TaskConfiguration;
  readonly properties?: TaskProperties;
}

export interface ScenarioTrigger extends ScenarioTask {
  /** What has to hold as well. */
  readonly conditions?: ScenarioTask[];
}

/** Most fields depend on the category. */
export interface TaskConfiguration {
  /** By the item's uid, that of the gateway's task for it; or the uids of phones. */
  readonly items?: Readonly<Record<string, string | null>> | string[];
  /** The gateway keeps all items in one task. */
  readonly hasItemsList?: boolean;
  /** Who gets a message. */
  readonly recipients?: string[];
  /** Which place and phones a task of presence watches. */
  readonly geofenceAssignmentUID?: string | null;
  readonly [field: string]: unknown;
}

export interface TaskProperties {
  /** The app's own id of the task: the gateway's tasks with the same one are one here. */
  readonly webUid?: string;
  /** The step of the template that made it. */
  readonly templateStep?: number;
  /** By the uid of each of the gateway's triggers, the conditions that it keeps there. */
  readonly childMapping?: ChildMapping;
}

export type ChildMapping = Readonly<Record<string, TaskIdentifier[]>>;

export interface TaskIdentifier {
  readonly uid: string;
  readonly category?: string;
}
