/*
 * Opens the scenarios of a home to callers in two ways: the Express routes in `orders`, and the
 * topics and requests that `scenariosDomain` lists by name. Both go through `scenariosOf`, so the
 * checks and announcements of `Scenarios` apply whichever way a call comes. Removing an assignment
 * goes to `removeAssignment` instead of the collection itself, because the scenarios that name it
 * need a new status.
 */
import { Router } from 'express';
import { done, homeOf, perHome, type Domain } from '../domain';
import type { Assignment, Scenario } from './records';
import { Scenarios } from './scenarios';

const scenariosOf = perHome((home) => new Scenarios(home));

const orders = Router();
orders.get('/scenarios', (_, response) => {
  response.json(scenariosOf(homeOf(response)).list());
});
orders.get('/assignments', (_, response) => {
  response.json(scenariosOf(homeOf(response)).assignments.list());
});
orders.post('/scenarios', ({ body }, response) => {
  const scenarios = scenariosOf(homeOf(response));
  // Assignments go first: `add` refuses a scenario whose trigger names an assignment that is not
  // there. A body may leave them out if the named ones exist already.
  for (const assignment of body.assignments ?? []) scenarios.assignments.add(assignment);
  // The answer is the stored scenario, with the uids that its new tasks were given.
  response.json(scenarios.add(body.scenario));
});
orders.delete('/scenarios/:uid', ({ params }, response) => {
  // A scenario that switches this one on or off becomes INVALID by the same call.
  scenariosOf(homeOf(response)).remove(params.uid);
  done(response);
});

/** The scenarios of the home, and whose presence they watch. */
export const scenariosDomain: Domain = {
  start: scenariosOf,
  orders,
  topics: {
    'scenarios-v1': (home) => scenariosOf(home).toTopic('scenario.scenarios'),
    'geofence-assignments-v1': (home) =>
      scenariosOf(home).assignments.toTopic('geofence.geofence-assignments'),
  },
  requests: {
    'scenario.scenario-add-request-v1': (home, scenario: Scenario) =>
      scenariosOf(home).add(scenario),
    'scenario.scenario-update-request-v1': (home, scenario: Scenario) =>
      scenariosOf(home).change(scenario),
    'scenario.scenario-remove-request-v1': (home, { uid }: Scenario) =>
      scenariosOf(home).remove(uid),
    'scenario.scenario-label-change-request-v1': (home, { uid, label }: Scenario) =>
      scenariosOf(home).setLabel(uid, label),
    'scenario.scenario-active-change-request-v1': (home, { uid, active }: Scenario) =>
      scenariosOf(home).setActive(uid, active),
    'scenario.scenario-manual-trigger-request-v1': (home, { uid }: Scenario) =>
      scenariosOf(home).runByHand(uid),

    'geofence.geofence-assignment-get-request-v1': (home, uid: string) =>
      scenariosOf(home).assignments.get(uid),
    'geofence.geofence-assignment-add-request-v1': (home, assignment: Assignment) =>
      scenariosOf(home).assignments.add(assignment),
    'geofence.geofence-assignment-change-request-v1': (home, assignment: Assignment) =>
      scenariosOf(home).assignments.change(assignment),
    'geofence.geofence-assignment-remove-request-v1': (home, uid: string) =>
      scenariosOf(home).removeAssignment(uid),
  },
};
