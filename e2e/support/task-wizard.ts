import type { Locator, Page } from '@playwright/test';

/** Leads from the type of a task to its settings. */
export class TaskWizard {
  /** The page in view. */
  readonly wizard: Locator;

  constructor(page: Page) {
    this.wizard = page.locator('hb-scenario-task-creation-container');
  }

  async chooseType(name: string): Promise<void> {
    await this.wizard.getByRole('button', { name, exact: true }).click();
  }

  device(name: string): Locator {
    return this.wizard.locator('hb-things-by-room').getByRole('button', { name, exact: true });
  }

  async tick(...names: readonly string[]): Promise<void> {
    for (const name of names) await this.device(name).click();
    await this.wizard.getByRole('button', { name: 'Weiter', exact: true }).click();
  }

  /** Puts the task into the scenario. */
  async save(): Promise<void> {
    await this.wizard.getByRole('button', { name: 'Übernehmen' }).click();
    await this.wizard.waitFor({ state: 'detached' });
  }
}
