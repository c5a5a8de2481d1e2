/*
 * Tests the life of the connection and of its requests without a network. The scripted subclass
 * keeps the subscriber of each socket that the wrapper opens, so a test can report an opening, a
 * message or an end, while fake timers move through pauses and time limits. What the wrapper makes
 * of it is read from three places: the number of sockets, the recorded events, and the outcome of
 * requests. The events begin with undefined, because the stream starts with null.
 */
import { firstValueFrom, Observable, Subscriber, timeout } from 'rxjs';
import { Logger } from '@hb/base-ui/util';
import { ConnectionLostError } from './lost-connection';
import { ConnectionEvent, createMessage, Message } from './message';
import { NotDoneError } from './refusal';
import { SocketReport, SocketWrapper } from './socket-wrapper';

/** Hands out its sockets, so that a test plays the gateway. */
class ScriptedSocketWrapper extends SocketWrapper {
  protected override readonly tag = 'ScriptedSocketWrapper';
  readonly addresses: string[] = [];
  readonly sockets: Subscriber<SocketReport>[] = [];

  protected override open(address: string): Observable<SocketReport> {
    // Runs once for each subscription, so a repeated attempt adds another entry, and the length of
    // `sockets` counts the attempts.
    return new Observable((socket) => {
      this.addresses.push(address);
      this.sockets.push(socket);
    });
  }

  /**
   * Public here, though protected in the base class, so that a test can spy on it and let sending
   * fail.
   */
  override send(): Promise<unknown> {
    return Promise.resolve();
  }
}

describe('SocketWrapper', () => {
  let wrapper: ScriptedSocketWrapper;
  let events: (string | undefined)[];
  // Goes to the latest socket. Any report marks the connection as open, so a message does as well
  // as ESTABLISHED.
  const receive = (message: unknown) =>
    wrapper.sockets.at(-1)!.next({ message: JSON.stringify(message) });

  beforeEach(() => {
    // Before `connect`, so that the time limit for opening already runs on the fake clock.
    vi.useFakeTimers();
    wrapper = new ScriptedSocketWrapper();
    events = [];
    wrapper.getEventStream().subscribe((event) => events.push(event?.header.contentType));
    wrapper.connect('wss://home/{{GATEWAY_UUID}}/socket', { uuid: 'a/b' });
  });

  afterEach(() => {
    // Also takes the wrapper's listeners off `window` and `document`; otherwise an 'online' event
    // of a later test would reach this wrapper, too.
    wrapper.disconnect();
    vi.useRealTimers();
  });

  describe('requests', () => {
    const reply = (request: Message, status?: number) => ({
      header: { contentType: 'reply', requestId: request.header.requestId },
      body: { status },
    });

    it.each([
      [201, 'success'],
      [404, 'failure'],
      [undefined, 'failure'],
    ])('end with the first reply, by its status %s', (status, expected) => {
      const request = createMessage('request');
      const outcome: unknown[] = [];
      wrapper.requestContent(request).subscribe({
        next: (answer) => outcome.push('success', answer),
        error: (answer) => outcome.push('failure', answer),
      });
      receive(reply(request, status));
      // The first reply has ended the request and removed its id, so this copy counts as an
      // ordinary event. That is the one 'reply' in `events`.
      receive(reply(request, status));
      const answer = JSON.parse(JSON.stringify({ status, ...reply(request, status) }));
      expect(outcome).toEqual([expected, answer]);
      expect(events).toEqual([undefined, 'reply']);
    });

    it('show nothing of a secret in the log', () => {
      const log = vi.spyOn(Logger, 'log').mockReturnValue();
      const request = createMessage('request', { wifi: 'falsch' });
      wrapper.requestContent(request, true).subscribe();
      const { header } = reply(request);
      receive({ header, body: { status: 200, result: 'falsch' } });
      // One entry for the request and one for the reply. The entry about the successful sending
      // follows in a microtask, after this synchronous test.
      expect(log).toHaveBeenCalledTimes(2);
      expect(JSON.stringify(log.mock.calls)).not.toContain('falsch');
    });

    it('fail when there is no connection to send them over', async () => {
      vi.spyOn(wrapper, 'send').mockRejectedValue('closed');
      const request = firstValueFrom(wrapper.requestContent(createMessage('request')));
      await expect(request).rejects.toBeInstanceOf(NotDoneError);
    });

    it('end with the connection, once it is known to be lost', async () => {
      wrapper.sockets[0].next({ event: ConnectionEvent.ESTABLISHED });
      const outcome: unknown[] = [];
      // Notes the latest event at the moment of the failure, to prove that CLOSED is announced
      // before the requests fail.
      const note = (error: Error) => outcome.push(error.constructor, events.at(-1));
      wrapper.requestContent(createMessage('request')).subscribe({ error: note });
      wrapper.sockets[0].error(ConnectionEvent.CLOSED);
      // The requests fail in a microtask, which has to run before the outcome is read.
      await Promise.resolve();
      expect(outcome).toEqual([ConnectionLostError, ConnectionEvent.CLOSED]);
    });

    it('get no reply once the caller has stopped waiting', () => {
      const request = createMessage('request');
      // Unsubscribing removes the id, so the late reply goes to the event stream instead.
      wrapper.requestContent(request).subscribe().unsubscribe();
      receive(reply(request, 200));
      expect(events).toEqual([undefined, 'reply']);
    });
  });

  it('bears messages that it cannot read', () => {
    // Three different failures: text that is no JSON, a missing header, and a content type that is
    // no string. Each is caught, and the socket stays in use for the valid message after them.
    wrapper.sockets[0].next({ message: '' });
    receive({ body: 'no header' });
    receive({ header: { contentType: { toString: 1 } }, body: null });
    receive({ header: { contentType: 'event' }, body: null });
    expect(events).toEqual([undefined, 'event']);
  });

  describe('connection', () => {
    const lose = (end = ConnectionEvent.CLOSED) => wrapper.sockets.at(-1)!.error(end);

    it('opens again after growing pauses, until the login is refused', () => {
      // The pause doubles with each loss in a row. One millisecond before its end there must be no
      // new socket yet.
      const attempts = [1000, 2000, 4000].map((pause) => {
        lose();
        vi.advanceTimersByTime(pause - 1);
        const early = wrapper.sockets.length;
        vi.advanceTimersByTime(1);
        return [early, wrapper.sockets.length];
      });
      expect(attempts).toEqual([
        [1, 2],
        [2, 3],
        [3, 4],
      ]);
      expect(new Set(wrapper.addresses)).toEqual(new Set(['wss://home/a%2Fb/socket']));

      // A report resets the count of losses, so the next pause is 1000 ms again and not 8000.
      wrapper.sockets.at(-1)!.next({ event: ConnectionEvent.ESTABLISHED });
      lose();
      vi.advanceTimersByTime(1000);
      expect(wrapper.sockets).toHaveLength(5);

      lose(ConnectionEvent.NOT_AUTHENTICATED);
      // Longer than the longest pause of 30 seconds, so a planned attempt would have shown by now.
      vi.advanceTimersByTime(60000);
      expect(wrapper.sockets).toHaveLength(5);
      expect(events.at(-1)).toBe(ConnectionEvent.NOT_AUTHENTICATED);
    });

    it('gives up a socket that does not open, and tells so', () => {
      let unopened = 0;
      wrapper.getUnopenedStream().subscribe(() => unopened++);
      // Exactly the time limit for opening. The wrapper then drops the socket itself, without any
      // report from it.
      vi.advanceTimersByTime(10_000);
      expect([unopened, wrapper.sockets[0].closed, events.at(-1)]).toEqual([
        1,
        true,
        ConnectionEvent.CLOSED,
      ]);
      vi.advanceTimersByTime(1000);
      // The second socket opens after the pause and counts as open through this message, so its
      // loss leaves `unopened` at 1.
      receive({ header: { contentType: 'event' }, body: null });
      lose();
      expect(unopened).toBe(1);
    });

    it.each(['a pause', 'an opening that hangs'])('cuts %s short for a new network', (wait) => {
      if (wait === 'a pause') lose();
      window.dispatchEvent(new Event('online'));
      expect(wrapper.sockets).toHaveLength(2);
      wrapper.sockets[1].next({ event: ConnectionEvent.ESTABLISHED });
      // Had the old pause or the old time limit survived, it would have opened a third socket by
      // now.
      vi.advanceTimersByTime(60_000);
      expect(wrapper.sockets).toHaveLength(2);
    });

    it.each([
      ['keeps', true, 1],
      ['replaces', false, 2],
    ])('%s an open socket after a change of the network', (_verb, isAlive, sockets) => {
      wrapper.sockets[0].next({ event: ConnectionEvent.ESTABLISHED });
      // An open socket is not replaced at once: the wrapper sends a request over it and waits 10
      // seconds for a sign of life.
      window.dispatchEvent(new Event('online'));
      // A message counts as a sign only if it comes later than the request was sent, so the clock
      // has to move on first.
      vi.advanceTimersByTime(1);
      if (isAlive) receive({ header: { contentType: 'event' }, body: null });
      vi.advanceTimersByTime(10_000);
      expect(wrapper.sockets).toHaveLength(sockets);
    });

    it.each([
      ['waits in vain', 10_000, false, 2],
      ['is given up soon', 2000, false, 1],
      ['waits while other things come in', 10_000, true, 1],
    ])('is a new one after a request that %s', (_case, patience, isAlive, sockets) => {
      wrapper.sockets[0].next({ event: ConnectionEvent.ESTABLISHED });
      vi.advanceTimersByTime(1);
      const wait = () =>
        wrapper
          .requestContent(createMessage('request'))
          .pipe(timeout(patience))
          .subscribe({ error: () => undefined });
      wait();
      // Both requests run out at the same moment. The first one's end marks the connection as
      // lost, so the second must not open yet another socket: 2, not 3.
      wait();
      vi.advanceTimersByTime(1000);
      if (isAlive) receive({ header: { contentType: 'event' }, body: null });
      // Waiting 2000 ms stays below the 9000 ms from which silence counts. In the third case the
      // message at 1001 ms is newer than the requests sent at 1 ms.
      vi.advanceTimersByTime(patience);
      expect(wrapper.sockets).toHaveLength(sockets);
      expect(events.at(-1) === ConnectionEvent.CLOSED).toBe(sockets === 2);
    });

    it('is lost when another one takes its place', () => {
      wrapper.sockets[0].next({ event: ConnectionEvent.ESTABLISHED });
      wrapper.connect('wss://home', { uuid: 'a/b' });
      wrapper.sockets[1].next({ event: ConnectionEvent.ESTABLISHED });
      // CLOSED comes from `connect` itself, as the first socket never reported an end. Without it,
      // listeners would not learn that their subscriptions at the gateway are gone.
      expect(events.slice(1)).toEqual([
        ConnectionEvent.ESTABLISHED,
        ConnectionEvent.CLOSED,
        ConnectionEvent.ESTABLISHED,
      ]);
    });

    it('listens to its latest socket only, and to none once disconnected', () => {
      wrapper.connect('wss://other', { uuid: 'b' });
      wrapper.sockets[0].next({ event: ConnectionEvent.ESTABLISHED });
      wrapper.sockets[0].error(ConnectionEvent.CLOSED);
      // The first socket was not open when it was replaced, so not even CLOSED is announced, and
      // its later reports go nowhere.
      expect(events).toEqual([undefined]);

      wrapper.disconnect();
      lose();
      vi.advanceTimersByTime(60000);
      expect(wrapper.sockets).toHaveLength(2);
      // The one CLOSED comes from `disconnect`; the end reported after it adds neither an event
      // nor an attempt.
      expect(events).toEqual([undefined, ConnectionEvent.CLOSED]);
    });
  });
});
