import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import type { Thing } from '../home/records';
import { startTestHome, type App, type TestHome } from '../testing';
import type { Assignment, Scenario } from './records';

let home: TestHome;
let app: App;
beforeAll(async () => {
  home = await startTestHome();
});
beforeEach(async () => {
  await home.steer('POST', 'reset');
  app = await home.connectApp();
});
afterAll(() => home.close());

const list = (): Promise<Scenario[]> => app.load('scenarios-v1');
const assignments = (): Promise<Assignment[]> => app.load('geofence-assignments-v1');
const find = async (uid: string) => (await list()).find((scenario) => scenario.uid === uid)!;
const ask = (request: string, body: unknown) =>
  app.request(`scenario.scenario-${request}-v1`, body);

it('keeps a scenario that comes back unchanged as it was', async () => {
  const before = await list();
  expect(before.filter(({ status }) => status === 'INVALID').map(({ uid }) => uid)).toEqual([
    'scenario:carport',
  ]);
  for (const scenario of before) {
    const sent = { ...scenario, template: {}, scenarioTemplate: 'CUSTOM' };
    expect(await ask('update-request', sent)).toMatchObject({ status: 200 });
  }
  expect(await list()).toEqual(before);
});

it('names new tasks and ties assignments to them', async () => {
  const uid = 'geofence:assignment:00000000000000ff';
  const assignment = { uid, geofenceUID: 'geofence:home', deviceUUIDs: [] };
  await app.request('geofence.geofence-assignment-add-request-v1', assignment);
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
    configuration: { geofenceAssignmentUID: uid },
    properties: { templateStep: '0' },
    conditions: [],
  });
  const stored = (await assignments()).find((one) => one.uid === uid);
  expect(stored?.scenarioComponentUID).toBe(added.triggers[0].uid);
  expect(await ask('add-request', added)).toMatchObject({ status: 409 });

  await app.request('geofence.geofence-assignment-remove-request-v1', uid);
  expect((await find(added.uid)).status).toBe('INVALID');
  expect(await ask('update-request', { ...scenario, uid: 'nowhere' })).toMatchObject({
    status: 404,
  });
});

it('carries out what a person or a key starts', async () => {
  const isOn = async (uid: string) => {
    const things: Thing[] = await app.load('things-v2');
    return things.flatMap(({ items }) => items).find((item) => item.uid === uid)?.state.value;
  };
  expect(await ask('manual-trigger-request', { uid: 'scenario:laundry' })).toMatchObject({
    status: 409,
  });
  await ask('manual-trigger-request', { uid: 'scenario:good-night' });
  await expect.poll(() => isOn('qzm:floor-lamp:switch')).toBe(false);
  await home.steer('POST', 'keys/qzm:remote-control:key');
  await expect.poll(() => isOn('qzm:floor-lamp:switch')).toBe(true);
});
