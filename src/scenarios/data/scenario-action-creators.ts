import { createAction, type EntryMap } from '@hb/core/store';
import type { Scenario } from './scenario';

/** What the wizard for a new task knows when it starts. */
export interface TaskCreationConfig {
  readonly taskCategory: string | null;
  readonly entryPoint: unknown;
  readonly allowedTaskTypes: readonly string[] | null;
}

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
export const setCurrentScenarioInit = createAction<Scenario>('SET_CURRENT_SCENARIO_INIT');
export const setCurrentScenarioFinished = createAction<Scenario>('SET_CURRENT_SCENARIO_FINISHED');
export const createScenarioFromTemplateFinished = createAction<Scenario>(
  'CREATE_SCENARIO_FROM_TEMPLATE_FINISHED',
);
export const clearCurrentScenario = createAction('CLEAR_CURRENT_SCENARIO');
export const setStepId = createAction<number>('SET_STEP_ID');
export const setTaskDependency = createAction<{ uid: string; value: unknown }>(
  'SET_TASK_DEPENDENCY',
);
export const clearTaskDependencies = createAction('CLEAR_TASK_DEPENDENCIES');

export const startTaskCreation = createAction('START_TASK_CREATION');
export const finishTaskCreation = createAction('FINISH_TASK_CREATION');
export const initializeScenarioTaskCreation = createAction<TaskCreationConfig>(
  'INITIALIZE_SCENARIO_TASK_CREATION',
);
export const setTaskCreationNavigationTitles = createAction<TaskCreationTitles>(
  'SET_TASK_CREATION_NAVIGATION_TITLES',
);
export const setTaskCreationTaskType = createAction<string>('SET_TASK_CREATION_TASK_TYPE');
export const setTaskCreationThingItems = createAction<unknown>('SET_TASK_CREATION_THING_ITEMS');
