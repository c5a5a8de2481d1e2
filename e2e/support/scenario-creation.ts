import { expect, type Locator, type Page } from '@playwright/test';
import { pullAside } from './rows';
import { TaskWizard } from './task-wizard';
import type { Slot } from './template-table';

/** Leads through the steps of a template to a new scenario. */
export class ScenarioCreation extends TaskWizard {
  readonly dialog: Locator;
  readonly saveButton: Locator;

  constructor(private readonly page: Page) {
    super(page);
    this.dialog = page.getByRole('dialog');
    this.saveButton = this.dialog.getByRole('button', { name: 'Szenario speichern' });
  }

  /** Starts a new scenario from a template, also from one whose card is out of view. */
  async begin(template: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Neues Szenario' }).click();
    const card = this.dialog
      .locator('hb-scenario-template-card')
      .filter({ has: this.page.getByText(template, { exact: true }) });
    await card.locator('button').dispatchEvent('click');
    await this.dialog.getByRole('heading', { name: template, level: 1 }).waitFor();
    await this.stopMoving();
  }

  /** The tasks of the step in view that have a word with this beginning. */
  task(text: string | RegExp): Locator {
    const hasText = typeof text === 'string' ? new RegExp(`\\b${text}`) : text;
    return this.dialog.locator('hb-scenario-task:visible', { hasText });
  }

  async openTask(text: string | RegExp, index = 0): Promise<void> {
    await this.task(text).nth(index).getByRole('button').last().click();
  }

  /** Fills in the tasks that a step has prepared. */
  async fillSlots(slots: readonly Slot[]): Promise<void> {
    for (const [index, { row, moves = [] }] of slots.entries()) {
      if (!row) continue;
      const above = slots.slice(0, index).filter((slot) => slot.row === row);
      await this.openTask(row, above.length);
      await this.enter(...moves);
      await this.save();
    }
  }

  async deleteTask(text: string): Promise<void> {
    const row = this.task(text);
    await pullAside(row);
    await row.getByRole('button', { name: 'löschen' }).click();
  }

  /** Goes back to a step by the browser's button. */
  async goBackTo(step: number): Promise<void> {
    await this.stopMoving();
    await this.page.goBack();
    await this.arriveAt(step);
  }

  /** Presses the button that leads to this step. */
  async goTo(step: number, button = 'Weiter'): Promise<void> {
    await this.dialog.getByRole('button', { name: button, exact: true }).click();
    await this.arriveAt(step);
  }

  private async arriveAt(step: number): Promise<void> {
    await this.dialog.getByText(`Schritt ${step} von`).waitFor();
    await this.stopMoving();
  }

  /** Waits until no page slides. Before, back does nothing, and the rows of two pages are there. */
  async stopMoving(): Promise<void> {
    await expect(this.page.locator('.hbb-navigation--moving')).toHaveCount(0);
  }
}
