import { createAction, type EntryMap } from '@hb/core/store';
import type { GeofenceAssignment } from './geofence-assignment';
import type { Scenario, ScenarioTask, ScenarioTrigger, TaskConfiguration } from './scenario';

/** What the wizard for a new task knows when it starts. */
export interface TaskCreationConfig {
  readonly taskCategory: string | null;
  /** A type of task, or a kind: then the user chooses the type. */
  readonly entryPoint: string | null;
  readonly allowedTaskTypes: readonly string[] | null;
  /** Only one device can be chosen. */
  readonly singleSelect?: boolean;
  /** The task that is edited. */
  readonly previousValue?: ScenarioTask;
  /** The trigger that gets the condition. */
  readonly parentTrigger?: ScenarioTrigger;
}

/** By the names that its editor gives them, the fields that the user has changed. */
export type TaskDraft = Readonly<Record<string, unknown>>;

export interface TaskCreationTitles {
  readonly title: string;
  readonly subTitle: string;
}

export const getScenariosInit = createAction<unknown>('GET_SCENARIOS_INIT');
export const getScenariosAfter = createAction<EntryMap<Scenario>>('GET_SCENARIOS_AFTER');
export const getScenariosError = createAction<string>('GET_SCENARIOS_ERROR');
export const getScenariosInterrupted = createAction('GET_SCENARIOS_INTERRUPTED');
export const getCachedScenarios = createAction('GET_CACHED_SCENARIOS');
export const getCachedScenariosFinished = createAction<EntryMap<Scenario>>(
  'GET_CACHED_SCENARIOS_FINISHED',
);

export const addScenario = createAction<Scenario>('ADD_SCENARIO');
export const deleteScenario = createAction<string>('DELETE_SCENARIO');
export const scenarioStatusChangeFinished = createAction<Scenario>(
  'SCENARIO_STATUS_CHANGE_FINISHED',
);
export const changeScenarioLabel = createAction<{ uid: string; label: string }>(
  'CHANGE_SCENARIO_LABEL',
);
export const changeScenarioActiveState = createAction<{ uid: string; active: boolean }>(
  'CHANGE_SCENARIO_ACTIVE_STATE',
);

/** The scenario that is shown or edited. */
export const setCurrentScenario = createAction<Scenario>('SET_CURRENT_SCENARIO');
export const createScenarioFromTemplate = createAction<Scenario>('CREATE_SCENARIO_FROM_TEMPLATE');
/** The gateway has something newer than what was known. */
export const keepUpWithScenario = createAction<{ known: Scenario | undefined; newest: Scenario }>(
  'KEEP_UP_WITH_SCENARIO',
);
export const clearCurrentScenario = createAction('CLEAR_CURRENT_SCENARIO');
export const setStepId = createAction<number>('SET_STEP_ID');
export const getAssignments = createAction('GET_ASSIGNMENTS');
/** Brings all assignments that the gateway has. */
export const getAssignmentsFinished = createAction<readonly GeofenceAssignment[]>(
  'GET_ASSIGNMENTS_FINISHED',
);

/** The scenario is on its way to the gateway. Null once that has told what it has now. */
export const sendScenario = createAction<Scenario | null>('SEND_SCENARIO');
/** The gateway has these, too. */
export const addAssignments = createAction<readonly GeofenceAssignment[]>('ADD_ASSIGNMENTS');

export const initializeScenarioTaskCreation = createAction<TaskCreationConfig>(
  'INITIALIZE_SCENARIO_TASK_CREATION',
);
export const setTaskCreationNavigationTitles = createAction<TaskCreationTitles>(
  'SET_TASK_CREATION_NAVIGATION_TITLES',
);
export const setTaskCreationTaskType = createAction<string>('SET_TASK_CREATION_TASK_TYPE');
export const setTaskCreationThingItems = createAction<NonNullable<TaskConfiguration['items']>>(
  'SET_TASK_CREATION_THING_ITEMS',
);
/** What the user has set in the editor of this type, also when it is not saved yet. */
export const changeTaskDraft = createAction<{ taskType: string; fields: TaskDraft }>(
  'CHANGE_TASK_DRAFT',
);
