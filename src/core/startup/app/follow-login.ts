import { DestroyRef, EnvironmentInjector, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, map, type Observable, of, switchMap } from 'rxjs';
import { isNativeShell } from '@hb/platform';
import { askAgain } from '../../backend/ask-again';
import { CommunicationService } from '../../backend/communication.service';
import { HttpMethod } from '../../backend/http-result';
import { RestEndpoint } from '../../backend/rest-endpoint';
import { WebAuthTokenService } from '../../backend/web-auth-token.service';
import { IndexedDBService } from '../../database/indexed-db.service';
import { PageExit } from '../../exits/page-exit';
import type { User } from '../../store/app-state';
import { StoreService } from '../../store/store.service';
import { StartupService } from '../startup.service';

/**
 * The tabs of a browser share one login and one copy of the home. After a logout or another login in
 * one of them, the others start anew. When the same user has only logged in again, they stay, with all
 * that somebody is typing there. Until that is known, they neither read nor write the copy.
 */
export function followLogin(): void {
  if (isNativeShell()) return;
  const communicationService = inject(CommunicationService);
  const database = inject(IndexedDBService);
  const pageExit = inject(PageExit);
  const startupService = inject(StartupService);
  const store = inject(StoreService);
  const tokenService = inject(WebAuthTokenService);

  const isSameUser = (token: string): Observable<boolean> => {
    const { user } = store.getState().app;
    if (!token || !user) return of(false);
    const header = { Authorization: token };
    return askAgain(() =>
      communicationService.requestSecretly<User>(
        HttpMethod.GET,
        RestEndpoint.USER_CONTEXT,
        undefined,
        header,
        false,
      ),
    ).pipe(
      map(({ content }) => describeLogin(content) === describeLogin(user)),
      catchError(() => of(false)),
    );
  };

  // Not only while this page of the app is open: the error page, too, belongs to the former login.
  tokenService.changeElsewhere$
    .pipe(
      switchMap((token) => {
        database.pause(true);
        return isSameUser(token).pipe(map((isSame) => (isSame ? token : undefined)));
      }),
      takeUntilDestroyed(inject(EnvironmentInjector).get(DestroyRef)),
    )
    .subscribe((token) => {
      if (token) {
        tokenService.takeOver(token);
        database.pause(false);
      } else {
        startupService.closeHome();
        pageExit.leaveFor();
      }
    });
}

/** Service staff see a customer's home as the same user, but in another role. */
function describeLogin(user: User | null): string {
  return `${user?.uuid} ${user?.authentication?.schemeType}`;
}
