/*
 * Builds new scenarios from templates and checks what the home stores, how the steps behave when
 * the user goes back, and how a swipe moves between the templates. A template leads through
 * numbered steps; tasks are filled in by a wizard on top of them, and nothing is looked up in the
 * home until the last step has been saved. The tests for a back key need the fake shell in place
 * before the app starts.
 */
import { installFakeShell } from './support/fake-shell';
import { Finger } from './support/finger';
import { expect, test } from './support/journey';
import { ScenarioCreation } from './support/scenario-creation';
import { Scenarios } from './support/scenarios';

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };

for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`on a ${screen}`, () => {
    test.use({ viewport });

    test.beforeEach(async ({ app }) => {
      await app.startFirst();
      await app.tabs.getByText('Szenarien').click();
    });

    test('a heating plan is stored as it was put together', async ({ app, home, page }) => {
      const creation = new ScenarioCreation(page);
      await creation.begin('Heizen nach Plan');
      await expect(creation.task('Uhrzeit')).toHaveCount(2);
      await creation.goTo(2);
      await creation.openTask('Heizung');
      await creation.enter('Heizung am Bett', 'Heizung bei Emma');
      // A finger that taps twice skips neither the settings nor the next step.
      for (const name of ['Weiter', 'Übernehmen']) {
        // A double click sends two presses in quick succession. The second must not land on the
        // button of the page that comes next.
        await creation.wizard.getByRole('button', { name, exact: true }).dblclick();
      }
      await expect(creation.wizard).toHaveCount(0);
      await creation.goTo(3);
      await creation.goTo(4, 'Überspringen');

      // A look back changes nothing, and the last page knows what was deleted there.
      await creation.deleteTask('18:00');
      // Goes back through the steps one at a time to the first, where two times stood before. Only
      // 06:30 may be left, although 18:00 was deleted on the last page.
      for (const step of [3, 2, 1]) await creation.goBackTo(step);
      await expect(creation.task('06:30')).toHaveCount(1);
      await creation.goTo(2);
      await expect(creation.task('Heizung')).toContainText('2');
      await creation.goTo(3);
      await creation.goTo(4, 'Überspringen');

      app.expectErrors(/status: 503/);
      await home.disturb({ request: 'scenario-add', status: 503, times: 1 });
      await creation.saveButton.click();
      await expect(creation.dialog.getByText('Szenario nicht gespeichert')).toBeVisible();
      // A button takes no second press within half a second.
      await page.waitForTimeout(500);
      await creation.saveButton.click();
      await expect(creation.dialog).toHaveCount(0);
      await expect(new Scenarios(page).card('Heizen nach Plan')).toBeInViewport();
      const stored = (await home.getScenarios()).find(({ label }) => label === 'Heizen nach Plan')!;
      // One trigger is left of the two times, set for all seven days.
      expect(stored.triggers.map(({ configuration }) => configuration)).toEqual([
        { days: [1, 2, 3, 4, 5, 6, 7], at: '06:30', items: null },
      ]);
      // One task with two radiators is stored as two actions, both with the value 20.
      expect(stored.actions.map(({ configuration }) => configuration)).toEqual([
        { value: 20, item: 'qzm:bedroom-radiator:temperature-setpoint' },
        { value: 20, item: 'qzm:emmas-radiator:temperature-setpoint' },
      ]);
    });

    test('two windows are watched while nobody is at home', async ({ home, page }) => {
      const creation = new ScenarioCreation(page);
      // Remembers how many assignments there were, so that the new ones can be cut off the end of
      // the list below.
      const before = (await home.getAssignments()).length;
      await creation.begin('Fenster offen?');
      await creation.openTask('Alle sind gegangen');
      await creation.enter('Mias Handy', 'Weiter', 'Standort', 'Zuhause');
      await creation.save();
      await creation.goTo(2);
      for (const [index, window] of ['Schlafzimmerfenster', 'Terrassentür'].entries()) {
        if (index > 0) {
          await creation.dialog.getByRole('button', { name: 'Weiteres Fenster' }).click();
          // The added task has to be fully in view before it is opened, since the page may still
          // be scrolling to it.
          await expect(creation.task('Tür oder Fenster')).toBeInViewport({ ratio: 1 });
        }
        await creation.openTask('Tür oder Fenster');
        await creation.enter(window, 'Weiter');
        await creation.save();
        await expect(creation.task(window)).toBeVisible();
      }
      // Each window has a trigger of its own, which can be changed.
      await creation.goBackTo(1);
      await expect(creation.task('Alle sind gegangen')).toHaveCount(2);
      // Changes just one of the two triggers, so that a setting shared between them would be
      // noticed at the end.
      await creation.openTask('Alle sind gegangen', 1);
      await creation.enter('Bens Handy', 'Weiter');
      await creation.save();
      await creation.goTo(2);
      await creation.goTo(3);
      await creation.openTask('Nachricht');
      await creation.enter('Mias Handy', 'Weiter');
      await creation.save();
      await creation.goTo(4);
      await creation.dialog.getByRole('textbox', { name: 'Name' }).fill('Offene Fenster');
      await creation.saveButton.click();
      await expect(creation.dialog).toHaveCount(0);

      const stored = (await home.getScenarios()).find(({ label }) => label === 'Offene Fenster')!;
      const windows = stored.triggers.map(({ conditions }) => conditions![0].configuration.item);
      expect(windows).toEqual(['qzm:bedroom-window:contact', 'qzm:terrace-door:contact']);
      // A set drops duplicates, so two different assignments have to remain, one for each trigger.
      const uids = stored.triggers.map(({ configuration }) => configuration.geofenceAssignmentUID);
      expect(new Set(uids).size).toBe(2);
      const watched = (await home.getAssignments()).slice(before);
      // One trigger watches Mia's phone, the other Mia's and Ben's. Sorting makes the order of the
      // assignments irrelevant.
      expect(watched.map(({ deviceUUIDs }) => deviceUUIDs.length).toSorted()).toEqual([1, 2]);
    });
  });
}

for (const isMobile of [true, false]) {
  const device = isMobile ? 'phone' : 'tablet';
  test.describe(`on a ${device} with a back key`, () => {
    // The viewport is not set here; phone and tablet differ only in isMobile, and both have touch.
    test.use({ isMobile, hasTouch: true });

    test('a new scenario is left page by page', async ({ app, home, page }) => {
      app.expectErrors(/lock failed/);
      await installFakeShell(page, { username: home.username });
      await app.startFirst();
      await app.tabs.getByText('Szenarien').click();
      // A browser has no such key, so the event that the shell would send to the document is
      // dispatched by hand.
      const pressBack = () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
      const creation = new ScenarioCreation(page);
      await creation.begin('Heizen nach Plan');
      await creation.goTo(2);
      await creation.openTask('Heizung');
      await creation.enter('Heizung am Bett', 'Weiter', 'Danach zurückstellen');
      const temperature = creation.wizard.getByRole('slider', { name: 'Heizung' });
      // The slider is gone because the wizard has moved one page past the settings. Each press
      // below has to undo one page: settings, devices, step 2, step 1.
      await expect(temperature).toBeHidden();

      await pressBack();
      await expect(temperature).toBeVisible();
      // The next press waits until the page has stopped sliding, so that it counts for the page
      // that is shown now.
      await creation.stopMoving();
      await pressBack();
      const radiator = creation.device('Heizung am Bett');
      await expect(radiator).toHaveAttribute('aria-pressed', 'true');
      await pressBack();
      await expect(creation.wizard).toHaveCount(0);
      await expect(creation.dialog.getByText('Schritt 2 von')).toBeVisible();
      await creation.stopMoving();
      await pressBack();
      await expect(creation.dialog.getByText('Schritt 1 von')).toBeVisible();
    });
  });
}

test.describe('with a finger', () => {
  test.use({ isMobile: true, hasTouch: true });

  test('a finger on the text of a template leads to the next one', async ({ app, page }) => {
    await app.startFirst();
    await app.tabs.getByText('Szenarien').click();
    await page.getByRole('button', { name: 'Neues Szenario' }).click();
    // Matches whichever slide is not inert at the moment. After the swipe the same locator
    // therefore finds the next template.
    const card = page.locator('hbc-slide-view-item:not([inert])');
    const { x, y, width, height } = (await card.locator('p').boundingBox())!;
    const middle = y + height / 2;
    // Drags from near the right edge of the text to near its left edge. With x = 40 and a width of
    // 300, the finger goes from 320 to 60.
    const finger = await Finger.putDown(page, { x: x + width - 20, y: middle });
    await finger.dragTo({ x: x + 20, y: middle });
    await expect(card.locator('h2')).toHaveText('Willkommen zu Hause');
  });
});
