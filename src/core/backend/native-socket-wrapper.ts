import { Observable, type Subscriber } from 'rxjs';
import { LogLevel } from '@hb/base-ui/util';
import { isOnline, nativeLib } from '@hb/platform';
import { ConnectionEvent } from './message';
import { eventOfEnd, SOCKET_PROTOCOL, SocketReport, SocketWrapper } from './socket-wrapper';

const PING_INTERVAL = 60;
const MAX_PING_ATTEMPTS = 2;

/** The socket of the native shell, which pings the gateway and adds the login that it keeps. */
export class NativeSocketWrapper extends SocketWrapper {
  protected override readonly tag = 'NativeSocketWrapper';
  /** The subscriber of the latest socket, the only one that the shell can close. */
  private latest?: Subscriber<SocketReport>;

  protected override open(address: string): Observable<SocketReport> {
    return new Observable((subscriber) => {
      this.latest = subscriber;
      let isOpen = false;
      let wasPaused = false;
      const pause = () => (wasPaused = true);
      document.addEventListener('pause', pause);
      const established = () => subscriber.next({ event: ConnectionEvent.ESTABLISHED });
      const end = (event: ConnectionEvent) => {
        isOpen = false;
        subscriber.error(event);
      };
      nativeLib.openWebSocket(address, [SOCKET_PROTOCOL], PING_INTERVAL, MAX_PING_ATTEMPTS, true, {
        opened: () => {
          isOpen = true;
          if (!subscriber.closed) established();
          else if (subscriber === this.latest) this.close();
        },
        message: (text) => {
          subscriber.next({ message: text });
          // A pause of the app counts as a loss, but a message shows that the socket is still open.
          if (wasPaused) established();
          wasPaused = false;
        },
        closed: (information) => {
          this.log(LogLevel.WARNING, 'socket connection closed:', information);
          end(eventOfEnd(information?.code));
        },
        failed: (information) => {
          this.log(LogLevel.ERROR, 'socket connection error:', information);
          end(isOnline() === false ? ConnectionEvent.OFFLINE : eventOfEnd(information?.code));
        },
      });
      return () => {
        document.removeEventListener('pause', pause);
        if (isOpen) this.close();
      };
    });
  }

  protected override send(text: string): Promise<unknown> {
    return nativeLib.sendMessage(text);
  }

  private close(): void {
    nativeLib.closeConnection().then(
      (answer) => this.log(LogLevel.INFO, `closeConnection success: ${answer}`),
      (error) => this.log(LogLevel.ERROR, `closeConnection error: ${error}`),
    );
  }
}
