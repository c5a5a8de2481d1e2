import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import {
  addLoadCases,
  type LoadableState,
  type LoadActions,
  LoadStatus,
  sliceSelector,
} from '@hb/core/store';
import type { Scenario } from './scenario';
import * as actions from './scenario-action-creators';
import type { TaskCreationConfig, TaskCreationTitles } from './scenario-action-creators';

export interface ScenariosState extends LoadableState<Scenario> {
  currentScenario: Scenario | null;
  /** What hung on tasks that were deleted from the current scenario, until it is saved. */
  taskDependencies: Record<string, unknown>;
  /** The step of the template that is shown. */
  stepId: number;
  taskCreationState: {
    config: TaskCreationConfig;
    navigationTitles?: TaskCreationTitles;
    taskType?: string;
    items?: unknown;
  };
  startedTaskCreation: boolean | null;
}

export const selectScenarios = sliceSelector<ScenariosState>('scenarios');

const initialState: ScenariosState = {
  status: LoadStatus.Uninitialized,
  requestError: null,
  map: new Map(),
  currentScenario: null,
  taskDependencies: {},
  stepId: 0,
  taskCreationState: { config: { taskCategory: null, entryPoint: null, allowedTaskTypes: null } },
  startedTaskCreation: null,
};

export const scenarioLoadActions: LoadActions<Scenario> = {
  load: actions.getScenariosInit,
  loaded: actions.getScenariosAfter,
  failed: actions.getScenariosError,
  interrupted: actions.getScenariosInterrupted,
  readCache: actions.getCachedScenarios,
  cacheRead: actions.getCachedScenariosFinished,
};

export const scenariosReducer = createReducer(initialState, (builder) =>
  addLoadCases<Scenario, ScenariosState>(builder, scenarioLoadActions)
    .addCase(actions.addScenario, ({ map }, { payload: scenario }) => {
      if (scenario.uid) map.set(scenario.uid, scenario);
    })
    .addCase(actions.deleteScenario, ({ map }, { payload: uid }) => {
      map.delete(uid);
    })
    .addCase(actions.scenarioStatusChangeFinished, ({ map }, { payload: { uid, status } }) => {
      if (uid && map.get(uid) && status != null) map.get(uid)!.status = status;
    })
    .addCase(actions.changeScenarioLabel, ({ map }, { payload: { uid, label } }) => {
      if (map.get(uid) && label != null) map.get(uid)!.label = label;
    })
    .addCase(actions.changeScenarioActiveState, ({ map }, { payload: { uid, active } }) => {
      if (map.get(uid) && active != null) map.get(uid)!.active = active;
    })
    .addCase(actions.createScenarioFromTemplateFinished, (state, { payload }) => {
      state.stepId = 0;
      state.currentScenario = payload;
    })
    .addCase(actions.clearCurrentScenario, (state) => {
      state.currentScenario = null;
    })
    .addCase(actions.setStepId, (state, { payload }) => {
      state.stepId = payload;
    })
    .addCase(actions.setTaskDependency, (state, { payload: { uid, value } }) => {
      if (uid && value !== undefined) state.taskDependencies[uid] = value;
    })
    .addCase(actions.clearTaskDependencies, (state) => {
      state.taskDependencies = {};
    })
    .addCase(actions.startTaskCreation, (state) => {
      state.startedTaskCreation = true;
    })
    .addCase(actions.finishTaskCreation, (state) => {
      state.startedTaskCreation = false;
    })
    .addCase(actions.initializeScenarioTaskCreation, (state, { payload }) => {
      Object.assign(state, { taskCreationState: { config: payload } });
    })
    .addCase(actions.setTaskCreationNavigationTitles, (state, { payload }) => {
      state.taskCreationState.navigationTitles = payload;
    })
    .addCase(actions.setTaskCreationTaskType, (state, { payload }) => {
      state.taskCreationState.taskType = payload;
    })
    .addCase(actions.setTaskCreationThingItems, (state, { payload }) => {
      state.taskCreationState.items = payload;
    })
    .addMatcher(
      isAnyOf(actions.setCurrentScenarioInit, actions.setCurrentScenarioFinished),
      (state, { payload }) => {
        state.currentScenario = payload;
      },
    ),
);
