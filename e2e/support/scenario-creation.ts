import { expect, type Locator, type Page } from '@playwright/test';
import { pullAside } from './rows';
import { TaskWizard } from './task-wizard';

/** Leads through the steps of a template to a new scenario. */
export class ScenarioCreation extends TaskWizard {
  readonly dialog: Locator;
  readonly saveButton: Locator;

  constructor(private readonly page: Page) {
    super(page);
    this.dialog = page.getByRole('dialog');
    this.saveButton = this.dialog.getByRole('button', { name: 'Szenario speichern' });
  }

  /** Also a template whose card is out of view. */
  async begin(template: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Neues Szenario' }).click();
    const card = this.dialog.locator('hb-scenario-template-card', { hasText: template });
    await card.locator('button').dispatchEvent('click');
    await this.dialog.getByText('Schritt 1 von').waitFor();
  }

  /** In the order of the step in view. */
  task(text: string | RegExp): Locator {
    return this.dialog.locator('hb-scenario-task:visible', { hasText: text });
  }

  async openTask(text: string | RegExp, index = 0): Promise<void> {
    await this.task(text).nth(index).getByRole('button').last().click();
  }

  async deleteTask(text: string): Promise<void> {
    const row = this.task(text);
    await row.scrollIntoViewIfNeeded();
    await pullAside(row);
    await row.getByRole('button', { name: 'löschen' }).click();
  }

  /** With the browser's button. While a page slides in or out, that does nothing. */
  async goBackTo(step: number): Promise<void> {
    await expect(this.page.locator('.hbb-navigation--moving')).toHaveCount(0);
    await this.page.goBack();
    await this.dialog.getByText(`Schritt ${step} von`).waitFor();
  }

  /** Presses the button that leads to this step. */
  async goTo(step: number, button = 'Weiter'): Promise<void> {
    const leadOn = this.dialog.getByRole('button', { name: button, exact: true });
    await expect(leadOn).toHaveCount(1); // Another step may still be on its way out.
    await leadOn.click();
    await this.dialog.getByText(`Schritt ${step} von`).waitFor();
  }
}
