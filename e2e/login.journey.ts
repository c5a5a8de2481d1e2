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
  await key.clear();
  // No faster than a person, for a button ignores a second press right after the first.
  await key.pressSequentially('local-support', { delay: 50 });
  await button.click();
  await app.acceptPolicy();
  await app.welcome.click();
  await expect(app.tabs).toBeVisible();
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
