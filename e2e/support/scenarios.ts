import type { Locator, Page } from '@playwright/test';
import { pullAside } from './rows';

/** The list of scenarios, and the page of one. */
export class Scenarios {
  /** The page that is open. */
  readonly detail: Locator;
  readonly nameField: Locator;
  readonly saveButton: Locator;

  constructor(private readonly page: Page) {
    this.detail = page.locator('hb-scenario-template-custom-scenario');
    this.nameField = this.detail.getByRole('textbox', { name: 'Name' });
    this.saveButton = this.detail.getByRole('button', { name: 'Speichern' });
  }

  card(name: string): Locator {
    return this.page.locator('hb-scenario-card', { hasText: name });
  }

  /** Opens a scenario, and waits until its page is fully in view. */
  async open(name: string): Promise<void> {
    const cards = this.page.locator('hb-scenario-card');
    await cards.first().waitFor();
    // Only cards near those in view are drawn.
    while (!(await this.card(name).count())) await cards.last().scrollIntoViewIfNeeded();
    await this.card(name).getByRole('button', { name, exact: true }).click();
    await this.page.getByRole('heading', { name }).waitFor();
    const isPhone = this.page.viewportSize()!.width < 600;
    if (isPhone) await this.card(name).waitFor({ state: 'hidden' });
  }

  /** One of the tasks on the open page. */
  task(text: string): Locator {
    return this.detail.locator('hb-scenario-task', { hasText: text });
  }

  /** Slides the row aside, and deletes what it shows. */
  async swipeAway(text: string): Promise<void> {
    const row = this.task(text);
    await pullAside(row);
    await row.getByRole('button', { name: 'löschen' }).click();
  }
}
