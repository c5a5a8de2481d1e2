/*
 * Checks that file names become sorted dates, and that an empty list is a valid answer while none
 * at all is an error.
 */
import { TestBed } from '@angular/core/testing';
import { nativeLib } from '@hb/platform';
import { ProtocolService } from './protocol.service';

it.each([
  [
    ['2024-03-12_app.log', 'crash.log', '2024-03-10_app.log', '_old'],
    ['2024-03-10', '2024-03-12'],
  ],
  [[], []],
  [undefined, 'No response'],
])('reads the file names %j as %j', async (names, expected) => {
  vi.spyOn(nativeLib, 'getAllLogs').mockResolvedValue(names);
  const dates = TestBed.inject(ProtocolService).getAllLogs();
  // A rejection is turned into its message, so one comparison serves both outcomes.
  expect(await dates.catch(({ message }: Error) => message)).toEqual(expected);
});
