import type { Locator } from '@playwright/test';

/** From now on, tells what has changed on the page outside of a card. */
export async function watchOthers(card: Locator): Promise<() => Promise<(string | null)[]>> {
  const changes = await card.evaluateHandle((element) => {
    const others: Node[] = [];
    new MutationObserver((records) =>
      others.push(...records.map(({ target }) => target).filter((node) => !element.contains(node))),
    ).observe(document, { attributes: true, characterData: true, childList: true, subtree: true });
    return others;
  });
  return () => changes.evaluate((nodes) => nodes.map(({ textContent }) => textContent));
}
