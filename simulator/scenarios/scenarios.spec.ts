/*
 * Tests scenarios from outside, through the requests and topics that an app uses, against a test
 * home with the furnished data. `list`, `find` and `assignments` read what is stored, `ask` sends
 * a scenario request, and `add` and `valueOf` serve the tests that run actions. Some actions take
 * real time, so their results are polled. Each test starts with a new `app`, for the tests change
 * devices and reuse a uid.
 */
import { beforeEach, expect, it } from 'vitest';
import type { DecimalValue, Thing } from '../home/records';
import { startTestHome, type App } from '../testing';
import type { Assignment, Scenario } from './records';

const home = await startTestHome();
let app: App;
beforeEach(async () => {
  app = await home.startAfresh();
});

const list = (): Promise<Scenario[]> => app.load('scenarios-v1');
const assignments = (): Promise<Assignment[]> => app.load('geofence-assignments-v1');
const find = async (uid: string) => (await list()).find((scenario) => scenario.uid === uid)!;
/**
 * Completes the name of a request: 'add-request' becomes `scenario.scenario-add-request-v1`. A
 * refusal comes back as a `status` to compare, not as an exception.
 */
const ask = (request: string, body: unknown) =>
  app.request(`scenario.scenario-${request}-v1`, body);

it('keeps a scenario that comes back unchanged as it was', async () => {
  const before = await list();
  expect(before.filter(({ status }) => status === 'INVALID').map(({ uid }) => uid)).toEqual([
    'scenario:carport',
  ]);
  for (const scenario of before) {
    // `store` reads neither `template` nor a `scenarioTemplate` outside `properties`, so both must
    // be missing from the list afterwards.
    const sent = { ...scenario, template: {}, scenarioTemplate: 'CUSTOM' };
    expect(await ask('update-request', sent)).toMatchObject({ status: 200 });
  }
  // Equality covers the uids of the tasks too, which `store` keeps only because it finds them in
  // the stored version. The carport scenario passes although its detector is gone, since it named
  // it before.
  expect(await list()).toEqual(before);
});

it('names new tasks and ties assignments to them', async () => {
  const uid = 'geofence:assignment:00000000000000ff';
  const assignment = {
    uid,
    geofenceUID: 'geofence:home',
    deviceUUIDs: [],
    geofenceStateBehaviour: 'NOBODY_IN_FENCE',
  };
  await app.request('geofence.geofence-assignment-add-request-v1', assignment);
  // This task has no uid, an unknown field in `configuration`, an unknown property and no
  // `conditions`. The expectation below shows what becomes of each.
  const trigger = {
    uid: null,
    category: 'NOBODY_HOME',
    configuration: { geofenceAssignmentUID: uid, hasItemsList: true },
    properties: { templateStep: '0', dependencies: {} },
  };
  const scenario = { label: 'Neu', active: true, properties: {}, triggers: [trigger], actions: [] };
  const { result: added } = await ask('add-request', scenario);
  expect(added.triggers[0]).toEqual({
    uid: expect.any(String),
    category: 'NOBODY_HOME',
    configuration: { geofenceAssignmentUID: uid, items: null },
    properties: { templateStep: '0' },
    conditions: [],
  });
  const stored = (await assignments()).find((one) => one.uid === uid);
  expect(stored?.scenarioComponentUID).toBe(added.triggers[0].uid);
  expect(await ask('add-request', added)).toMatchObject({ status: 409 });

  await app.request('geofence.geofence-assignment-remove-request-v1', uid);
  expect((await find(added.uid)).status).toBe('INVALID');
  // The trigger names the assignment just removed, which would give 400. The answer is 404 because
  // `change` looks for the scenario before it checks names.
  expect(await ask('update-request', { ...scenario, uid: 'nowhere' })).toMatchObject({
    status: 404,
  });
});

const item = 'qzm:floor-lamp:switch';
const message = { subject: '', message: '', template: 'notification', configuration: {} };

// `keepTask` refuses the first three and the MOTION action, by field or category. The other three
// have fitting fields and fail in `checkNames`, which looks at the devices and phones of the home.
it.each<[fault: string, category: string, configuration: object]>([
  ['a field is missing', 'SWITCH', { item }],
  ['a value is of the wrong kind', 'SWITCH', { item, value: 'true' }],
  ['a task is for several items', 'SWITCH', { items: { [item]: null }, value: true }],
  ['a device does something else', 'ALARM', { item, value: true, tone: 1 }],
  ['an action is none', 'MOTION', { item: 'qzm:hall-motion:motion', value: true }],
  ['a device is unknown', 'SWITCH', { item: 'qzm:gone:switch', value: true }],
  ['a phone is unknown', 'PUSH_MESSAGE', { ...message, recipients: ['gone'] }],
])('refuses a scenario when %s', async (_, category, configuration) => {
  const actions = [{ category, configuration }];
  const scenario = { label: 'Neu', active: true, properties: {}, triggers: [], actions };
  const before = await list();
  expect(await ask('add-request', scenario)).toMatchObject({ status: 400 });
  // A scenario enters the collection after all checks, so a refusal leaves no trace.
  expect(await list()).toEqual(before);
});

it('watches only places and phones that are there', async () => {
  const [known] = await assignments();
  const uid = 'geofence:assignment:00000000000000ff';
  // Each round spoils one field of a valid assignment. The uid is a new one, so nothing else is
  // wrong.
  for (const change of [{ geofenceUID: 'gone' }, { deviceUUIDs: ['gone'] }]) {
    const request = 'geofence.geofence-assignment-add-request-v1';
    expect(await app.request(request, { ...known, uid, ...change })).toMatchObject({ status: 400 });
  }
});

const valueOf = async (item: string) => {
  const things: Thing[] = await app.load('things-v2');
  const { state } = things.flatMap(({ items }) => items).find(({ uid }) => uid === item)!;
  // Levels are objects with a `decimalNumber`, switches are bare booleans. With `??` instead of
  // `||`, a level of 0 comes through as 0.
  return (state.value as DecimalValue).decimalNumber ?? state.value;
};
const add = async (trigger: object, actions: object[]): Promise<string> => {
  const scenario = { label: 'Neu', active: true, properties: {}, triggers: [trigger], actions };
  return (await ask('add-request', scenario)).result.uid;
};
const findMessages = async (text: string) => {
  const response = await home.request('GET', '/notification-service/api/v1/notifications');
  const messages: { body: { message: string } }[] = await response.json();
  return messages.filter(({ body }) => body.message === text);
};

it('carries out every type of action, and puts back what changed for a while', async () => {
  // The laundry scenario has no MANUAL trigger.
  expect(await ask('manual-trigger-request', { uid: 'scenario:laundry' })).toMatchObject({
    status: 409,
  });
  const images = `/storage-service/api/v1/gateways/${home.gateway}/cameras/qzm:driveway-camera/images`;
  const countImages = async () => (await (await home.request('GET', images)).json()).length;
  const imagesBefore = await countImages();
  const values: [category: string, item: string, value: boolean | number, more?: object][] = [
    ['ALARM', 'qzm:hall-siren:alarm', true, { tone: 1 }],
    ['DIMMER', 'qzm:dining-light:dimmer', 20],
    ['SHUTTER', 'qzm:terrace-shutter:shutter', 95],
    ['TEMPERATURE_SETPOINT', 'qzm:bedroom-thermostat:temperature-setpoint', 24],
  ];
  const uid = await add({ category: 'MANUAL', configuration: {} }, [
    ...values.map(([category, item, value, more]) => ({
      category,
      configuration: { item, value, ...more },
    })),
    {
      category: 'SWITCH',
      configuration: { item, value: false },
      backToInitialState: { value: 1, unit: 'SECONDS' },
    },
    {
      category: 'IMAGE',
      configuration: { item: 'qzm:driveway-camera:image', imageCount: 2, interval: 1 },
    },
    {
      category: 'SCENARIO_ACTIVATION',
      configuration: { scenario: 'scenario:presence', value: true },
    },
    { category: 'PUSH_MESSAGE', configuration: { ...message, message: 'Fertig', recipients: [] } },
  ]);
  // The second time, too, the lamp goes back to what it was before the first.
  for (let time = 0; time < 2; time++) {
    await ask('manual-trigger-request', { uid });
    // The second run may come while the timer of the first is still pending. `setItem` then takes
    // over the kept value true instead of the current false.
    await expect.poll(() => valueOf(item)).toBe(false);
  }
  for (const [, item, value] of values) await expect.poll(() => valueOf(item)).toBe(value);
  expect((await find('scenario:presence')).active).toBe(true);
  expect(await findMessages('Fertig')).toHaveLength(2);
  // Two runs with two pictures each make four. The second picture of a run is due after 1 second,
  // which is as long as Vitest polls by default, hence the longer timeout.
  await expect.poll(countImages, { timeout: 3000 }).toBe(imagesBefore + 4);
  await expect.poll(() => valueOf(item), { timeout: 3000 }).toBe(true);
});

it('starts what a pressed key stands for, while its conditions hold', async () => {
  // No furnished scenario listens to this key; `good-night` uses `hall-keypad:key`.
  const key = 'qzm:hall-keypad:key-2';
  const trigger = {
    category: 'KEY',
    configuration: { item: key, pushed: true, pushType: 'SHORT' },
    conditions: [
      { category: 'CONTACT', configuration: { item: 'qzm:front-door:contact', value: true } },
      {
        category: 'TEMPERATURE',
        configuration: { item: 'qzm:living-radiator:temperature', operator: 'GT', value: 10 },
      },
    ],
  };
  const told = { ...message, message: 'Tür zu!', recipients: [] };
  await add(trigger, [{ category: 'PUSH_MESSAGE', configuration: told }]);
  await home.steer('POST', `keys/${key}`);
  // The door contact is not true yet, so the first condition fails.
  expect(await findMessages('Tür zu!')).toHaveLength(0);
  await home.steer('PUT', 'items/qzm:front-door:contact', { value: true });
  await home.steer('POST', `keys/${key}`, { pushType: 'LONG' });
  // Presses the key as the app does.
  await app.request('thing.itemstate-value-change-request-v1', {
    itemUID: key,
    value: { pushed: true, pushType: 'SHORT' },
  });
  // The one message is from the last press: the LONG one before it has the wrong `pushType`,
  // although the conditions held by then.
  expect(await findMessages('Tür zu!')).toHaveLength(1);
});
