import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { WebAuthWrapperService } from '../backend/web-auth-wrapper.service';
import { LoadingScreenComponent } from './loading-screen.component';

/** Where the browser's login comes back to. Shows for as long as its code turns into a token. */
@Component({
  selector: 'hb-token-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadingScreenComponent],
  template: `<hb-loading-screen />`,
})
export class TokenComponent {
  constructor() {
    void inject(WebAuthWrapperService).finishLogin(inject(ActivatedRoute).snapshot.queryParams);
  }
}
