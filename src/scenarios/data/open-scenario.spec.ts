import { areScenariosEqual, mergeScenario } from './open-scenario';
import type { Scenario } from './scenario';

/** Tasks by their web uids; a trigger's conditions follow a colon. */
const create = (label: string, triggers: string, uid?: string): Scenario => ({
  uid: 's',
  label,
  active: true,
  triggers: triggers.split(' ').map((text) => {
    const [webUid, ...conditions] = text.split(/[:,]/);
    const toTask = (name: string) => ({ uid, properties: { webUid: name } });
    return { ...toTask(webUid), conditions: conditions.map(toTask) };
  }),
  actions: [],
});

it.each([
  ['nothing', 'A', 'a b', 'B', 'b c', 'B', 'b c'],
  ['the name', 'X', 'a b', 'A', 'b c', 'X', 'b c'],
  ['a trigger', 'A', 'a b x', 'B', 'b c', 'B', 'b x c'],
  ['a trigger that was deleted', 'A', 'x b', 'A', 'b', 'A', 'x b'],
  ['a condition', 'A', 'a:x b', 'A', 'a:y b', 'A', 'a:x,y b'],
])(
  'takes over what another phone has changed, but for %s that the user has',
  (_, label, triggers, newLabel, newTriggers, expectedLabel, expectedTriggers) => {
    const newest = create(newLabel, newTriggers, 'stored');
    const merged = mergeScenario(create(label, triggers), create('A', 'a b'), newest);
    expect(areScenariosEqual(merged, create(expectedLabel, expectedTriggers))).toBe(true);
    const uids = merged.triggers!.map(({ uid, properties }) => [properties!.webUid, uid]);
    for (const { uid, properties } of newest.triggers!) {
      expect(uids).toContainEqual([properties!.webUid, uid]);
    }
  },
);
