/*
 * Adds tasks to a scenario that is already stored and checks in the home what became of them. The
 * wizard collects devices and settings page by page, its save puts the task into the open
 * scenario, and the scenario's own save button sends the result. One entry with several devices
 * ends up as several stored triggers or actions, whereas a message keeps its recipients together
 * in one action.
 */
import { recipients } from '../simulator/users/people';
import { expect, test } from './support/journey';
import { Scenarios } from './support/scenarios';
import { TaskWizard } from './support/task-wizard';

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };

for (const [screen, viewport] of Object.entries(screens)) {
  test(`a stored scenario gets further tasks on a ${screen}`, async ({ app, home, page }) => {
    await page.setViewportSize(viewport);
    await app.startFirst();
    await app.tabs.getByText('Szenarien').click();
    const scenarios = new Scenarios(page);
    const wizard = new TaskWizard(page);
    await scenarios.open('Abendlicht');

    await scenarios.detail.getByRole('button', { name: 'Weiterer Auslöser' }).click();
    await wizard.enter('Schalter', 'Kaffeemaschine', 'Weiter');
    // Each way back leads back one page, and what was ticked is still ticked.
    await expect(wizard.wizard.getByText('angeht')).toBeVisible();
    // The browser's own way back is tried first and the button on the page next, since both have
    // to lead through the wizard.
    await page.goBack();
    await expect(wizard.device('Kaffeemaschine')).toHaveAttribute('aria-pressed', 'true');
    await page.getByRole('button', { name: 'Zurück' }).click();
    await wizard.enter('Schalter', 'Kaffeemaschine', 'Stehlampe', 'Weiter');
    await wizard.save();
    await expect(scenarios.task('Schalter').first()).toContainText('2');

    await scenarios.detail.getByRole('button', { name: 'Bedingung hinzufügen' }).click();
    await wizard.enter('Schalter');
    // What starts the scenario cannot be its condition.
    await expect(wizard.device('Nachttischlampe')).toBeVisible();
    await expect(wizard.device('Stehlampe')).toHaveCount(0);
    await wizard.enter('Nachttischlampe', 'Weiter');
    await wizard.save();

    // Opens an existing action instead of adding one, so its lamp has to be ticked already and the
    // second lamp joins it.
    await scenarios.task('Licht am Esstisch').getByText('Licht am Esstisch').click();
    await wizard.enter('Schalter');
    await expect(wizard.device('Licht am Esstisch')).toHaveAttribute('aria-pressed', 'true');
    await wizard.enter('Stehlampe', 'Weiter');
    await wizard.save();

    await scenarios.saveButton.click();
    const findScenario = async () =>
      (await home.getScenarios()).find(({ label }) => label === 'Abendlicht')!;
    // The stored trigger and one for each of the two ticked devices make three. Waiting for that
    // number ensures that the lists read next are the saved ones.
    await expect.poll(async () => (await findScenario()).triggers.length).toBe(3);
    const { actions, triggers } = await findScenario();
    const itemOf = ({ configuration }: (typeof actions)[number]) => configuration.item;
    expect(actions.map(itemOf)).toEqual(['qzm:dining-light:switch', 'qzm:floor-lamp:switch']);
    // The first trigger was there before, so only the two new ones are compared.
    expect(triggers.slice(1).map(itemOf)).toEqual([
      'qzm:floor-lamp:switch',
      'qzm:coffee-maker:switch',
    ]);
    // The condition was entered once but has to be stored with each of the new triggers.
    for (const { conditions } of triggers.slice(1)) {
      expect(conditions!.map(itemOf)).toEqual(['qzm:bedside-lamp:switch']);
    }
  });
}

test('a message keeps its text while others are added to it', async ({ app, home, page }) => {
  await app.startFirst();
  await app.tabs.getByText('Szenarien').click();
  const scenarios = new Scenarios(page);
  const wizard = new TaskWizard(page);
  await scenarios.open('Abendlicht');
  await scenarios.detail.getByRole('button', { name: 'Noch etwas tun' }).click();
  // The text is also the name of a group of texts.
  await wizard.enter('Nachricht', 'Mias Handy', 'Weiter', { Nachricht: 'APP' });
  // Goes back from the text to the devices, so that a second phone joins after the text was typed.
  // The text must not fall back to a default on the way.
  await page.getByRole('button', { name: 'Zurück' }).click();
  await wizard.enter('Bens Handy', 'Weiter', 'Ein Tipp auf die Nachricht', 'Licht am Esstisch');
  await wizard.save();
  await scenarios.saveButton.click();

  // The message was added last, so it is the last action.
  const findMessage = async () =>
    (await home.getScenarios()).find(({ label }) => label === 'Abendlicht')!.actions.at(-1);
  // The recipients have to match in number and order, Mia before Ben, while further fields of the
  // action are ignored.
  await expect.poll(findMessage).toMatchObject({
    configuration: { message: 'APP', recipients: [recipients.mia.uuid, recipients.ben.uuid] },
    properties: { tabPageName: 'Thing', subPage: 'qzm:dining-light' },
  });
});
