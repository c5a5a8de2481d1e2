import { ChangeDetectionStrategy, Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, timer } from 'rxjs';
import { AnimationComponent } from '../navigation/animation/animation.component';

/** Most starts take less: then neither an animation flashes up nor its code is loaded. */
const ANIMATION_DELAY_MS = 500;

@Component({
  selector: 'hb-loading-screen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimationComponent],
  template: `
    @if (isLong()) {
      <hb-animation illustration="spinner-hamster" [size]="280" />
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
  protected readonly isLong = toSignal(timer(ANIMATION_DELAY_MS).pipe(map(() => true)));
}
