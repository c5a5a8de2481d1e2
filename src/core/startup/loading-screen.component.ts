import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { switchMap, timer } from 'rxjs';
import { AnimatedIconComponent } from '@hb/base-ui/components';
import { IllustrationLoaderService } from '../storage/illustration-loader.service';

/** Most starts take less: then neither an animation flashes up nor its code is loaded. */
const ANIMATION_DELAY_MS = 500;

@Component({
  selector: 'hb-loading-screen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimatedIconComponent],
  template: `
    @if (animation(); as data) {
      <hbb-animated-icon [animationData]="data" [size]="280" [autoplay]="true" [loop]="true" />
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      height: 100dvh;
    }
  `,
})
export class LoadingScreenComponent {
  private readonly illustrationLoader = inject(IllustrationLoaderService);
  protected readonly animation = toSignal(
    timer(ANIMATION_DELAY_MS).pipe(
      switchMap(() => this.illustrationLoader.downloadIllustrationById<object>('spinner-hamster')),
    ),
  );
}
