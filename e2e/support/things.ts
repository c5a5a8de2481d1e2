import type { Locator, Page } from '@playwright/test';

/** The list of things, and the page of one. */
export class Things {
  /** As far as the list is drawn. */
  readonly names: Locator;
  readonly nameField: Locator;

  constructor(private readonly page: Page) {
    this.names = page.locator('.hb-thing-coin-card__label');
    this.nameField = page.getByRole('textbox', { name: 'Name' });
  }

  card(name: string): Locator {
    return this.page.locator('hb-thing-coin-card', { hasText: name });
  }

  /** The round part of the card. It is pressed while the thing is on. */
  switch(name: string): Locator {
    return this.card(name).locator('button[aria-pressed]');
  }

  async open(name: string): Promise<void> {
    await this.names.getByText(name).click();
    await this.page.getByRole('heading', { name }).waitFor();
  }

  /** Holds a card until the list can be sorted, and drags it to the place of another one. */
  async move(name: string, target: string): Promise<void> {
    await this.card(name).hover();
    await this.page.mouse.down();
    await this.page.waitForTimeout(2100);
    await this.page.mouse.up();
    await this.card(name).dragTo(this.card(target), { steps: 10 });
    await this.page.locator('.cdk-drag-preview').waitFor({ state: 'detached' });
  }
}
