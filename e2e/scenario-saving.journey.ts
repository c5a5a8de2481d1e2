/*
 * Covers what happens to unsaved and half-saved scenarios when an answer is late, fails or gets
 * lost, when the user leaves, or when a second phone saves first. Most of it follows one pattern:
 * the home is told to delay or refuse the next matching request, the save is pressed, and
 * something else happens before the answer arrives. The checks then look at the page, at the
 * home's stored scenarios, or at both. The disturbance has to be set before the button is pressed,
 * and its delay has to outlast the steps in between.
 */
import { App } from './support/app';
import { expect, test } from './support/journey';
import { ScenarioCreation } from './support/scenario-creation';
import { Scenarios } from './support/scenarios';
import { readTasks } from './support/stored-scenario';
import { TaskWizard } from './support/task-wizard';

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };
/**
 * The request that a changed name causes. The tests that disturb it change nothing but the name.
 */
const LABEL = 'scenario-label-change';

for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`on a ${screen}`, () => {
    test.use({ viewport });

    // Leaves each test with a scenario open and a new name typed but not saved.
    test.beforeEach(async ({ app, page }) => {
      await app.startFirst();
      await app.tabs.getByText('Szenarien').click();
      const scenarios = new Scenarios(page);
      await scenarios.open('Abendlicht');
      await scenarios.nameField.fill('Abends Licht');
    });

    test('a late answer leaves the page alone that is open by then', async ({ home, page }) => {
      const scenarios = new Scenarios(page);
      // Three seconds leave time to open the next page while the answer is still out.
      await home.disturb({ request: LABEL, delay: 3000, times: 1 });
      await scenarios.saveButton.click();
      await scenarios.detail.getByText('Noch etwas tun').click();
      const types = page.locator('hb-scenario-task-creation-container');
      await expect(types).toBeVisible();
      // Asks the home and not the page when the save has gone through, since the page must show no
      // sign of it here.
      const getLabels = async () => (await home.getScenarios()).map(({ label }) => label);
      await expect.poll(getLabels).toContain('Abends Licht');
      // That nothing happens cannot be waited for, so the page gets half a second in which it
      // could wrongly close or change.
      await page.waitForTimeout(500);
      await expect(types).toBeVisible();
      await page.getByRole('button', { name: 'Zurück' }).click();
      await expect(scenarios.nameField).toHaveValue('Abends Licht');
      // A disabled button shows that the late answer was still taken in: the new name now counts
      // as saved.
      await expect(scenarios.saveButton).toBeDisabled();
    });

    test('whoever leaves meanwhile waits for the outcome', async ({ app, home, page }) => {
      const scenarios = new Scenarios(page);
      const failure = page.getByText('Änderungen nicht gespeichert');
      const question = page.getByRole('dialog');
      // On a phone leaving means going back to the list, on a desktop choosing another scenario
      // beside it.
      const leave = () =>
        screen === 'phone'
          ? page.getByRole('button', { name: 'Zurück' }).click()
          : scenarios.card('Alle weg').getByRole('button').click();
      app.expectErrors(/status: 503/);
      // Delay and failure together: the user has already asked to leave when the refusal comes.
      // The page must then stay, with the typed name and without a question.
      await home.disturb({ request: LABEL, delay: 3000, status: 503, times: 1 });
      await scenarios.saveButton.click();
      await leave();
      await expect(failure).toBeVisible();
      await expect(question).toHaveCount(0);
      await expect(scenarios.nameField).toHaveValue('Abends Licht');

      await home.disturb({ request: LABEL, delay: 2000, times: 1 });
      await scenarios.saveButton.click();
      await leave();
      await expect(scenarios.card('Abends Licht')).toBeVisible();
      // After a successful save the wish to leave is carried out: the phone shows the list without
      // a name field, the desktop the other scenario with its own.
      await expect(scenarios.nameField).toHaveCount(screen === 'phone' ? 0 : 1);
      if (screen === 'desktop') await expect(scenarios.nameField).toHaveValue('Alle weg');
      await expect(question).toHaveCount(0);
      // The toast goes now, and not only when its time is over.
      await expect(failure).toHaveCount(0, { timeout: 2000 });
    });

    test('a scenario is saved also when the answer gets lost', async ({ app, home, page }) => {
      const scenarios = new Scenarios(page);
      app.expectErrors(/socket connection closed/);
      // The delay keeps the answer back until the connection is cut, so the page has to find out
      // in another way that the name was stored.
      await home.disturb({ request: LABEL, delay: 2000, times: 1 });
      await scenarios.saveButton.click();
      await home.disconnect();
      await expect(scenarios.card('Abends Licht')).toBeVisible();
      // The text is matched as a substring, so this also rules out the message "Änderungen nicht
      // gespeichert".
      await expect(page.getByText('gespeichert')).toHaveCount(0);
      if (screen === 'phone') await expect(scenarios.detail).toHaveCount(0);
      else await expect(scenarios.saveButton).toBeDisabled();
    });
  });
}

test('the browser warns of what is not saved yet, but not when the app itself leaves', async ({
  app,
  home,
  page,
}) => {
  app.expectErrors(/socket connection closed/);
  await app.startFirst();
  await app.tabs.getByText('Szenarien').click();
  const scenarios = new Scenarios(page);
  await scenarios.open('Abendlicht');
  const warnings: string[] = [];
  // With a listener in place, Playwright no longer closes dialogs itself, and an unanswered one
  // would block the page. Dismissing a warning before unloading means staying, so the first reload
  // is called off and the save can finish.
  page.on('dialog', (dialog) => {
    warnings.push(dialog.type());
    void dialog.dismiss();
  });
  await scenarios.nameField.fill('Abends Licht');
  await home.disturb({ request: LABEL, delay: 2000, times: 1 });
  await scenarios.saveButton.click();
  // The reload is started inside the page because page.reload() would wait for a load that the
  // dismissed warning prevents.
  await page.evaluate(() => location.reload());
  await expect(scenarios.card('Abends Licht')).toBeVisible();
  expect(warnings).toEqual(['beforeunload']);

  await scenarios.open('Abends Licht');
  await scenarios.nameField.fill('Abendlicht');
  // The wait is set up before the disconnect that causes the load, so the event cannot be missed.
  const isNew = page.waitForEvent('load');
  await home.disconnect(4001);
  await isNew;
  await expect(app.tabs).toBeVisible();
  // The name was changed and unsaved again, yet the count is still the one from the first reload.
  expect(warnings).toHaveLength(1);
});

test.describe('beside the list', () => {
  test.use({ viewport: screens.desktop });

  test('a task that is not finished goes only when the user says so', async ({ app, page }) => {
    await app.startFirst();
    await app.tabs.getByText('Szenarien').click();
    const scenarios = new Scenarios(page);
    const creation = new ScenarioCreation(page);
    const question = page.getByRole('dialog', { name: 'Änderungen verwerfen?' });
    await scenarios.open('Abendlicht');
    await scenarios.detail.getByText('Noch etwas tun').click();
    await creation.enter('Schalter', 'Stehlampe', 'Weiter');
    await scenarios.card('Alle weg').getByRole('button').first().click();
    await question.getByRole('button', { name: 'Abbrechen' }).click();
    // A tap on the selected tab would start it afresh, but the unfinished task has to survive this
    // as well as the cancelled question.
    await app.tabs.getByText('Szenarien').click();
    await expect(creation.device('Stehlampe')).toBeVisible();
    await creation.enter('Weiter');

    // Not awaited yet, because the question comes up while the new scenario is being started.
    // Waiting here would hang, as only the click on the next line lets it go on.
    const beginning = creation.begin('Eigenes Szenario');
    await question.getByRole('button', { name: 'Verwerfen' }).click();
    await beginning;
    await creation.dialog.getByRole('button', { name: 'Auslöser wählen' }).click();
    await creation.enter('Sonne', 'untergeht');
    await creation.save();
    await expect(creation.task('Sonne')).toBeVisible();
  });
});

test('back from a new scenario asks once it has a task', async ({ app, page }) => {
  await app.startFirst();
  await app.tabs.getByText('Szenarien').click();
  const creation = new ScenarioCreation(page);
  const back = page.getByRole('dialog').getByRole('button', { name: 'Zurück' });
  const question = page.getByRole('dialog', { name: 'Änderungen verwerfen?' });
  await creation.begin('Eigenes Szenario');
  await back.click();
  // An empty scenario is left without a question: one press leaves the page with the save button,
  // the next one the choice before it, so that it can be begun anew.
  await expect(creation.saveButton).toHaveCount(0);
  await back.click();

  await creation.begin('Eigenes Szenario');
  await creation.dialog.getByRole('button', { name: 'Aktion wählen' }).click();
  await creation.enter('Schalter', 'Stehlampe', 'Weiter');
  await creation.save();
  // The page has to stand still before the next press of the back button.
  await creation.stopMoving();
  await back.click();
  await question.getByRole('button', { name: 'Abbrechen' }).click();
  await expect(creation.task(/an/)).toBeVisible();
  await back.click();
  await question.getByRole('button', { name: 'Verwerfen' }).click();
  await expect(creation.saveButton).toHaveCount(0);
});

test('a new scenario that somebody leaves while it is saved is in the list then', async ({
  app,
  home,
  page,
}) => {
  await app.startFirst();
  await app.tabs.getByText('Szenarien').click();
  const creation = new ScenarioCreation(page);
  const back = creation.dialog.getByRole('button', { name: 'Zurück' });
  await creation.begin('Heizen nach Plan');
  await creation.goTo(2);
  await creation.openTask('Heizung');
  await creation.enter('Heizung am Bett', 'Weiter');
  await creation.save();
  await creation.goTo(3);
  await creation.goTo(4, 'Überspringen');
  // Keeps the save going for three seconds, so that the back button is pressed in the middle of
  // it.
  await home.disturb({ request: 'scenario-add', delay: 3000, times: 1 });
  await creation.saveButton.click();
  await back.click();
  await expect(creation.dialog).toHaveCount(0);
  // Being in the list is not enough: the new card has to be scrolled into view.
  await expect(new Scenarios(page).card('Heizen nach Plan')).toBeInViewport();
});

test('two phones change one scenario, and nothing is lost or there twice', async ({
  app,
  browser,
  home,
  page,
  viewport,
}) => {
  const context = await browser.newContext({ baseURL: process.env['APP_URL'], viewport });
  const other = new App(await context.newPage(), home, []);
  const [here, there] = [page, other.page].map((phone) => new Scenarios(phone));
  const [wizard, otherWizard] = [page, other.page].map((phone) => new TaskWizard(phone));
  // Both phones open the scenario before either changes it, so both start from the same stored
  // state.
  const open = async (phone: App, scenarios: Scenarios) => {
    await phone.startFirst();
    await phone.tabs.getByText('Szenarien').click();
    await scenarios.open('Guten Morgen');
  };
  await open(app, here);
  await open(other, there);

  await here.task('Heizung').getByRole('button').last().click();
  await wizard.enter('Heizung', 'Weiter', { Heizung: 20 });
  await wizard.save();
  await here.detail.getByRole('button', { name: 'Bedingung hinzufügen' }).click();
  // The condition is left half entered on purpose, so the other phone's save arrives while this
  // wizard is open.
  await wizard.enter('Tageslicht');

  await there.task('Heizung').getByRole('button').last().click();
  // Both phones change the heating, here to 22 and on the first phone to 20. The time is changed
  // only here, so one change collides and the other does not.
  await otherWizard.enter('Heizung', 'Weiter', { Heizung: 22 });
  await otherWizard.save();
  await there.task('Uhrzeit').getByRole('button').last().click();
  await otherWizard.enter('Uhrzeit', { Uhrzeit: '07:15' });
  await otherWizard.save();
  await there.saveButton.click();
  await expect(there.detail).toHaveCount(0);

  await wizard.enter('hell ist');
  await wizard.save();
  // The other phone's time has to show up on this page before it is saved, or saving could put the
  // old time back.
  await expect(here.task('07:15')).toBeVisible();
  await here.saveButton.click();
  await expect(here.detail).toHaveCount(0);
  // Shortens each task to its category, its time or value, and the categories of its conditions. A
  // trigger at 07:15 with a daylight condition becomes TIME, 07:15, ASTRO_TIME_SPAN.
  const tasks = (await readTasks(home, 'Guten Morgen')).map(
    ({ category, conditions, configuration }) => [
      category,
      configuration?.['at'] ?? configuration?.['value'],
      ...conditions.map((condition) => condition.category),
    ],
  );
  // Four rows and no more, so no task is doubled. The heating is 20 because the first phone saved
  // last, while 07:15 from the other one is kept.
  expect(tasks).toEqual([
    ['TIME', '07:15', 'ASTRO_TIME_SPAN'],
    ['SHUTTER', 100],
    ['TEMPERATURE_SETPOINT', 20],
    ['SWITCH', true],
  ]);
  await context.close();
});
