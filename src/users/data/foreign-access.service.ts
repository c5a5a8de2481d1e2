import { inject, Injectable } from '@angular/core';
import { map, type Observable, timeout } from 'rxjs';
import { Read } from '@hb/base-ui/util';
import {
  acceptGone,
  CommunicationService,
  HttpStatus,
  RestEndpoint,
  takeContent,
} from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { type ForeignAccessCode, readForeignAccessCode } from './foreign-access-code';

const header = { 'Content-Type': 'application/json' };

/** The codes with which service staff get into the home. Each call is sent once. */
@Injectable({ providedIn: 'root' })
export class ForeignAccessService {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  getAllForeignAccessTokens(): Observable<readonly ForeignAccessCode[]> {
    return this.communicationService.getRequest(RestEndpoint.FOREIGN_ACCESS, header).pipe(
      timeout(this.longestWait),
      takeContent(HttpStatus.OK),
      map((content) => {
        const codes = Read.list(readForeignAccessCode)(content, 'codes');
        if (!codes) throw new Error('The answer holds no list of codes');
        return codes;
      }),
    );
  }

  /** For so many minutes. */
  createNewForeignAccessToken(duration: number): Observable<unknown> {
    return this.communicationService
      .postRequest(RestEndpoint.FOREIGN_ACCESS, { duration }, header)
      .pipe(timeout(this.longestWait), takeContent(HttpStatus.OK));
  }

  deleteForeignAccessToken(accessCode: string): Observable<unknown> {
    const path = `${RestEndpoint.FOREIGN_ACCESS}/${encodeURIComponent(accessCode)}`;
    return this.communicationService
      .deleteRequest(path, undefined, header)
      .pipe(timeout(this.longestWait), takeContent(HttpStatus.NO_CONTENT), acceptGone());
  }
}
