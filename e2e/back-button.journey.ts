/*
 * Checks where the back button of the browser leads: out of opened pages, across tabs on a
 * desktop, and out of the sorting of cards on a touch screen. The blank page that the tab had
 * before the app serves as the mark for having left it. On the desktop, going back is repeated
 * until its effect shows, while the touch test also watches which orders of cards the app asks the
 * home for.
 */
import type { Page } from '@playwright/test';
import { Finger } from './support/finger';
import { expect, test } from './support/journey';
import { Places } from './support/places';
import { Scenarios } from './support/scenarios';
import { Things } from './support/things';

test("a browser's back button leads back in the app, and out of it from the list", async ({
  app,
  page,
}) => {
  await app.startFirst();
  const things = new Things(page);
  const washingMachine = page.getByRole('heading', { name: 'Waschmaschine' });
  const open = async () => {
    await things.open('Waschmaschine');
    // Waits until the list is covered, so that the next step back starts from the opened page and
    // not from the list.
    await expect(things.names.first()).toBeHidden();
  };

  await open();
  await page.goBack();
  await expect(washingMachine).toBeHidden();

  // The way back by the app's own arrow counts, too.
  await open();
  await page.getByRole('button', { name: 'Zurück' }).click();
  await expect(things.names.first()).toBeVisible();

  // After a reload the app is at its start, and so is the button.
  await open();
  await app.reload();
  await expect(things.names.first()).toBeVisible();
  // A single step has to reach the blank page. An entry left over from before the reload would
  // keep the browser in the app.
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test.describe('on a desktop', () => {
  test.use({ viewport: { width: 1280, height: 800 } });

  test('back goes on beside the list after another tab, or a page that has covered both', async ({
    app,
    page,
  }) => {
    await app.startFirst();
    const things = new Things(page);
    /** Goes back until that has led somewhere: while a page still slides, it does nothing. */
    const goBackUntil = (isThere: () => Promise<boolean>) =>
      expect(async () => {
        // Looks before it goes back, because a step may take effect only after the 2 s of the
        // poll. The next round then finds the goal reached and does not go back a second time.
        if (!(await isThere())) await page.goBack();
        await expect.poll(isThere, { timeout: 2000 }).toBe(true);
      }).toPass();
    // isHidden answers at once and is also true for an element that has left the page, so it fits
    // both a covered page and a removed one.
    const leave = (element: string) => goBackUntil(() => page.locator(element).isHidden());
    await things.open('Waschmaschine');
    await page.locator('hb-thing-detail').getByRole('button', { name: 'Waschküche' }).click();
    await new Places(page).describeNew('Atelier');
    // The creation was opened from the selection, so they are left one after the other, the upper
    // one first.
    await leave('hb-place-creation');
    await leave('hb-place-select');
    await expect(things.nameField).toHaveValue('Waschmaschine');

    await app.tabs.getByText('Szenarien').click();
    const scenarios = new Scenarios(page);
    await scenarios.open('Abendlicht');
    await scenarios.nameField.fill('Abends Licht');
    await scenarios.detail.getByText('Noch etwas tun').click();
    await page.locator('hb-scenario-task-creation-container').waitFor();
    await app.tabs.getByText('Geräte').click();
    await app.tabs.getByText('Szenarien').click();
    // The page opened before the change of tabs is still there on return, so back has to close it
    // before it can reach the edited scenario.
    await leave('hb-scenario-task-creation-container');
    const question = page.getByRole('dialog', { name: 'Änderungen verwerfen?' });
    // The name was edited but not saved, so going back raises the question. Discarding brings
    // "Abendlicht" back into the field.
    await goBackUntil(() => question.isVisible());
    await question.getByRole('button', { name: 'Verwerfen' }).click();
    await expect(scenarios.nameField).toHaveValue('Abendlicht');
    // The number of remaining steps is left open. What counts is that going back ends outside the
    // app.
    await goBackUntil(async () => page.url() === 'about:blank');
  });
});

/** Holds a card until the list can be sorted, and goes on to another one without letting go. */
async function dragOn(page: Page, from: number, to: number): Promise<void> {
  const cards = page.locator('.hb-card-list__card:visible');
  const findMiddle = async (index: number) => {
    const { x, y, width, height } = (await cards.nth(index).boundingBox())!;
    return { x: x + width / 2, y: y + height / 2 };
  };
  // Both points are measured before the finger goes down, so they belong to the list at rest.
  const [start, end] = [await findMiddle(from), await findMiddle(to)];
  const finger = await Finger.putDown(page, start);
  // The list takes the finger for sorting only after a hold. A move before this class appears
  // would not be a drag of the card.
  await page.locator('.hb-card-list__container--sorting').waitFor();
  await finger.dragTo(end);
  // The preview of the dragged card stays in the page until it has slid into place. Once it is
  // gone, the order can be read.
  await page.locator('.cdk-drag-preview').waitFor({ state: 'detached' });
}

test.describe('with a finger', () => {
  test.use({ hasTouch: true, isMobile: true });

  test('cards are held and dragged on, and back keeps their order', async ({ app, home, page }) => {
    await app.startFirst();
    for (const [tab, namespace] of [
      ['Geräte', 'thing-dashboard-coin-order'],
      ['Räume', 'place-dashboard-order'],
      ['Szenarien', 'scenario-dashboard-order'],
    ]) {
      await app.tabs.getByText(tab).click();
      const names = page.locator('[class*="card__label"]:visible');
      await names.first().waitFor();
      // A list that opens for the first time still gets its order.
      await expect.poll(() => home.countRequests(namespace)).toBeGreaterThan(0);
      await page.waitForTimeout(1000);
      // The second name is read before the drag, as it has to be first afterwards: with the card
      // at index 0 dragged to index 2, A, B, C becomes B, C, A.
      const second = (await names.nth(1).textContent())!;
      await dragOn(page, 0, 2);
      await expect(names.first()).toHaveText(second);
      await page.goBack();
      await expect(page.locator('.hb-card-list__container--sorting')).toHaveCount(0);
      await expect
        .poll(async () => JSON.stringify(await home.findRequests(namespace)))
        .toContain('item-order');
    }

    // Back in front, the app asks for the order in view, and for no other one.
    const asked = await home.countRequests('-order');
    // Sends the event again in each round until a request follows it.
    await expect(async () => {
      await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
      expect(await home.countRequests('-order')).toBeGreaterThan(asked);
    }).toPass();
    await page.waitForTimeout(500);
    // All three namespaces contain "-order", so one request more than before rules out that the
    // lists out of view were asked for too. The pause before gives late requests time to be
    // counted.
    expect(await home.countRequests('-order')).toBe(asked + 1);
  });
});
