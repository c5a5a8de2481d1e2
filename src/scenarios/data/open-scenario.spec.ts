import { areScenariosEqual, mergeScenario } from './open-scenario';
import type { Scenario } from './scenario';

/**
 * Tasks by their web uids; a trigger's conditions follow a colon. Who edits a task adds a digit. The
 * gateway knows those from "a" to "c".
 */
const create = (label: string, triggers: string): Scenario => ({
  uid: 's',
  label,
  active: true,
  triggers: triggers.split(' ').map((text) => {
    const [webUid, ...conditions] = text.split(/[:,]/);
    const toTask = (name: string) => ({
      uid: name < 'd' ? name[0] : undefined,
      properties: { webUid: name },
    });
    return { ...toTask(webUid), conditions: conditions.map(toTask) };
  }),
  actions: [],
});
const surroundings = {
  assignments: new Map(),
  formerAssignments: new Map(),
  sentScenario: null,
};

it.each([
  ['nothing', 'A', 'a b', 'B', 'b c', 'B', 'b c'],
  ['the name', 'X', 'a b', 'A', 'b c', 'X', 'b c'],
  ['a new trigger', 'A', 'a b x', 'B', 'b2 c', 'B', 'b2 x c'],
  ['a trigger', 'A', 'a1 b', 'A', 'a2:y b', 'A', 'a1:y b'],
  ['a trigger that was deleted', 'A', 'a1:x b', 'A', 'b', 'A', 'a1:x b'],
  ['a deleted trigger', 'A', 'b', 'A', 'a2 b', 'A', 'b'],
  ['a condition', 'A', 'a:x b', 'A', 'a2:y b', 'A', 'a2:x,y b'],
])(
  'takes over what another phone has changed, but for %s that the user has',
  (_, label, triggers, newLabel, newTriggers, expectedLabel, expectedTriggers) => {
    const newest = create(newLabel, newTriggers);
    const merged = mergeScenario(create(label, triggers), create('A', 'a b'), newest, surroundings);
    expect(areScenariosEqual(merged, create(expectedLabel, expectedTriggers))).toBe(true);
    // What the gateway does not have any more is new to it.
    const stored = newest.triggers!.map(({ uid }) => uid);
    for (const { uid, properties } of merged.triggers!) {
      expect(uid).toBe(stored.find((other) => other === properties!.webUid![0]));
    }
  },
);
