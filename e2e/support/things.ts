import type { Locator, Page } from '@playwright/test';

/** The list of things, and the page of one. */
export class Things {
  /** The names in the list, as far as it is drawn. */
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

  /** The symbol on the thing's coin. */
  icon(name: string): Locator {
    return this.card(name).locator('use').first();
  }

  async open(name: string): Promise<void> {
    const label = this.names.getByText(name);
    await this.names.first().waitFor();
    // Only cards near those in view are drawn.
    while (!(await label.count())) await this.names.last().scrollIntoViewIfNeeded();
    await label.click();
    await this.page.getByRole('heading', { name }).waitFor();
    // On a phone the page slides in over the list. Until it is there, most taps do nothing.
    const isPhone = this.page.viewportSize()!.width < 600;
    if (isPhone) await this.names.first().waitFor({ state: 'hidden' });
  }

  /** Holds a card until the list can be sorted, and drags it to the place of another one. */
  async move(name: string, target: string): Promise<void> {
    await this.card(name).hover();
    await this.page.mouse.down();
    await this.page.locator('.hb-card-list__container--sorting').waitFor();
    await this.page.mouse.up();
    await this.card(name).dragTo(this.card(target), { steps: 10 });
    await this.page.locator('.cdk-drag-preview').waitFor({ state: 'detached' });
  }

  /** How many things this browser has stored for the next start. */
  countStored(): Promise<number> {
    return this.page.evaluate(countStoredThings);
  }
}

/** Runs in the page. */
function countStoredThings(): Promise<number> {
  return new Promise((resolve) => {
    const opening = indexedDB.open('hearthbloom');
    opening.onsuccess = () => {
      const reading = opening.result.transaction('general').objectStore('general').get('things');
      reading.onsuccess = () => resolve(Object.keys(reading.result ?? {}).length);
    };
  });
}
