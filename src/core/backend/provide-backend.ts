import { inject, Provider } from '@angular/core';
import { isNativeShell } from '@hb/platform';
import { AuthWrapper } from './auth-wrapper';
import { BrowserHttpWrapper } from './browser-http-wrapper';
import { BrowserSocketWrapper } from './browser-socket-wrapper';
import { HttpWrapper } from './http-wrapper';
import { NativeAuthWrapper } from './native-auth-wrapper';
import { NativeHttpWrapper } from './native-http-wrapper';
import { NativeSocketWrapper } from './native-socket-wrapper';
import { SocketWrapper } from './socket-wrapper';
import { WebAuthWrapperService } from './web-auth-wrapper.service';

/** The transports of the device that the app runs on. */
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
      useFactory: () => (isNativeShell() ? new NativeAuthWrapper() : inject(WebAuthWrapperService)),
    },
  ];
}
