import { expect, test } from './support/journey';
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
  await page.reload();
  await expect(things.names.first()).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});
