/*
 * Checks what callers get when a promise fails or takes too long, using real timers of a few
 * milliseconds.
 */
import { Logger, LogLevel } from './logger';
import { handleError, withTimeout } from './promises';

it('handleError logs a failure and goes on with the fallback', async () => {
  const log = vi.spyOn(Logger, 'log').mockReturnValue();
  const error = new Error('offline');
  expect(await Promise.reject(error).catch(handleError('load the order', []))).toEqual([]);
  expect(log.mock.calls).toEqual([
    [LogLevel.ERROR, 'handleError pipe', 'load the order', 'Error:', error],
  ]);
});

it('withTimeout fails once the time is over, and takes no harm from what comes later', async () => {
  const late = new Promise((_, reject) => setTimeout(() => reject(new Error('late')), 20));
  await expect(withTimeout(late, 1, 'too slow')).rejects.toThrow('too slow');
  // Waiting here until `late` has failed lets the next line start with a settled promise, whose
  // own error must win over the limit.
  await expect(late).rejects.toThrow('late');
  await expect(withTimeout(late, 1000)).rejects.toThrow('late');
});
