import { createReducer } from '@reduxjs/toolkit';
import {
  addLoadCases,
  type LoadableState,
  type LoadActions,
  LoadStatus,
  sliceSelector,
} from '@hb/core/store';
import type { GeofenceAssignment } from './geofence-assignment';
import { mergeScenario } from './open-scenario';
import type { Scenario, TaskConfiguration } from './scenario';
import * as actions from './scenario-action-creators';
import type { TaskCreationConfig, TaskCreationTitles, TaskDraft } from './scenario-action-creators';

export interface ScenariosState extends LoadableState<Scenario> {
  currentScenario: Scenario | null;
  /** The latest new one, as its template began it. */
  begunScenario: Scenario | null;
  /** Whose presence the scenarios watch, and where: known once one of them is open. */
  assignments: Map<string, GeofenceAssignment>;
  /** Those that were known before. An edited task that goes on without its own makes it anew. */
  formerAssignments: Map<string, GeofenceAssignment>;
  /** Whether `assignments` are all that the gateway has, so that one that is missing has gone. */
  areAssignmentsKnown: boolean;
  /** The open scenario as it is on its way. The user may have changed more since. */
  sentScenario: Scenario | null;
  /** The step of the template that is shown. */
  stepId: number;
  taskCreationState: {
    config: TaskCreationConfig;
    navigationTitles?: TaskCreationTitles;
    taskType?: string;
    /** By the uids of the chosen items, the tasks that serve them; or the phones. */
    items?: TaskConfiguration['items'];
    /** By type, what the editors hold. Whoever looks at an earlier page finds it again. */
    drafts?: Record<string, TaskDraft>;
  };
}

export const selectScenarios = sliceSelector<ScenariosState>('scenarios');

const initialState: ScenariosState = {
  status: LoadStatus.Uninitialized,
  requestError: null,
  map: new Map(),
  currentScenario: null,
  begunScenario: null,
  assignments: new Map(),
  formerAssignments: new Map(),
  areAssignmentsKnown: false,
  sentScenario: null,
  stepId: 0,
  taskCreationState: { config: { taskCategory: null, entryPoint: null, allowedTaskTypes: null } },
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
    .addCase(actions.createScenarioFromTemplate, (state, { payload }) => {
      state.stepId = 0;
      state.begunScenario = payload;
      state.currentScenario = payload;
    })
    .addCase(actions.setCurrentScenario, (state, { payload }) => {
      state.currentScenario = payload;
    })
    .addCase(actions.keepUpWithScenario, (state, { payload: { known, newest } }) => {
      if (!state.currentScenario) return;
      state.currentScenario = mergeScenario(state.currentScenario, known, newest, state);
    })
    .addCase(actions.clearCurrentScenario, (state) => {
      state.currentScenario = null;
    })
    .addCase(actions.setStepId, (state, { payload }) => {
      state.stepId = payload;
    })
    .addCase(actions.getAssignments, (state) => {
      state.areAssignmentsKnown = false;
    })
    .addCase(actions.getAssignmentsFinished, (state, { payload }) => {
      state.areAssignmentsKnown = true;
      state.formerAssignments = new Map([...state.formerAssignments, ...state.assignments]);
      state.assignments = new Map(payload.map((assignment) => [assignment.uid, assignment]));
    })
    .addCase(actions.sendScenario, (state, { payload }) => {
      state.sentScenario = payload;
    })
    .addCase(actions.addAssignments, ({ assignments }, { payload }) => {
      for (const assignment of payload) assignments.set(assignment.uid, assignment);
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
    .addCase(actions.changeTaskDraft, ({ taskCreationState }, { payload }) => {
      const { taskType, fields } = payload;
      const { drafts } = taskCreationState;
      taskCreationState.drafts = { ...drafts, [taskType]: { ...drafts?.[taskType], ...fields } };
    }),
);
