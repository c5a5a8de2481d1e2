/*
 * Checks both forms of PushPlugin: with a shell on the window, reports reach the matching
 * handlers; without one, registering fails at once.
 */
import { TestBed } from '@angular/core/testing';
import type { HearthbloomShell } from '../native-shell/native-shell';
import { PushPlugin } from './push-plugin';

const handlers = { registered: vi.fn(), received: vi.fn(), failed: vi.fn() };
// The handlers are shared, and the tests count their calls.
afterEach(() => vi.clearAllMocks());

it('passes on what the plugin of the phone reports', () => {
  const call = vi.fn<HearthbloomShell['call']>();
  // Has to come before the inject, for the factory looks for the shell when it makes the plugin.
  window.hearthbloomShell = { platform: 'ios', call };
  // Runs after a failed test too, so the browser test finds no shell.
  onTestFinished(() => void delete window.hearthbloomShell);
  TestBed.inject(PushPlugin).register({}, handlers);
  const [, , , success, failure] = call.mock.lastCall!;
  success!({ KEY: 'ON_REGISTRATION', MESSAGE: 'token' });
  success!({ KEY: 'ON_NOTIFICATION', MESSAGE: { title: 'Rauch!' } });
  failure!('no service');
  expect(handlers.registered).toHaveBeenCalledExactlyOnceWith('token');
  expect(handlers.received).toHaveBeenCalledExactlyOnceWith({ title: 'Rauch!' });
  expect(handlers.failed).toHaveBeenCalledExactlyOnceWith('no service');
});

it('fails in a browser', () => {
  const push = TestBed.inject(PushPlugin);
  expect(push.isSupported).toBe(false);
  push.register({}, handlers);
  expect(handlers.failed).toHaveBeenCalledOnce();
});
