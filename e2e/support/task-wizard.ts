import { expect, type Locator, type Page } from '@playwright/test';

/** What to do in a wizard: a text names something to tap, a record has values by field. */
export type Move = string | Readonly<Record<string, string | number>>;

/** Leads from the type of a task to its settings. */
export class TaskWizard {
  /** The page in view. */
  readonly wizard: Locator;

  constructor(page: Page) {
    this.wizard = page.locator('hb-scenario-task-creation-container');
  }

  device(name: string): Locator {
    return this.wizard.locator('hb-things-by-room').getByRole('button', { name, exact: true });
  }

  /** Makes these moves one after the other, also over several pages. */
  async enter(...moves: readonly Move[]): Promise<void> {
    for (const move of moves) {
      if (typeof move === 'string') await this.tap(move);
      else for (const [name, value] of Object.entries(move)) await this.set(name, `${value}`);
    }
  }

  /** Leads through all pages of an existing task without a change, beginning at its type. */
  async lookThrough(): Promise<void> {
    await this.wizard.locator('hbc-list-view-content-item').getByRole('button').first().click();
    const [next, accept] = ['Weiter', 'Übernehmen'].map((name) =>
      this.wizard.getByRole('button', { name }),
    );
    await next.or(accept).first().waitFor();
    while (await next.isVisible()) await this.enter('Weiter');
    await this.save();
  }

  /** Puts the task into the scenario. */
  async save(): Promise<void> {
    await this.wizard.getByRole('button', { name: 'Übernehmen' }).click();
    await this.wizard.waitFor({ state: 'detached' });
  }

  /** Matches only the start of the name, for a control's value may follow it. */
  private async tap(name: string): Promise<void> {
    const [button, radio, toggle] = (['button', 'radio', 'switch'] as const).map((role) =>
      this.wizard.getByRole(role, { name: new RegExp(`^${name}\\b`) }),
    );
    // The first match: a row comes before the radio button in it.
    const control = (await button.or(radio).or(toggle).first().elementHandle())!;
    if (name !== 'Weiter') return control.click();
    // The next page has such a button, too, and each takes no second tap within half a second.
    await expect(async () => {
      if (await control.isVisible()) await control.click({ timeout: 1000 });
      await control.waitForElementState('hidden', { timeout: 2000 });
    }).toPass();
  }

  private async set(name: string, value: string): Promise<void> {
    const field = this.wizard.getByLabel(name, { exact: true });
    const role = await field.getAttribute('role');
    if (role === 'slider') await this.slide(field, Number(value));
    else if (role === 'combobox') await this.turnWheels(field, value.split(':'));
    else await field.fill(value);
  }

  private async slide(slider: Locator, value: number): Promise<void> {
    const read = async () => Number(await slider.getAttribute('aria-valuenow'));
    for (let now = await read(); now !== value; now = await read()) {
      await slider.press(now < value ? 'ArrowUp' : 'ArrowDown');
      await expect(slider).not.toHaveAttribute('aria-valuenow', `${now}`);
    }
  }

  private async turnWheels(field: Locator, parts: readonly string[]): Promise<void> {
    await field.click();
    for (const [index, name] of parts.entries()) {
      const wheel = this.wizard.getByRole('listbox').nth(index);
      const option = wheel.getByRole('option', { name, exact: true });
      await option.evaluate((element) => element.scrollIntoView({ block: 'center' }));
      await expect(option).toHaveAttribute('aria-selected', 'true');
    }
    // A tap on a chosen option closes the wheels.
    await this.wizard.getByRole('option', { selected: true }).first().click();
  }
}
