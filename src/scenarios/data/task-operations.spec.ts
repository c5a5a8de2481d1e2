import type { Scenario } from './scenario';
import {
  assign,
  createTask,
  createTaskRecord,
  createTemplateFromTrigger,
  getAssignmentOfTask,
} from './task-operations';

const stored = {
  ...createTaskRecord('SWITCH', { items: { lamp: 't1', fan: 't2' } }, 1),
  uid: 't1',
  conditions: [createTaskRecord('TIME_SPAN', {})],
};
const childMapping = { t1: [{ uid: 'c1' }] };
const trigger = { ...stored, properties: { ...stored.properties, childMapping } };
const scenario: Scenario = { label: '', triggers: [createTaskRecord('MANUAL', {}), trigger] };

it.each([
  ['SWITCH', 't1', 't2', childMapping],
  ['DIMMER', undefined, null, undefined],
])('puts a changed trigger in the old place: %s', (category, uid, fan, mapping) => {
  const edited = createTaskRecord(category, { items: { fan: 't2', heater: null } }, 3);
  expect(createTask(scenario, 'triggers', edited, trigger).triggers).toEqual([
    scenario.triggers![0],
    {
      uid,
      category,
      configuration: { items: { fan, heater: null } },
      properties: {
        webUid: edited.properties!.webUid,
        templateStep: 1,
        childMapping: mapping,
        formerIds: expect.any(Array),
      },
      conditions: trigger.conditions,
    },
  ]);
  // It is gone meanwhile.
  expect(createTask({ label: '' }, 'triggers', edited, trigger).triggers).toEqual([edited]);
});

it('gives a further trigger an assignment of its own', () => {
  const assignment = { uid: 'a', geofenceUID: 'home', deviceUUIDs: [], scenarioComponentUID: 't' };
  const watching = {
    ...assign(createTaskRecord('NOBODY_HOME', {}), assignment),
    uid: 't',
    conditions: [createTaskRecord('CONTACT', { items: { window: null }, value: true })],
  };
  const copy = createTemplateFromTrigger(watching, new Map());
  const { uid, ...others } = getAssignmentOfTask(copy, new Map())!;
  expect(uid).toMatch(/^geofence:assignment:[0-9a-f]{16}$/);
  expect(others).toEqual({ geofenceUID: 'home', deviceUUIDs: [], scenarioComponentUID: null });
  expect(copy).toMatchObject({
    configuration: { geofenceAssignmentUID: uid },
    conditions: [{ configuration: { items: {}, value: true } }],
  });
  expect(copy.uid).toBeUndefined();
});
