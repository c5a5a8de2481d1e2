import type { Locator } from '@playwright/test';

/** Uncovers the buttons below a row. */
export async function pullAside(row: Locator): Promise<void> {
  const { x, y, width } = (await row.boundingBox())!;
  const { mouse } = row.page();
  await mouse.move(x + width / 2, y + 20);
  await mouse.down();
  await mouse.move(x + width / 2 - 100, y + 20, { steps: 5 });
  await mouse.up();
}
