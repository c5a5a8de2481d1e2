import type { Locator } from '@playwright/test';

/** Uncovers the buttons below a row, as soon as the row stands still. */
export function pullAside(row: Locator): Promise<void> {
  const [sourcePosition, targetPosition] = [200, 100].map((x) => ({ x, y: 20 }));
  return row.dragTo(row, { sourcePosition, targetPosition, steps: 5 });
}
