/** For properties that arrive as text: only the exact "true" is true. */
export function stringToBoolean(text: string | null | undefined): boolean {
  return text === 'true';
}
