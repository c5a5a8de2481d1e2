/** Service paths get the backend's address in front. Whole addresses and shipped files stay. */
export function toBackendAddress(path: string, backendUrl: string): string {
  const [start, ...rest] = path.split('/api/');
  const isServicePath = rest.length > 0 && !/https?:|www/.test(start);
  return isServicePath ? backendUrl + path : path;
}

/** Whether an address is the backend's own, so that it may see the login. */
export function isBackendAddress(address: string, backendUrl: string): boolean {
  const url = parseAddress(address);
  const backend = new URL(backendUrl);
  const base = backend.pathname.replace(/\/$/, '');
  return url?.origin === backend.origin && `${url.pathname}/`.startsWith(`${base}/`);
}

/** Addresses may come from outside. Null for a defective one, and for a path of the page. */
function parseAddress(address: string): URL | null {
  try {
    return new URL(address);
  } catch {
    return null;
  }
}
