import { defer, firstValueFrom, retry, timeout } from 'rxjs';

const RETRIES = 3;

/**
 * For calls that may arrive twice without harm: repeats one that fails, but only as long as somebody
 * waits for it.
 */
export function repeatCall<T>(call: () => Promise<T>, limit: number): Promise<T> {
  return firstValueFrom(defer(call).pipe(retry(RETRIES), timeout(limit)));
}
