import { expect, type Locator, type Page } from '@playwright/test';
import type { Home } from './home';
import { answerFirstQuestions } from './phone-in-use';

/** The app as a user sees it, and what a user does with it. */
export class App {
  readonly tabs: Locator;
  readonly policy: Locator;
  /** The button that closes the greeting. */
  readonly welcome: Locator;
  readonly changelog: Locator;
  /** Says in the top bar when there is no connection. */
  readonly subtitle: Locator;

  constructor(
    readonly page: Page,
    private readonly home: Home,
    private readonly expectedErrors: RegExp[],
  ) {
    this.tabs = page.locator('hbb-tabbar').getByRole('navigation');
    this.policy = page.getByRole('dialog', { name: 'Datenschutz' });
    this.welcome = page.getByRole('button', { name: 'Los geht’s' });
    this.changelog = page.getByRole('dialog', { name: 'Neuigkeiten' });
    this.subtitle = page.locator('hbb-navigation:visible .hbb-top-bar__subtitle');
  }

  /** From now on the login page lets this user through without a question. */
  async beLoggedInAs(username: string): Promise<void> {
    const url = process.env['APP_URL'];
    await this.page.context().addCookies([{ name: 'simulated-login', value: username, url }]);
  }

  /** Errors that the console may show in this journey, by their text or the status of an answer. */
  expectErrors(...errors: readonly (RegExp | number)[]): void {
    for (const error of errors) {
      const isStatus = typeof error === 'number';
      this.expectedErrors.push(
        isStatus ? new RegExp(`(status of|code:|response for \\d+:) ${error}`) : error,
      );
    }
  }

  async acceptPolicy(): Promise<void> {
    await this.policy.getByText('Datenschutzbeauftragte').scrollIntoViewIfNeeded();
    await this.policy.getByRole('button', { name: 'Zustimmen' }).click();
  }

  /** Starts the app for service staff, who log in with a code from the customer. */
  async startAsService(): Promise<void> {
    await answerFirstQuestions(this.page, process.env['APP_URL']!, this.home.username);
    await this.page.goto('/foreign-access');
    const code = this.page.getByRole('textbox', { name: 'Zugangscode' });
    await code.fill(`${this.home.username}-service`);
    const key = this.page.getByRole('textbox', { name: 'Berechtigungsschlüssel' });
    await key.fill('local-support');
    await this.page.getByRole('button', { name: 'Anmelden' }).click();
    await this.changelog.getByRole('button', { name: 'Schließen' }).click();
    await expect(this.tabs).toBeVisible();
  }

  /** Opens a page of the menu: `openMenu('Hilfe und Informationen', 'Impressum')`. */
  async openMenu(...entries: readonly string[]): Promise<void> {
    await this.tabs.getByRole('button', { name: 'Menü' }).click();
    for (const name of entries) {
      await this.follow(this.page.locator('hb-menu-list').getByRole('button', { name }));
    }
  }

  /** Taps on a row until its page covers it: while another one still slides in, a tap does nothing. */
  async follow(row: Locator): Promise<void> {
    await row.waitFor();
    await expect(async () => {
      if (await row.isVisible()) await row.click({ timeout: 1000 });
      await expect(row).toBeHidden({ timeout: 2000 });
    }).toPass();
  }

  /** A browser breaks off a reload while it is still on its way back from a dialog that has closed. */
  async reload(): Promise<void> {
    await expect(() => this.page.reload()).toPass();
  }

  /** Leaves the app as it is on a phone in use: logged in, with all first questions answered. */
  async startFirst(): Promise<void> {
    this.expectErrors(401);
    await this.beLoggedInAs(this.home.username);
    await answerFirstQuestions(this.page, process.env['APP_URL']!, this.home.username);
    await this.page.goto('/');
    await this.changelog.getByRole('button', { name: 'Schließen' }).click();
    await expect(this.tabs).toBeVisible();
  }
}
