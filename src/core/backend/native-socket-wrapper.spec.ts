/*
 * Runs NativeSocketWrapper against a mock of the shell's `call` function on `window`. Connecting
 * makes the wrapper pass its callbacks to that mock; `report` finds them there and fires them, and
 * the tests compare the content types that come out of the event stream. The mock has to be in
 * place before `connect`, which opens the socket at once.
 */
import { TestBed } from '@angular/core/testing';
import type { HearthbloomShell } from '@hb/platform';
import { ConnectionEvent } from './message';
import { NativeSocketWrapper } from './native-socket-wrapper';

describe('NativeSocketWrapper', () => {
  const call = vi.fn<HearthbloomShell['call']>();
  let events: unknown[];
  let wrapper: NativeSocketWrapper;

  beforeEach(() => {
    call.mockReset();
    window.hearthbloomShell = { platform: 'android', call };
    wrapper = TestBed.runInInjectionContext(() => new NativeSocketWrapper());
    events = [];
    wrapper.getEventStream().subscribe((event) => events.push(event?.header.contentType));
    wrapper.connect('wss://home', { uuid: 'a' });
  });

  afterEach(() => {
    wrapper.disconnect();
    delete window.hearthbloomShell;
    vi.restoreAllMocks();
  });

  /** Reports an event of the socket as the shell does. */
  const report = (KEY: string, MESSAGE?: unknown) => {
    // The name of the action is the second argument, and the two callbacks are the fourth and
    // fifth. `find` takes the first socket opened since `mockReset`.
    const [, , , success, failure] = call.mock.calls.find(([, name]) => name === 'openWebSocket')!;
    (KEY === 'ON_OPEN' || KEY === 'ON_MESSAGE' ? success : failure)!({ KEY, MESSAGE });
  };

  it.each([
    ['ON_CLOSED', 4001, true, ConnectionEvent.NOT_AUTHENTICATED],
    ['ON_CLOSED', 1000, false, ConnectionEvent.CLOSED],
    ['ON_FAILURE', 401, true, ConnectionEvent.NOT_AUTHENTICATED],
    ['ON_FAILURE', 401, false, ConnectionEvent.OFFLINE],
  ])('takes %s with code %s, online: %s, for %s', (key, code, online, expected) => {
    // The network is asked before the code for ON_FAILURE only: offline, even 401 gives OFFLINE,
    // so the login does not count as refused.
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(online);
    report(key, { code });
    expect(events.at(-1)).toBe(expected);
  });

  it('tells by a message that the socket outlived a pause of the app', () => {
    const message = JSON.stringify({ header: { contentType: 'event' }, body: null });
    report('ON_MESSAGE', message);
    document.dispatchEvent(new Event('pause'));
    report('ON_MESSAGE', message);
    report('ON_MESSAGE', message);
    const { ESTABLISHED } = ConnectionEvent;
    // The stream starts with null, hence undefined. The first message after the pause is passed on
    // before ESTABLISHED; the next one brings no second ESTABLISHED, as the mark of the pause is
    // cleared.
    expect(events).toEqual([undefined, 'event', 'event', ESTABLISHED, 'event']);
  });

  it('closes a socket that opens after its time', () => {
    // Unsubscribing closes nothing yet, as the socket is not open. The late ON_OPEN has to do it.
    wrapper.disconnect();
    report('ON_OPEN');
    expect(call.mock.lastCall![1]).toBe('closeConnection');
  });
});
