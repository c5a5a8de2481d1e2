/** An address from outside in full. Absent for one that leads to no web server. */
export function resolveWebAddress(address: string, base = document.baseURI): string | undefined {
  try {
    const { href, protocol } = new URL(address, base);
    return /^https?:$/.test(protocol) ? href : undefined;
  } catch {
    return undefined;
  }
}
