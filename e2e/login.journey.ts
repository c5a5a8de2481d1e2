import { expect, test } from './support/journey';

test('service staff get in with the right key and the code of the customer', async ({
  app,
  home,
  page,
}) => {
  app.expectErrors(/Could not get user device/);
  await page.goto('/foreign-access');
  const button = page.getByRole('button', { name: 'Anmelden' });
  await page.getByRole('textbox', { name: 'Zugangscode' }).fill(`${home.username}-service`);
  await page.getByRole('textbox', { name: 'Berechtigungsschlüssel' }).fill('geraten');
  await button.click();
  await expect(page.getByText('Dieser Schlüssel stimmt nicht.')).toBeVisible();
  await expect(button).toBeDisabled();

  const key = page.getByRole('textbox', { name: 'Berechtigungsschlüssel' });
  await key.fill('local-support');
  await key.press('Enter');
  await app.acceptPolicy();
  await app.welcome.click();
  // The messages of the home are not for them, so the next question is where it is.
  await expect(page.getByRole('dialog').getByText('Wo ist dein Zuhause?')).toBeVisible();
});

test('after a logout nothing of the customer is left for the next one', async ({
  app,
  home,
  page,
}) => {
  await app.startFirst();
  const next = `${home.username}-next`;
  await app.beLoggedInAs(next);
  app.expectErrors(/socket connection closed/);
  await page.evaluate('logOut()');
  await app.acceptPolicy();
  await expect(app.welcome).toBeVisible();
});
