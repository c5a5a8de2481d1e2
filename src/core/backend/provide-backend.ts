/*
 * Binds the abstract socket, HTTP and login wrappers to the native shell's classes or the
 * browser's, and the map settings to those of the environment. The factories ask `isNativeShell()`
 * when the injector creates a service, not when `provideBackend` builds its list. Code that
 * injects the abstract classes need not know where it runs.
 */
import { inject, Provider } from '@angular/core';
import { isNativeShell, MAP_SETTINGS } from '@hb/platform';
import { ENVIRONMENT } from '../settings/environment';
import { AuthWrapper } from './auth-wrapper';
import { BrowserHttpWrapper } from './browser-http-wrapper';
import { BrowserSocketWrapper } from './browser-socket-wrapper';
import { HttpWrapper } from './http-wrapper';
import { NativeAuthWrapper } from './native-auth-wrapper';
import { NativeHttpWrapper } from './native-http-wrapper';
import { NativeSocketWrapper } from './native-socket-wrapper';
import { SocketWrapper } from './socket-wrapper';
import { WebAuthWrapperService } from './web-auth-wrapper.service';

/** The transports of the device that the app runs on, and the addresses of the map service. */
export function provideBackend(): Provider[] {
  return [
    {
      provide: SocketWrapper,
      useFactory: () => (isNativeShell() ? new NativeSocketWrapper() : new BrowserSocketWrapper()),
    },
    {
      provide: HttpWrapper,
      useFactory: () => (isNativeShell() ? new NativeHttpWrapper() : new BrowserHttpWrapper()),
    },
    {
      provide: AuthWrapper,
      // Taken from the injector instead of `new`, as TokenComponent also asks the injector for
      // this class.
      useFactory: () => (isNativeShell() ? new NativeAuthWrapper() : inject(WebAuthWrapperService)),
    },
    { provide: MAP_SETTINGS, useFactory: () => inject(ENVIRONMENT).maps },
  ];
}
