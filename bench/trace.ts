import type { Browser } from 'playwright';

interface TraceEvent {
  readonly name: string;
  /** "b" and "e" begin and end a measure. */
  readonly ph: string;
  readonly pid: number;
  readonly tid: number;
  /** The start. All times are in microseconds. */
  readonly ts: number;
  readonly dur: number;
  /** The part of the duration in which the task really ran: other programs do not count. */
  readonly tdur?: number;
}

/**
 * Records the browser during some work. The result gives, for each `performance.measure` of a name,
 * the milliseconds of each task of the main thread.
 */
export async function traceTasks(
  browser: Browser,
  work: () => Promise<unknown>,
): Promise<(measure: string) => readonly number[][]> {
  await browser.startTracing(undefined, {
    categories: ['blink.user_timing', 'disabled-by-default-devtools.timeline'],
  });
  await work();
  const trace = JSON.parse((await browser.stopTracing()).toString());
  const events: readonly TraceEvent[] = trace.traceEvents;
  return (measure) => {
    const starts = events.filter((event) => event.name === measure && event.ph === 'b');
    const ends = events.filter((event) => event.name === measure && event.ph === 'e');
    return starts.map(({ pid, tid, ts }, index) =>
      events
        .filter((event) => event.name === 'RunTask' && event.pid === pid && event.tid === tid)
        .filter((task) => task.ts + task.dur > ts && task.ts < ends[index].ts)
        .map((task) => (task.tdur ?? task.dur) / 1000),
    );
  };
}
