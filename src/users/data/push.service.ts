import { inject, Injectable } from '@angular/core';
import { defer, type Observable, of, ReplaySubject, Subject, take, timeout } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { ENVIRONMENT } from '@hb/core/settings';
import { type PushMessage, PushPlugin } from '@hb/platform';

/** Stands in the place of a token where there is no push, as in a browser. */
export enum PushToken {
  NOTOKEN = 'NOTOKEN',
}

/** The icon of messages on Android, by its name in the phone's shell. */
const NOTIFICATION_ICON = 'ic_push_notification';

/** The look and sound of messages on each platform. */
const pluginOptions = {
  android: {
    sound: true,
    vibrate: true,
    icon: NOTIFICATION_ICON,
    iconColor: '#333333',
    forceShow: false,
    clearNotifications: false,
    clearBadge: true,
  },
  ios: { sound: true, alert: true, badge: true, clearBadge: true, sandbox: true },
};

/** Registers this phone for messages, and brings those that arrive while the app runs. */
@Injectable({ providedIn: 'root' })
export class PushService {
  private readonly environment = inject(ENVIRONMENT);
  private readonly plugin = inject(PushPlugin);

  private pushToken: string | null = null;
  /** The registration under way or done. Only after a failure, another one follows. */
  private registration?: ReplaySubject<string>;
  private readonly message$ = new Subject<PushMessage>();
  private readonly token$ = new Subject<string>();

  /** Emits the token of this phone, or `NOTOKEN`. */
  startPushInitialization(): Observable<string> {
    return defer(() => {
      if (!this.plugin.isSupported) this.pushToken = PushToken.NOTOKEN;
      if (this.pushToken) return of(this.pushToken);
      const registration = this.registration ?? this.register();
      // A phone may ask its user first, and the start does not wait for that.
      return registration.pipe(take(1), timeout(this.environment.globals.gatewayResponseTimeout));
    });
  }

  /** The token of this phone. Undefined while there is no real one. */
  getPushToken(): string | undefined {
    const { pushToken } = this;
    return pushToken && pushToken !== PushToken.NOTOKEN ? pushToken : undefined;
  }

  /** Each token that the phone gets from now on. */
  onNewToken(): Observable<string> {
    return this.token$;
  }

  receivePushMessage(): Observable<PushMessage> {
    return this.message$;
  }

  private register(): ReplaySubject<string> {
    const registration = new ReplaySubject<string>(1);
    this.registration = registration;
    this.createChannel();
    this.plugin.register(pluginOptions, {
      registered: (token) => {
        log(LogLevel.DEBUG, 'Push registration success');
        this.pushToken = token;
        // In this order: the start that waits for the registration listens to new tokens from then on, and
        // must not hear of this one twice.
        this.token$.next(token);
        registration.next(token);
      },
      failed: (error) => {
        log(LogLevel.ERROR, 'Push registration error: ', error);
        this.registration = undefined;
        registration.error(error);
      },
      received: (message) => this.message$.next(message),
    });
    return registration;
  }

  private createChannel(): void {
    const channel = {
      id: 'PushPluginChannel',
      description: this.environment.brandName,
      importance: 5,
      vibration: true,
      sound: 'default',
      visibility: 1,
    };
    this.plugin.createChannel(channel).then(
      () => log(LogLevel.INFO, 'Created notification channel'),
      () => log(LogLevel.INFO, 'Could not create notification channel'),
    );
  }
}

function log(level: LogLevel, ...values: unknown[]): void {
  Logger.log(level, 'PushService', ...values);
}
