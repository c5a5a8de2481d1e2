import { geofences, recipients } from '../simulator/users/people';
import { expect, test } from './support/journey';
import { Scenarios } from './support/scenarios';
import { TaskWizard } from './support/task-wizard';

const presence = {
  uid: 'geofence:assignment:00000000000000a1',
  geofenceUID: geofences.office.uid,
  deviceUUIDs: [recipients.ben.uuid],
  geofenceStateBehaviour: 'EVERYBODY_IN_FENCE',
};

const switching = (item: string, value: boolean, more = {}) => ({
  category: 'SWITCH',
  configuration: { item: `qzm:${item}`, value },
  ...more,
});
const lamps = { properties: { webUid: 'lamps' } };

/** These tasks hold values that the app does not put into new ones. */
const scenario = {
  label: 'Allerlei',
  active: true,
  properties: { scenarioTemplate: 'CUSTOM' },
  triggers: [
    switching('bathroom-switch:switch-2', false, {
      conditions: [switching('washing-machine:switch', false)],
    }),
    {
      category: 'KEY',
      configuration: { item: 'qzm:hall-keypad:key-2', pushed: true, pushType: 'LONG' },
    },
    {
      category: 'INACTIVITY',
      configuration: {
        ...{ days: [6], from: '08:01', to: '07:00' },
        items: ['qzm:hall-keypad:key-3', 'qzm:hall-motion:motion'],
      },
    },
    { category: 'GEOLOCATION', configuration: { geofenceAssignmentUID: presence.uid } },
  ],
  actions: [
    switching('night-light:switch', true, lamps),
    switching('floor-lamp:switch', true, lamps),
    switching('bathroom-switch:switch-2', true, {
      backToInitialState: { value: 2, unit: 'HOURS' },
      delayedExecution: { value: 90, unit: 'SECONDS' },
    }),
    {
      category: 'IMAGE',
      configuration: { item: 'qzm:driveway-camera:image', imageCount: 10, interval: 60 },
    },
    {
      category: 'PUSH_MESSAGE',
      configuration: {
        ...{ recipients: [recipients.mia.uuid], subject: 'Allerlei', message: 'APP' },
        ...{ template: 'notification', configuration: { sound: 'bell' } },
      },
    },
  ],
};

test('a task that somebody only looks through loses nothing but a device that is gone', async ({
  app,
  home,
  page,
}) => {
  await app.startFirst();
  const uid = await home.addScenario(scenario, [presence]);
  const read = async () => {
    const stored = (await home.getScenarios()).find((one) => one.uid === uid);
    // The app gives each task that went through an editor a new `webUid`.
    const text = JSON.stringify(stored, (key, value) => (key === 'webUid' ? undefined : value));
    return { scenario: JSON.parse(text), assignments: await home.getAssignments() };
  };
  const before = await read();
  await home.removeThing('qzm:floor-lamp');

  await app.tabs.getByText('Szenarien').click();
  const scenarios = new Scenarios(page);
  const wizard = new TaskWizard(page);
  await scenarios.open('Allerlei');
  const rows = scenarios.detail.locator('hb-scenario-task');
  await expect(rows).toHaveCount(9);
  const warning = rows.getByText('Ein Gerät gibt es nicht mehr');
  await expect(warning).toHaveCount(1);
  for (const row of await rows.all()) {
    await row.getByRole('button').last().click();
    await wizard.lookThrough();
  }
  await expect(warning).toHaveCount(0);
  await scenarios.saveButton.click();
  await expect(scenarios.saveButton).toBeHidden();
  expect(await home.countRequests('scenario-update-request')).toBe(1);
  before.scenario.actions.splice(1, 1);
  expect(await read()).toEqual(before);
});
