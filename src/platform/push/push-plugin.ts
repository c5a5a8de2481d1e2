import { Injectable } from '@angular/core';
import { nativeLib } from '../native-shell/native-lib';
import { isNativeShell } from '../native-shell/native-shell';
import type { PushHandlers } from './push-messages';

/** Messages that reach the phone while the app is closed. A browser has none. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (isNativeShell() ? new NativePushPlugin() : new BrowserPushPlugin()),
})
export abstract class PushPlugin {
  abstract readonly isSupported: boolean;

  /** Makes a channel. Android shows messages in channels, each with a sound of its own. */
  abstract createChannel(channel: object): Promise<unknown>;

  /** Starts to receive messages. The phone may ask the user first. `options` is by platform. */
  abstract register(options: object, handlers: PushHandlers): void;
}

class NativePushPlugin extends PushPlugin {
  readonly isSupported = true;

  createChannel(channel: object): Promise<unknown> {
    return nativeLib.createPushChannel(channel);
  }

  register(options: object, handlers: PushHandlers): void {
    nativeLib.registerForPush(options, handlers);
  }
}

class BrowserPushPlugin extends PushPlugin {
  readonly isSupported = false;

  createChannel(): Promise<unknown> {
    return Promise.reject(new Error('A browser has no push channels'));
  }

  register(_options: object, { failed }: PushHandlers): void {
    failed(new Error('A browser has no push'));
  }
}

/** For specs: a test calls the handlers in place of the phone. */
export class FakePushPlugin extends PushPlugin {
  isSupported = true;
  handlers?: PushHandlers;

  async createChannel(): Promise<void> {
    // Channels matter only on a phone.
  }

  register(_options: object, handlers: PushHandlers): void {
    this.handlers = handlers;
  }
}
