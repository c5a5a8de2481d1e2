/*
 * Completes the browser's login as soon as the component is created: the constructor hands the
 * query parameters of the route to WebAuthWrapperService. Meanwhile the template shows an
 * animation, which is loaded separately and may come later.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { AnimatedIconComponent } from '@hb/base-ui/components';
import { IllustrationLoaderService } from '../storage/illustration-loader.service';
import { WebAuthWrapperService } from './web-auth-wrapper.service';

/** Where the browser's login comes back to. Shows for as long as its code turns into a token. */
@Component({
  selector: 'hb-token-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimatedIconComponent],
  template: `
    <div class="token__loading">
      @if (spinner(); as animation) {
        <hbb-animated-icon [animationData]="animation" [size]="280" autoplay="true" loop="true" />
      }
    </div>
  `,
  styles: `
    .token__loading {
      display: grid;
      place-items: center;
      height: 100dvh;
    }
  `,
})
export class TokenComponent {
  protected readonly spinner = toSignal(
    inject(IllustrationLoaderService).downloadIllustrationById<object>('spinner-hamster'),
  );

  constructor() {
    // Both `inject` calls need the constructor's injection context, so they must not move behind
    // an `await`. `void` marks that nobody waits for the result here.
    void inject(WebAuthWrapperService).finishLogin(inject(ActivatedRoute).snapshot.queryParams);
  }
}
