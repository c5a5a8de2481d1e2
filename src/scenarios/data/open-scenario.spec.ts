/*
 * Checks how an open scenario takes in news from the gateway without losing what the user has
 * changed. The first tests write scenarios as short strings and compare results with
 * areScenariosEqual. The later ones send real tasks through the transfer functions and back, so
 * that they carry uids as after saving, and then merge, save again and look at items and uids.
 */
import { areScenariosEqual, mergeScenario } from './open-scenario';
import type { Scenario, ScenarioTask, ScenarioTrigger } from './scenario';
import { transferToScenarioDTO, type TransferTask } from './scenario-sending';
import { transferToScenarioWebModel } from './scenario-transfer';
import {
  createCondition,
  createTask,
  createTaskRecord,
  deleteTaskInScenario,
} from './task-operations';

/**
 * Tasks by their web uids; a trigger's conditions follow a colon. Who edits a task adds a digit. The
 * gateway knows those from "a" to "c".
 */
const create = (label: string, triggers: string): Scenario => ({
  uid: 's',
  label,
  active: true,
  triggers: triggers.split(' ').map((text) => {
    // "a:x,y" becomes trigger "a" with the conditions "x" and "y".
    const [webUid, ...conditions] = text.split(/[:,]/);
    // "a2" has the uid "a" and the web uid "a2", so it is an edited "a". "x" sorts after "d" and
    // gets no uid, like a task that was never saved.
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

// Each row has the user's label and triggers, then the gateway's, then the expected ones. With "a
// b x" against "b2 c", the untouched "a" goes, "b" becomes "b2", "x" stays and "c" is added.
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
      // An edited "a1" keeps the uid "a" only while the gateway's newest triggers include it.
      // Otherwise it must have none.
      expect(uid).toBe(stored.find((other) => other === properties!.webUid![0]));
    }
  },
);

it('takes another order of tasks for no change', () => {
  const equal = (triggers: string) =>
    areScenariosEqual(create('A', 'a:x,y b'), create('A', triggers));
  // Order does not count, neither of triggers nor of conditions. A condition under another trigger
  // does, and so does a missing one.
  expect(['b a:y,x', 'b:x a:y', 'a b'].map(equal)).toEqual([true, false, false]);
});

describe('when another phone has saved first', () => {
  // Shared by all calls of store, so that no two new tasks get the same uid.
  let counter = 0;
  /** The scenario as phones read it again once the gateway has stored it. */
  const store = (scenario: Scenario): Scenario => {
    // Only tasks without a uid get one, at both levels. Those the gateway already had keep theirs,
    // which is how an edited task is found again.
    const keep = (task: TransferTask): TransferTask => ({
      ...task,
      uid: task.uid ?? `g${++counter}`,
      conditions: task.conditions?.map(keep),
    });
    const { triggers, ...sent } = transferToScenarioDTO(scenario);
    return transferToScenarioWebModel({ ...sent, uid: 's', triggers: triggers.map(keep) }, '')!;
  };
  const on = (...items: string[]): ScenarioTask =>
    createTaskRecord('SWITCH', { items: Object.fromEntries(items.map((item) => [item, null])) });
  // Two items in the trigger and two in its condition, because the gateway keeps a task for each
  // item and the uids of all of them have to survive a merge.
  const known = store({
    label: '',
    triggers: [{ ...on('key1', 'key2'), conditions: [on('lamp', 'fan')] }],
  });
  const [trigger] = known.triggers!;
  const [condition] = trigger.conditions!;
  // Without a previous condition the task is added, with one it takes that one's place.
  const put = (scenario: Scenario, task: ScenarioTask, previous?: ScenarioTask): Scenario =>
    createCondition(scenario, trigger, task, previous)!;
  const remove = (scenario: Scenario): Scenario =>
    deleteTaskInScenario(scenario, 'conditions', condition);
  const time = createTaskRecord('TIME', {});
  const listItems = ({ configuration }: ScenarioTask) =>
    Object.keys(configuration?.items ?? {}).join();
  // The trigger's items come first, then those of each condition. A task without items, such as
  // the time, gives an empty text.
  const list = ({ conditions = [], ...task }: ScenarioTrigger) => [
    listItems(task),
    ...conditions.map(listItems),
  ];

  // Each row has the user's unsaved scenario, what the other phone has saved, and the items
  // expected after both. In the first, the user left "lamp,fan" alone, so the other phone's "lamp"
  // counts, and the new conditions of both stay.
  it.each<[string, Scenario, Scenario, string[]]>([
    [
      'its condition is new that came with one device less in another',
      put(known, on('here')),
      put(put(known, on('lamp'), condition), on('there')),
      ['key1,key2', 'lamp', 'here', 'there'],
    ],
    [
      'its condition is new that came for a deleted one',
      put(known, on('heater'), condition),
      put(remove(known), on('there')),
      ['key1,key2', 'heater', 'there'],
    ],
    [
      'its condition stays with a trigger that is of another type now',
      createTask(known, 'triggers', time, trigger),
      put(known, on('there')),
      ['', 'lamp,fan', 'there'],
    ],
    [
      'a condition with other devices is still the same',
      put(known, on('lamp'), condition),
      put(known, on('heater', 'cooler'), condition),
      ['key1,key2', 'lamp'],
    ],
  ])('%s', (_, here, there, expected) => {
    const newest = store(there);
    // The merged scenario is stored once more, since wrong uids would show only when it is sent.
    const saved = store(mergeScenario(here, known, newest, surroundings));
    expect(saved.triggers!.map(list)).toEqual([expected]);
    // All of the gateway's triggers have the same conditions.
    const { triggers } = transferToScenarioDTO(saved);
    const uids = triggers.flatMap(({ conditions }) => conditions!.map(({ uid }) => uid));
    // A uid that occurs twice would put one of the gateway's conditions under two triggers.
    expect(new Set(uids).size).toBe(uids.length);
    // The check for duplicates alone would let a single null pass.
    expect(uids).not.toContain(null);
  });

  it('knows a new task that was changed again before the gateway has told of it', () => {
    const task = on('heater');
    const sent = createTask(known, 'triggers', task);
    const newest = store(sent);
    const edited = createTask(sent, 'triggers', on('cooler'), task);
    // No sent scenario is given, so the merge compares with the known copy, which has neither
    // "heater" nor "cooler". Only the ids that "cooler" took over from "heater" tie it to the
    // stored task. Without them, "heater" would come back as a third trigger.
    const merged = mergeScenario(edited, known, newest, surroundings);
    expect(merged.triggers!.map(listItems)).toEqual(['key1,key2', 'cooler']);
  });
});
