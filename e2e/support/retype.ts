import type { Locator } from '@playwright/test';

/** Types no faster than a person, for a button ignores a second press right after the first. */
export async function retype(input: Locator, text: string): Promise<void> {
  await input.clear();
  await input.pressSequentially(text, { delay: 60 });
}
