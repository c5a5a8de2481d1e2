/*
 * Checks when pages are opened, shown and closed, on a phone and in a browser. For the phone, a
 * mock takes the place of the shell's `call`. Its recorded arguments are read by their place: the
 * action is the second, the values for it the third, and the callbacks for events and failures
 * follow. By calling these, the tests play the part of the phone.
 */
import { TestBed } from '@angular/core/testing';
import type { HearthbloomShell } from '../native-shell/native-shell';
import { InAppBrowser } from './in-app-browser';

const closeButton = { caption: 'Fertig', color: 'red' };

describe('the in-app browser of a phone', () => {
  const call = vi.fn<HearthbloomShell['call']>();
  const actions = () => call.mock.calls.map(([, action]) => action);

  beforeEach(() => {
    // All tests of this group share the mock, so the calls of the one before have to go.
    call.mockReset();
    window.hearthbloomShell = { platform: 'android', call };
  });
  afterEach(() => delete window.hearthbloomShell);

  it('closes by itself where the way ends', async () => {
    const closed = TestBed.inject(InAppBrowser).open({
      url: 'https://maker.example/login',
      closeAt: 'https://maker.example/done',
      closeButton,
    });
    const report = call.mock.calls[0][3]!;
    report({ KEY: 'ON_LOADED', MESSAGE: 'https://maker.example/login' });
    // The address only has to begin with `closeAt`, so the added "?code=1" does no harm.
    report({ KEY: 'ON_LOADED', MESSAGE: 'https://maker.example/done?code=1' });
    expect(actions()).toEqual(['open', 'show', 'close']);
    // `close` merely asks the phone. The promise waits for this event.
    report({ KEY: 'ON_CLOSED' });
    await closed;
  });

  it.each([
    ['android', { location: true }],
    ['ios', { location: false, toolbar: true }],
  ])('on %s, a page to look around in can be left, and stays after an error', (platform, bars) => {
    window.hearthbloomShell = { platform, call };
    // One "ü" is encoded already and must not become "%25C3%25BC"; the other still has to be
    // encoded.
    const url = 'https://help.example/T%C3%BCr-für-Gäste';
    void TestBed.inject(InAppBrowser).open({ url, isFree: true, closeButton });
    // There is no need to wait: `open` reaches the shell before it returns its promise.
    const [, , [address, options], , fail] = call.mock.calls[0];
    expect(address).toBe('https://help.example/T%C3%BCr-f%C3%BCr-G%C3%A4ste');
    expect(options).toEqual({
      ...bars,
      hidden: false,
      closeButtonCaption: 'Fertig',
      closeButtonColor: 'red',
    });
    fail!({ KEY: 'ON_FAILURE' });
    expect(actions()).toEqual(['open']);
  });

  it('closes a page on which something has to be done when it cannot be loaded', async () => {
    const closed = TestBed.inject(InAppBrowser).open({
      url: 'https://maker.example/',
      closeButton,
    });
    const [, , [, options], report] = call.mock.calls[0];
    // Even `toolbar: false` would fail here, since the key itself has to be absent.
    expect(options).not.toHaveProperty('toolbar');
    report!({ KEY: 'ON_FAILURE' });
    expect(actions()).toEqual(['open', 'close']);
    // No ON_CLOSED was reported, so the failure alone has to settle the promise.
    await closed;
  });

  it.each(['javascript:alert(1)', 'file:///etc/passwd', 'https://', ''])(
    'does not open "%s"',
    async (url) => {
      await TestBed.inject(InAppBrowser).open({ url, closeButton });
      expect(actions()).toEqual([]);
    },
  );
});

it('in a browser the user is back when the tab is closed', async () => {
  const tab = { closed: false, opener: window };
  vi.spyOn(window, 'open').mockReturnValue(tab as unknown as Window);
  vi.useFakeTimers();
  const isBack = vi.fn();
  void TestBed.inject(InAppBrowser)
    .open({ url: 'https://maker.example/', closeButton })
    .then(isBack);
  // At one look every 500 ms, the tab is found open about forty times.
  await vi.advanceTimersByTimeAsync(20_000);
  expect([tab.opener, isBack.mock.calls]).toEqual([null, []]);
  tab.closed = true;
  await vi.advanceTimersByTimeAsync(1000);
  expect(isBack).toHaveBeenCalled();
  vi.useRealTimers();
});
