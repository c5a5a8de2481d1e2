import { inject, Injectable } from '@angular/core';
import { Read, withTimeout } from '@hb/base-ui/util';
import {
  acceptGone,
  CommunicationService,
  HttpStatus,
  RestEndpoint,
  takeContent,
  takeList,
} from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { type ForeignAccessCode, readForeignAccessCode } from './foreign-access-code';

const header = { 'Content-Type': 'application/json' };

/** The codes with which service staff get into the home. Each call is sent once. */
@Injectable({ providedIn: 'root' })
export class ForeignAccessService {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  getAllForeignAccessTokens(): Promise<readonly ForeignAccessCode[]> {
    const call = this.communicationService.getRequest(RestEndpoint.FOREIGN_ACCESS, header);
    return withTimeout(call, this.longestWait)
      .then(takeContent(HttpStatus.OK, HttpStatus.NO_CONTENT))
      .then(takeList(Read.list(readForeignAccessCode), 'codes'));
  }

  /** Makes a code that is good for so many minutes. */
  createNewForeignAccessToken(duration: number): Promise<unknown> {
    const call = this.communicationService.postRequest(
      RestEndpoint.FOREIGN_ACCESS,
      { duration },
      header,
    );
    return withTimeout(call, this.longestWait).then(takeContent(HttpStatus.OK));
  }

  deleteForeignAccessToken(accessCode: string): Promise<unknown> {
    const path = `${RestEndpoint.FOREIGN_ACCESS}/${encodeURIComponent(accessCode)}`;
    return withTimeout(
      this.communicationService.deleteRequest(path, undefined, header),
      this.longestWait,
    )
      .then(takeContent(HttpStatus.NO_CONTENT))
      .catch(acceptGone);
  }
}
