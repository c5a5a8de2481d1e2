import type { Locator, Page } from '@playwright/test';

/** The wizard that adds and removes devices. */
export class PairingWizard {
  private readonly pages: Locator;

  constructor(private readonly page: Page) {
    this.pages = page.locator('hb-thing-wizard-container');
  }

  /** Goes to the first page for a type of device. */
  async add(category: string, type: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Gerät hinzufügen' }).click();
    await this.tap(category);
    await this.tap(type);
  }

  heading(title: string): Locator {
    return this.page.getByRole('heading', { name: title, exact: true });
  }

  /** Waits for the page of that title, and taps on one of its buttons. */
  leave(title: string, button: string): Promise<void> {
    const page = this.pages.locator('hb-step-page', { has: this.heading(title) });
    return page.getByRole('button', { name: button, exact: true }).click();
  }

  tap(button: string): Promise<void> {
    return this.pages.getByRole('button', { name: button, exact: true }).click();
  }
}
