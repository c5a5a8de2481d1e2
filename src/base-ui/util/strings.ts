const LABEL = '[A-Z0-9](?:[A-Z0-9-]{0,61}[A-Z0-9])?';
const E_MAIL = new RegExp(`^[A-Z0-9.!#$%&*+/=?^_\`{|}~-]+@(?:${LABEL}\\.)+[A-Z]{2,63}$`, 'i');

/** The text before the last separator, or the whole text. */
export function cutAfterLast(text: string | undefined, separator: string | undefined): string {
  if (!text || !separator) return '';
  const end = text.lastIndexOf(separator);
  return end < 0 ? text : text.slice(0, end);
}

/** For sorting names as people look for them: "Änne" beside "Anna", whatever language the phone has. */
export const compareNames = new Intl.Collator('de').compare;

const caseless = new Intl.Collator('de', { sensitivity: 'accent' });

/**
 * Whether a list shows that a new name was stored in place of the former one. The gateway may have
 * corrected its capital letters and outer blanks.
 */
export function isNameStored(sent: string, listed = '', former = ''): boolean {
  return listed === sent || (listed !== former && !caseless.compare(listed.trim(), sent.trim()));
}

/** The text after the last separator, or the whole text. */
export function cutBeforeLast(text: string | undefined, separator: string | undefined): string {
  if (!text || !separator) return '';
  return text.split(separator).at(-1)!;
}

/** Removes the first occurrence of each part. */
export function removeSubStrings(text: string, parts: string | readonly string[]): string {
  return [parts].flat().reduce((rest, part) => rest.replace(part, ''), text);
}

export function isValidEMail(text: string): boolean {
  return E_MAIL.test(text);
}

/** For a new password: 8 to 40 characters with a letter and a digit. */
export function matchesPasswordRules(text: string | undefined): boolean {
  if (text === undefined || text.length < 8 || text.length > 40) return false;
  return /[A-Za-z]/.test(text) && /[0-9]/.test(text);
}

/** Lays the value into a field as long as the template, whose characters fill what is left. */
export function pad(
  template: string,
  value: string | number | null | undefined,
  alignRight = false,
): string {
  if (value == null) return template;
  const text = String(value);
  return alignRight
    ? (template + text).slice(text.length)
    : (text + template).slice(0, template.length);
}

/** Whether the text converts to a number. A blank text counts as 0. */
export function isNumber(text: string): boolean {
  return !isNotNumber(text);
}

export function isNotNumber(text: string): boolean {
  return Number.isNaN(Number(text));
}

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

/** Makes a text safe to become part of markup. */
export function escapeMarkup(text: string): string {
  return text.replace(/[&<>"]/g, (character) => entities[character]);
}

type Values = Readonly<Record<string, unknown>>;

/**
 * Fills tokens such as "{{GATEWAY_UUID}}" with the value of that key, braces included. A token
 * without a value stays.
 */
export function replacePlaceholders(text: string, values: Values): string;
export function replacePlaceholders(text: string | undefined, values: Values): string | undefined;
export function replacePlaceholders(text: string | undefined, values: Values): string | undefined {
  return text?.replace(/{{\w+}}/g, (token) => String(values[token] || token));
}
