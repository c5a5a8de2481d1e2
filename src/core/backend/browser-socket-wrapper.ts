import { inject } from '@angular/core';
import { Observable } from 'rxjs';
import { LogLevel } from '@hb/base-ui/util';
import { ConnectionEvent } from './message';
import { eventOfEnd, SOCKET_PROTOCOL, SocketReport, SocketWrapper } from './socket-wrapper';
import { WebAuthTokenService } from './web-auth-token.service';

export class BrowserSocketWrapper extends SocketWrapper {
  protected override readonly tag = 'BrowserSocketWrapper';
  private readonly tokenService = inject(WebAuthTokenService);
  private socket?: WebSocket;

  protected override open(address: string): Observable<SocketReport> {
    return new Observable((subscriber) => {
      const socket = this.create(address);
      this.socket = socket;
      socket.onopen = () => {
        this.log(LogLevel.INFO, 'socket connection opened:', address);
        subscriber.next({ event: ConnectionEvent.ESTABLISHED });
      };
      socket.onmessage = ({ data }) => subscriber.next({ message: data });
      // A close event follows, so this only logs: not when the app itself has closed the socket.
      socket.onerror = () => {
        if (!subscriber.closed) this.log(LogLevel.ERROR, 'socket connection error:', address);
      };
      socket.onclose = ({ code, reason }) => {
        this.log(LogLevel.WARNING, 'socket connection closed:', code, reason);
        subscriber.error(eventOfEnd(code));
      };
      return () => socket.close();
    });
  }

  private create(address: string): WebSocket {
    // A browser opens sockets without headers, so the login goes as a subprotocol, without blanks.
    const login = this.tokenService.getToken().replace(' ', '-');
    try {
      return new WebSocket(address, [SOCKET_PROTOCOL, login]);
    } catch (error) {
      // Takes the place of the browser's own message, which quotes the login.
      throw new Error(`${(error as Error).name} for ${address}`);
    }
  }

  protected override async send(text: string): Promise<void> {
    if (this.socket?.readyState !== WebSocket.OPEN) throw new Error('WebSocket is not open');
    this.socket.send(text);
  }
}
