/*
 * Follows stored scenarios through everyday use: running one by hand, renaming, deleting a task or
 * a whole scenario, and reaching one from a device. Where the home refuses a request once, the
 * page has to say so and the second attempt has to work. Results are read from the home as well as
 * from the page, because a page could show a change that was not stored. Phone and desktop differ
 * in what is left open afterwards: the phone returns to the list, the desktop keeps a scenario
 * beside it.
 */
import { expect, test } from './support/journey';
import { Scenarios } from './support/scenarios';
import { Things } from './support/things';
import { watchOthers } from './support/watch-others';

/**
 * The assignment that belongs to the arrival task of "Willkommen zu Hause" and has to vanish
 * together with it.
 */
const ARRIVAL = 'geofence:assignment:0000000000000001';

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };

for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`on a ${screen}`, () => {
    test.use({ viewport });

    test.beforeEach(async ({ app }) => {
      await app.startFirst();
      await app.tabs.getByText('Szenarien').click();
    });

    test('a scenario runs by hand, and says so when it does not', async ({ app, home, page }) => {
      const scenarios = new Scenarios(page);
      const run = scenarios.card('Panik').getByRole('button', { name: 'Panik starten' });
      app.expectErrors(/did not run: {status: 503/);
      await home.disturb({ request: 'manual-trigger', status: 503, times: 1 });
      await run.click();
      await expect(page.getByText('Nicht gestartet')).toBeVisible();
      // A button takes no second press within half a second.
      await page.waitForTimeout(500);
      await run.click();
      // The refused request is counted too, so two presses make two.
      await expect.poll(() => home.countRequests('manual-trigger')).toBe(2);
      await app.tabs.getByText('Geräte').click();
      // The lamp shows that the second press really ran the scenario and was not just accepted.
      const lamp = new Things(page).switch('Emmas Nachtlicht');
      await expect(lamp).toHaveAttribute('aria-pressed', 'true');
    });

    test('a new name counts once the gateway has taken it', async ({ app, home, page }) => {
      const scenarios = new Scenarios(page);
      await scenarios.open('Abendlicht');
      // Nothing has been changed yet, so there is nothing to save.
      await expect(scenarios.saveButton).toBeDisabled();
      await scenarios.nameField.fill('Abends Licht');
      app.expectErrors(/status: 503/);
      await home.disturb({ request: 'scenario-label-change', status: 503, times: 1 });
      await scenarios.saveButton.click();
      await expect(page.getByText('Änderungen nicht gespeichert')).toBeVisible();
      // After the refusal the typed name stays in the field for another try, but the list must not
      // show it.
      await expect(scenarios.nameField).toHaveValue('Abends Licht');
      await expect(scenarios.card('Abends Licht')).toHaveCount(0);
      // On a desktop, a tap on the selected tab starts it afresh.
      if (screen === 'desktop') await app.tabs.getByText('Szenarien').click();
      await expect(scenarios.nameField).toHaveValue('Abends Licht');

      // A button takes no second press within half a second.
      await page.waitForTimeout(500);
      await scenarios.saveButton.click();
      await expect(scenarios.card('Abends Licht')).toBeVisible();
      if (screen === 'phone') await expect(scenarios.detail).toHaveCount(0);
      else await expect(scenarios.saveButton).toBeDisabled();
      expect(await home.getScenarios()).toContainEqual(
        expect.objectContaining({ label: 'Abends Licht' }),
      );
    });

    test('a deleted task takes its presence along only when it is saved', async ({
      home,
      page,
    }) => {
      const scenarios = new Scenarios(page);
      const question = page.getByRole('dialog', { name: 'Änderungen verwerfen?' });
      const uids = async () => (await home.getAssignments()).map(({ uid }) => uid);
      const before = await uids();
      // Without this the comparison at the end would prove nothing, as there would be no
      // assignment to lose.
      expect(before).toContain(ARRIVAL);

      await scenarios.open('Willkommen zu Hause');
      await expect(scenarios.task('Jemand kommt oder geht')).toContainText(
        'Zuhause (400 m) erreicht',
      );
      await scenarios.swipeAway('Jemand kommt oder geht');
      await expect(scenarios.task('Jemand kommt oder geht')).toHaveCount(0);
      // The change is given up on purpose: the page is left and the question answered with
      // "Verwerfen".
      if (screen === 'phone') await page.getByRole('button', { name: 'Zurück' }).click();
      else await scenarios.card('Abendlicht').getByRole('button').click();
      await question.getByRole('button', { name: 'Verwerfen' }).click();
      await expect(scenarios.card('Abendlicht')).toBeVisible();

      // On a desktop the click on the card has already opened this scenario, on a phone only the
      // list is showing.
      if (screen === 'phone') await scenarios.open('Abendlicht');
      await scenarios.detail.getByRole('button', { name: 'Ausschalten' }).click();
      await scenarios.saveButton.click();
      const isActive = async () =>
        (await home.getScenarios()).find(({ label }) => label === 'Abendlicht')!.active;
      // Waits until the home has stored the other scenario's change. Only then does the next
      // comparison show that saving it did not carry out the discarded deletion.
      await expect.poll(isActive).toBe(false);
      expect(await uids()).toEqual(before);

      await scenarios.open('Willkommen zu Hause');
      await scenarios.swipeAway('Jemand kommt oder geht');
      await scenarios.saveButton.click();
      // Exactly one assignment goes once the deletion is saved, and the others keep their order.
      await expect.poll(uids).toEqual(before.filter((uid) => uid !== ARRIVAL));
      await expect(scenarios.card('Willkommen zu Hause')).toBeVisible();
    });

    test('the page of a scenario that somebody deletes closes', async ({ home, page }) => {
      const scenarios = new Scenarios(page);
      await scenarios.open('Alle weg');
      // An unsaved name is left in the field, so the page has to close even though there are
      // changes on it.
      await scenarios.nameField.fill('Niemand da');
      // The scenario is removed at the home and not through this page, as if somebody else had
      // done it.
      await home.removeScenario('scenario:all-gone');
      await expect(page.getByText('Szenario gelöscht')).toBeVisible();
      await expect(scenarios.card('Abendlicht')).toBeVisible();
      await expect(scenarios.card('Alle weg')).toHaveCount(0);
      // Beside the list, the page of the next scenario takes its place.
      await expect(page.getByRole('heading', { name: 'Niemand da' })).toHaveCount(0);
      await expect(scenarios.detail).toHaveCount(screen === 'phone' ? 0 : 1);

      await scenarios.open('Panik');
      // The second case is a deletion by the user, who has to confirm it in a dialog first.
      await scenarios.detail.getByRole('button', { name: 'Szenario löschen' }).click();
      await page.getByRole('dialog').getByRole('button', { name: 'Löschen' }).click();
      await expect(scenarios.card('Abendlicht')).toBeVisible();
      await expect(scenarios.card('Panik')).toHaveCount(0);
    });

    test('a device leads to the scenarios that use it', async ({ app, page }) => {
      const scenarios = new Scenarios(page);
      // Leaves a different scenario open in the tab, so the link from the device has to replace
      // it.
      await scenarios.open('Gute Nacht');
      await app.tabs.getByText('Geräte').click();
      await new Things(page).open('Siren');
      await page.locator('hb-thing-detail-scenario-list').getByText('Alarm in der Nacht').click();
      await expect(scenarios.nameField).toHaveValue('Alarm in der Nacht');
    });
  });
}

test('a report of a device redraws no scenario', async ({ app, home, page }) => {
  await page.setViewportSize(screens.desktop);
  await app.startFirst();
  await app.tabs.getByText('Szenarien').click();
  const scenarios = new Scenarios(page);
  await scenarios.open('Gute Nacht');
  // At the first try the page may still be on its way.
  await expect(async () => {
    // Watches what lies outside the device dashboard, which itself may change with the report.
    const findChanges = await watchOthers(page.locator('hb-thing-dashboard'));
    // Whatever state the lamp was in, one of the two reports differs from it, so each try brings a
    // real change.
    for (const isOn of [true, false]) await home.report('qzm:floor-lamp:switch', isOn);
    // Gives a redraw half a second to show up before its absence is taken as the result.
    await page.waitForTimeout(500);
    expect(await findChanges()).toEqual([]);
  }).toPass({ timeout: 15_000 });
});
