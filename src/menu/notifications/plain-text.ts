/** What a text with markup says, in one line. */
export function toPlainText(markup: string): string {
  // A parsed document that is not shown loads and runs nothing.
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  for (const element of body.querySelectorAll('br, p, div, li')) element.before(' ');
  return body.textContent.replace(/\s+/g, ' ').trim();
}
