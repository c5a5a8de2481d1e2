/*
 * A mocked shell on the window records what nativeLib calls, and the tests answer in place of the
 * phone through the success and failure callbacks it passed along. nativeLib is one shared object
 * whose socket state outlives a test, so the socket tests begin by opening a socket of their own.
 * The log tests check which failures count as answers.
 */
import type { HearthbloomShell } from './native-shell';
import { nativeLib, NativeSocketHandlers } from './native-lib';

type Call = Parameters<HearthbloomShell['call']>;

describe('the native socket', () => {
  const call = vi.fn<HearthbloomShell['call']>();
  const handlers = { opened: vi.fn(), message: vi.fn(), closed: vi.fn(), failed: vi.fn() };
  // Returns the arguments of the latest shell call: the success callback is at index 3, the
  // failure callback at index 4.
  const open = (handlers: NativeSocketHandlers): Call => {
    nativeLib.openWebSocket('wss://home', [], 60, 2, true, handlers);
    return call.mock.lastCall!;
  };

  beforeEach(() => {
    call.mockReset();
    window.hearthbloomShell = { platform: 'android', call };
  });

  afterEach(() => delete window.hearthbloomShell);

  it('sends only while it is open, whatever an earlier socket reports', async () => {
    const [, , , , firstFailure] = open(handlers);
    const [, , , success, failure] = open(handlers);
    await expect(nativeLib.sendMessage('early')).rejects.toBe('WebSocket is not open');

    success!({ KEY: 'ON_OPEN' });
    success!({ KEY: 'ON_MESSAGE', MESSAGE: 'hello' });
    // The end of the first socket changes its own record, not the current one, so the next message
    // still goes out.
    firstFailure!({ KEY: 'ON_CLOSED', MESSAGE: { code: 1000 } });
    // Not awaited, for the mock never answers and the promise stays pending.
    void nativeLib.sendMessage('in time');
    failure!({ KEY: 'ON_FAILURE', MESSAGE: { code: 1006 } });
    await expect(nativeLib.sendMessage('late')).rejects.toBe('WebSocket is not open');

    expect(handlers.message).toHaveBeenCalledExactlyOnceWith('hello');
    expect(handlers.failed).toHaveBeenCalledExactlyOnceWith({ code: 1006 });
    const sent = call.mock.calls.filter(([, action]) => action === 'sendMessage');
    expect(sent.map(([, , args]) => args)).toEqual([['in time']]);
  });

  it('counts as open after a failed close', async () => {
    open(handlers)[3]!({ KEY: 'ON_OPEN' });
    call.mockImplementation((_plugin, _action, _args, _success, failure) => failure?.('no'));
    await expect(nativeLib.closeConnection()).rejects.toBe('Error closing websocket');
    call.mockImplementation((_plugin, _action, _args, success) => success?.('yes'));
    await expect(nativeLib.closeConnection()).resolves.toBe('WebSocket closed successfully');
    await expect(nativeLib.closeConnection()).rejects.toBe('WebSocket is not open');
  });
});

// A flag or a list that comes as a failure resolves, so false gives false; a text rejects, and the
// catch makes it 'an error'.
it.each([
  [false, false],
  [['2024-03-12_app.log'], ['2024-03-12_app.log']],
  ['No such file', 'an error'],
])('the log files answer a failure of %j with %j', async (failure, expected) => {
  const call: HearthbloomShell['call'] = (_plugin, _action, _args, _succeed, fail) =>
    fail?.(failure);
  window.hearthbloomShell = { platform: 'android', call };
  for (const answer of [nativeLib.getLoggerFlag(), nativeLib.getAllLogs()]) {
    expect(await answer.catch(() => 'an error')).toEqual(expected);
  }
  // Here even the list rejects, for getDailyLog takes no failure as an answer.
  expect(await nativeLib.getDailyLog('2024-03-12').catch(() => 'an error')).toBe('an error');
  delete window.hearthbloomShell;
});
