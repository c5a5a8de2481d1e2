import type { Page } from '@playwright/test';

/**
 * Stores the user's answers to all questions of a first start, as on a phone in use. After that,
 * only the login and, at the end of the start, the news are left. `others` are further entries to
 * store, which win over these.
 */
export async function answerFirstQuestions(
  page: Page,
  url: string,
  username: string,
  others: Readonly<Record<string, unknown>> = {},
): Promise<void> {
  const reply = await page.request.post(`${url}/simulator/${username}/settle`);
  const { customerId, device } = await reply.json();
  const answers = {
    'user-data-policy-already-read': true,
    'customer-id': customerId,
    'user-device': device,
    'walkthrough-already-read': true,
    ...others,
  };
  // Uses a page of its own, so that the app's page has no history.
  const storage = await page.context().newPage();
  await storage.goto(`${url}/assets/i18n/hearthbloom.json`);
  await storage.evaluate(store, answers);
  await storage.close();
}

/** Runs in the page. */
function store(answers: Readonly<Record<string, unknown>>): Promise<void> {
  return new Promise((resolve, reject) => {
    const opening = indexedDB.open('hearthbloom');
    opening.onerror = reject;
    opening.onupgradeneeded = () => opening.result.createObjectStore('general');
    opening.onsuccess = () => {
      const transaction = opening.result.transaction('general', 'readwrite');
      for (const [key, value] of Object.entries(answers)) {
        transaction.objectStore('general').put(value, key);
      }
      transaction.oncomplete = () => resolve();
    };
  });
}
