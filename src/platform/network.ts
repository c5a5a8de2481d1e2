/** Whether the device has a network. `null` where the platform does not tell: that counts as online. */
export function isOnline(): boolean | null {
  return navigator.onLine ?? null;
}
