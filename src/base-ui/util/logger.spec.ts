/*
 * Checks which lines reach the console and the native shell, and in what form. Logger keeps its
 * settings in static fields, so they outlast a test and are reset after each one.
 */
import { HearthbloomShell } from '@hb/platform';
import { Logger, LogLevel } from './logger';

describe('Logger', () => {
  const error = vi.spyOn(console, 'error');
  const log = vi.spyOn(console, 'log');

  beforeEach(() => {
    error.mockReset().mockReturnValue();
    log.mockReset().mockReturnValue();
  });

  afterEach(() => {
    // The shell goes first, otherwise `init` would ask it for its flag again.
    delete window.hearthbloomShell;
    Logger.setNativeLoggingEnabled(false);
    Logger.init(false, 0, false);
  });

  // With INFO (40) as the limit, DEBUG (50) is dropped. The tag column is 29 plus a fifth of the
  // level wide: 37 for INFO, so 8 letters and 29 spaces, and 33 for ERROR, which cuts the long
  // tag.
  it('sends a line to the console by its level', () => {
    Logger.init(true, LogLevel.INFO, false);
    const value = { a: 1 };
    Logger.log(LogLevel.DEBUG, 'DoorBell', value);
    Logger.log(LogLevel.INFO, 'DoorBell', value);
    Logger.log(LogLevel.ERROR, 'x'.repeat(40), value);
    expect(log.mock.calls).toEqual([
      [expect.stringMatching(/^\[[\dT:-]{19}[+-]\d\d:\d\d 40] DoorBell {29} \|$/), value],
    ]);
    expect(error.mock.calls).toEqual([[expect.stringMatching(/ 20] x{33} \|$/), value]]);
  });

  // Undefined has no JSON text, so its type name is written; a nested error becomes its name and
  // message.
  it('encodes values as text where the console asks for it', () => {
    Logger.init(true, LogLevel.INFO, true);
    Logger.log(LogLevel.INFO, 'DoorBell', { a: 1 }, undefined, { cause: new TypeError('broken') });
    expect(log.mock.calls[0].slice(1)).toEqual([
      '{"a":1}',
      'undefined',
      '{"cause":"TypeError: broken"}',
    ]);
  });

  describe('in the native shell', () => {
    const call = vi.fn<HearthbloomShell['call']>();
    // Other calls, such as the question for the flag, are left out.
    const entries = () =>
      call.mock.calls.filter(([, action]) => action === 'writeLogEntry').map(([, , args]) => args);

    beforeEach(() => {
      call.mockReset();
      window.hearthbloomShell = { platform: 'android', call };
    });

    it('keeps only errors until the shell asks for all', async () => {
      Logger.log(LogLevel.WARNING, 'DoorBell', 'early');
      Logger.log(LogLevel.ERROR, 'DoorBell', 'abc', 5, 'x'.repeat(500));
      call.mockImplementation((_plugin, _action, _args, success) => success?.(true));
      Logger.init(false, 0, false);
      // The flag arrives through a promise, so the warning has to wait a turn to be let through.
      await Promise.resolve();
      Logger.log(LogLevel.WARNING, 'DoorBell');
      expect(entries()).toEqual([
        ['DoorBell', `"abc";5;"${'x'.repeat(299)}`, true],
        ['DoorBell', '', false],
      ]);
    });

    // An object that contains itself can't be turned into text. One fixed message then replaces
    // all values, even the harmless "abc", and the call doesn't throw.
    it('bears a value that cannot be encoded', () => {
      const loop: Record<string, unknown> = {};
      loop['self'] = loop;
      Logger.log(LogLevel.ERROR, 'DoorBell', 'abc', loop);
      expect(entries()).toEqual([['DoorBell', 'Faulty content - not possible to log', true]]);
    });
  });
});
