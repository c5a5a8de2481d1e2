import { expect, type Locator, type Page } from '@playwright/test';

/** The list of rooms, and the page of one. */
export class Places {
  /** The page that is open. */
  readonly detail: Locator;

  constructor(private readonly page: Page) {
    this.detail = page.locator('hb-place-detail');
  }

  card(name: string): Locator {
    return this.page.locator('hb-place-card', { hasText: name });
  }

  /**
   * Taps on the button for a new room, and names the room. There is one in the list, and one on the
   * page on which a thing gets a room.
   */
  async describeNew(name: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Neuer Raum' }).click();
    await this.page.getByRole('combobox', { name: 'Name' }).fill(name);
  }

  async create(): Promise<void> {
    await this.page.getByRole('button', { name: 'Raum anlegen' }).click();
  }

  async choosePhoto(file: string): Promise<void> {
    const page = this.page.locator('hb-place-creation');
    await page.getByRole('button', { name: 'Bild' }).click();
    await this.page.getByRole('button', { name: 'Foto' }).click();
    const dialog = this.page.waitForEvent('filechooser');
    await this.page.getByRole('button', { name: 'Album' }).click();
    await (await dialog).setFiles(file);
    await expect(page.locator('img[src^="data:image"]')).toBeVisible();
  }
}
