import * as actions from './scenario-action-creators';
import { scenariosReducer } from './scenarios.reducer';

const evening = { uid: 's1', label: 'Abend', active: true, status: 'VALID' };
const state = scenariosReducer(undefined, actions.addScenario(evening));

it('takes only the status from a report of the status', () => {
  const report = { uid: 's1', label: 'other', status: 'INVALID' };
  const { map } = scenariosReducer(state, actions.scenarioStatusChangeFinished(report));
  expect(Object.fromEntries(map)).toEqual({ s1: { ...evening, status: 'INVALID' } });
});

it.each([
  actions.scenarioStatusChangeFinished({ uid: 's2', label: '', status: 'VALID' }),
  actions.changeScenarioActiveState({ uid: 's2', active: true }),
])('makes no partial scenario of $type for an unknown one', (action) => {
  expect(scenariosReducer(state, action)).toBe(state);
});

it('starts each new task without the titles and items of the last one', () => {
  const config = { taskCategory: 'TRIGGER', entryPoint: null, allowedTaskTypes: null };
  const titles = { title: 'Auslöser', subTitle: 'Gerät' };
  const taskCreationState = [
    actions.setTaskCreationNavigationTitles(titles),
    actions.setTaskCreationThingItems(['a:b:c']),
    actions.initializeScenarioTaskCreation(config),
  ].reduce(scenariosReducer, state).taskCreationState;
  expect(taskCreationState).toEqual({ config });
});
