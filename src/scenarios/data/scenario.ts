import type { GeofenceAssignment } from './geofence-assignment';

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
  readonly actions?: ScenarioAction[];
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
  /** The trigger counts only while all of them hold. */
  readonly conditions?: ScenarioTask[];
}

export interface ScenarioAction extends ScenarioTask {
  /** After this time, the device is again as it was before. */
  readonly backToInitialState?: TaskDuration;
  readonly delayedExecution?: TaskDuration;
}

export interface TaskDuration {
  readonly value: number;
  readonly unit: ScenarioDurationUnit;
}

export enum ScenarioDurationUnit {
  HOURS = 'HOURS',
  MINUTES = 'MINUTES',
  SECONDS = 'SECONDS',
}

/** Most fields depend on the category. */
export interface TaskConfiguration {
  /** By the uid of each item, the uid of the gateway's task for it; or a list of phones. */
  readonly items?: Readonly<Record<string, string | null>> | string[];
  /** The gateway keeps all items in one task. */
  readonly hasItemsList?: boolean;
  /** The uuids of the phones and addresses that get the message. */
  readonly recipients?: string[];
  /** Which place and phones a task of presence watches. */
  readonly geofenceAssignmentUID?: string | null;
  readonly [field: string]: unknown;
}

/** The device to which a tap on a message leads. */
export interface MessageLink {
  /** The tab of the app. */
  readonly tabPageName: string;
  readonly subPage: string;
  /** "IMAGE_GALLERY" opens the pictures of the device. */
  readonly specificTarget?: string;
  /** What the link was called when the user chose it. */
  readonly specificTargetLabel: string;
}

export interface TaskProperties extends Partial<MessageLink> {
  /** The look of the scenario, for its messages. */
  readonly iconId?: string | null;
  readonly color?: string | null;
  /**
   * The app's own id of the task: the gateway's tasks with the same one are one here. Whoever edits a
   * task puts a new one in its place, with a new id. So tasks with the same id say the same.
   */
  readonly webUid?: string;
  /** The step of the template that made it. */
  readonly templateStep?: number;
  readonly childMapping?: ChildMapping;
  /** Of an edited task, what it was known by before. `same-task.ts` looks at that. */
  readonly formerIds?: string[];
  /**
   * Of a task of presence that an editor has made: the gateway gets it before the scenario. Until then
   * nobody else knows it.
   */
  readonly assignment?: GeofenceAssignment;
}

/**
 * By the uid of each of the gateway's triggers that are one here, the conditions that it keeps there. They
 * stand in the same order under each of them.
 */
export type ChildMapping = Readonly<Record<string, TaskIdentifier[]>>;

export interface TaskIdentifier {
  /** Null where a trigger lacks the condition of another one. */
  readonly uid: string | null;
  readonly category?: string;
}
