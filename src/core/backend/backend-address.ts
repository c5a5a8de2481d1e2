/** Service paths get the backend's address in front. Whole addresses and shipped files stay. */
export function toBackendAddress(path: string, backendUrl: string): string {
  const [start, ...rest] = path.split('/api/');
  const isServicePath = rest.length > 0 && !/https?:|www/.test(start);
  return isServicePath ? backendUrl + path : path;
}

/** Whether an address is the backend's own, so that it may see the login. */
export function isBackendAddress(address: string, backendUrl: string): boolean {
  // Anything else is relative to the page, or nothing at all.
  if (!/^https?:\/\/./i.test(address)) return false;
  const { origin, pathname } = new URL(address);
  const backend = new URL(backendUrl);
  const base = backend.pathname.replace(/\/$/, '');
  return origin === backend.origin && `${pathname}/`.startsWith(`${base}/`);
}
