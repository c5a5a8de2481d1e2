/** The text without refused characters. `allowed` reads as in a character class, such as "0-9". */
export function keepAllowed(text: string, allowed: string | null): string {
  return allowed ? text.replace(new RegExp(`[^${allowed}]`, 'g'), '') : text;
}
