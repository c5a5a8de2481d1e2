import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import { AnimatedIconComponent } from '@hb/base-ui/components';
import { IllustrationLoaderService } from '../../storage/illustration-loader.service';

/** An animated illustration. It plays in a loop, as soon as it is loaded. */
@Component({
  selector: 'hb-animation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimatedIconComponent],
  template: `
    @if (animationData(); as data) {
      <hbb-animated-icon
        [animationData]="data"
        [size]="size()"
        [colorSettings]="colorSettings()"
        [autoplay]="true"
        [loop]="true"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class AnimationComponent {
  private readonly illustrationLoader = inject(IllustrationLoaderService);

  /** The id of the illustration. A player does not change its drawing later. */
  readonly illustration = input.required<string>();
  readonly size = input.required<number>();
  /** Colours by the id of the element in the drawing. */
  readonly colorSettings = input<Readonly<Record<string, string>>>({});

  protected readonly animationData = toSignal(
    toObservable(this.illustration).pipe(
      switchMap((id) => this.illustrationLoader.downloadIllustrationById<object>(id)),
    ),
  );
}
