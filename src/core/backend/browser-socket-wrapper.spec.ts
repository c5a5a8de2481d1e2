/*
 * Checks how the wrapper hands its login to the browser's `WebSocket`. The first test puts a fake
 * class in its place and plays the server's part by calling `onclose`; the second uses the real
 * constructor, which throws, and reads what was logged.
 */
import { TestBed } from '@angular/core/testing';
import { Logger } from '@hb/base-ui/util';
import { BrowserSocketWrapper } from './browser-socket-wrapper';
import { ConnectionEvent } from './message';
import { WebAuthTokenService } from './web-auth-token.service';

it('shows its login as a subprotocol and gives up when that is refused', () => {
  const sockets: { protocols: string[]; onclose?(end: object): void }[] = [];
  vi.stubGlobal(
    'WebSocket',
    class {
      /**
       * The wrapper's stream calls this in its teardown, which also runs after `onclose` has ended
       * it with an error.
       */
      close = () => undefined;
      constructor(
        _address: string,
        readonly protocols: string[],
      ) {
        sockets.push(this);
      }
    },
  );
  // The wrapper calls `inject` while it is built, so it needs an injection context.
  const wrapper = TestBed.runInInjectionContext(() => new BrowserSocketWrapper());
  TestBed.inject(WebAuthTokenService).setToken('Bearer abc');
  const events: unknown[] = [];
  wrapper.getEventStream().subscribe((event) => events.push(event?.header.contentType));

  wrapper.connect('wss://home', { uuid: 'a' });
  sockets[0].onclose!({ code: 4001 });

  expect(sockets[0].protocols).toEqual(['hearthbloom-v2', 'Bearer-abc']);
  expect(events.at(-1)).toBe(ConnectionEvent.NOT_AUTHENTICATED);
  TestBed.inject(WebAuthTokenService).removeToken();
  vi.unstubAllGlobals();
});

it('keeps a login to itself that makes no subprotocol', () => {
  const log = vi.spyOn(Logger, 'log').mockReturnValue();
  const wrapper = TestBed.runInInjectionContext(() => new BrowserSocketWrapper());
  // The blank becomes a hyphen, but a slash is not allowed in a subprotocol either, so the
  // constructor throws a `SyntaxError`.
  TestBed.inject(WebAuthTokenService).setToken('ForeignAccess a/b');
  wrapper.connect('wss://home', { uuid: 'a' });
  wrapper.disconnect();
  // Whatever else is under way in this page may log, too.
  const lines = log.mock.calls
    .map((values) => values.join(' '))
    .filter((line) => line.includes('BrowserSocketWrapper'));
  // The wrapper's own error names only the kind of error and the address.
  expect(lines).toEqual([expect.stringContaining('socket connection error: Error: SyntaxError')]);
  expect(lines[0]).not.toContain('a/b');
  TestBed.inject(WebAuthTokenService).removeToken();
  log.mockRestore();
});
