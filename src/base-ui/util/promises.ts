import { filter, firstValueFrom, map, merge, type Observable, timer } from 'rxjs';
import { Logger, LogLevel } from './logger';

/** Fails with the text when the promise has not settled in time. Its later outcome is ignored. */
export function withTimeout<T>(
  promise: Promise<T>,
  ms: number,
  text = 'no answer in time',
): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(text)), ms);
    void promise.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

/** Whether the stream brings true in time. */
export function comesTrue(condition$: Observable<boolean>, ms: number): Promise<boolean> {
  const patienceEnds$ = timer(ms).pipe(map(() => false));
  return firstValueFrom(merge(condition$.pipe(filter(Boolean)), patienceEnds$));
}

/** For `.catch()`: logs the failure and goes on with a neutral value. */
export function handleError<F = null>(
  context: string,
  fallback: F = null as F,
): (error: unknown) => F {
  return (error) => {
    Logger.log(LogLevel.ERROR, 'handleError pipe', context, 'Error:', error);
    return fallback;
  };
}
