import { expect, test } from './support/journey';
import { Scenarios } from './support/scenarios';
import { TaskWizard } from './support/task-wizard';

test('what people set in a task reaches the gateway exactly so', async ({ app, home, page }) => {
  await app.startFirst();
  await app.tabs.getByText('Szenarien').click();
  const scenarios = new Scenarios(page);
  const wizard = new TaskWizard(page);
  const editor = wizard.wizard;
  const add = (name: string) => scenarios.detail.getByRole('button', { name }).click();
  await scenarios.open('Abendlicht');

  await add('Weiterer Auslöser');
  await wizard.chooseType('Taste');
  await editor.getByRole('button', { name: 'Taster an der Haustür' }).click();
  await editor.getByRole('button', { name: 'Weiter', exact: true }).click();
  await wizard.tick('Taster an der Haustür');
  await editor.getByRole('button', { name: '1', exact: true }).click();
  await wizard.save();

  await add('Weiterer Auslöser');
  await wizard.chooseType('Jemand kommt oder geht');
  await editor.getByRole('button', { name: 'Mias Handy' }).click();
  await editor.getByRole('button', { name: 'Weiter', exact: true }).click();
  await editor.getByRole('button', { name: 'weggeht' }).click();
  await editor.getByRole('button', { name: 'Standort' }).click();
  await editor.getByRole('button', { name: 'Büro' }).click();
  await wizard.save();
  await expect(scenarios.task('Büro (600m) verlassen')).toBeVisible();

  await add('Noch etwas tun');
  await wizard.chooseType('Sirene');
  await wizard.tick('Sirene');
  await editor.getByRole('button', { name: 'Ton' }).click();
  await editor.getByRole('button', { name: 'Gong' }).click();
  await editor.getByRole('button', { name: 'Danach zurückstellen' }).click();
  await editor.getByRole('button', { name: 'Verstanden' }).click();
  await editor.getByRole('textbox', { name: 'Minuten' }).fill('15');
  await wizard.save();

  await add('Noch etwas tun');
  await wizard.chooseType('Nachricht senden');
  await editor.getByRole('button', { name: 'Mias Handy' }).click();
  await editor.getByRole('button', { name: 'Weiter', exact: true }).click();
  // Who goes back to add somebody finds the text again. It is also the name of a group of texts.
  const text = editor.getByRole('textbox', { name: 'Nachricht' });
  await text.fill('APP');
  await page.getByRole('button', { name: 'Zurück' }).click();
  await editor.getByRole('button', { name: 'Bens Handy' }).click();
  // A button takes no second tap within half a second.
  await expect(async () => {
    await editor.getByRole('button', { name: 'Weiter', exact: true }).click({ timeout: 500 });
    await expect(text).toHaveValue('APP', { timeout: 500 });
  }).toPass();
  await editor.getByRole('button', { name: 'Kein Gerät' }).click();
  await wizard.device('Sirene').click();
  await wizard.save();

  await scenarios.saveButton.click();
  const findScenario = async () =>
    (await home.getScenarios()).find(({ label }) => label === 'Abendlicht')!;
  await expect.poll(async () => (await findScenario()).triggers.length).toBe(3);
  const { actions, triggers } = await findScenario();
  expect(triggers.slice(1)).toMatchObject([
    {
      category: 'KEY',
      configuration: { item: 'qzm:hall-keypad:key', pushed: true, pushType: 'SHORT' },
    },
    {
      category: 'GEOLOCATION',
      configuration: { geofenceAssignmentUID: expect.stringMatching(/^geofence:assignment:/) },
    },
  ]);
  expect(actions.slice(1)).toMatchObject([
    {
      category: 'ALARM',
      configuration: { item: 'qzm:hall-siren:alarm', value: true, tone: 3 },
      backToInitialState: { value: 15, unit: 'MINUTES' },
    },
    {
      category: 'PUSH_MESSAGE',
      configuration: { subject: 'Abendlicht', message: 'APP', template: 'notification' },
      properties: { tabPageName: 'Thing', subPage: 'qzm:hall-siren' },
    },
  ]);
  expect(actions.at(-1)!.configuration.recipients).toHaveLength(2);
});
