import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, map, switchMap } from 'rxjs';
import { SlideViewComponent, SlideViewItemComponent } from '@hb/controls';
import { ENVIRONMENT } from '../../settings/environment';
import { IllustrationLoaderService } from '../../storage/illustration-loader.service';

/** Texts are translation keys. Those below the title may hold markup, and {{support}} for an address. */
export interface HelpSlide {
  readonly illustration: string;
  readonly title: string;
  readonly texts: readonly string[];
  readonly isWarning?: boolean;
}

/** Explains a page on a few slides. */
@Component({
  selector: 'hb-help-slides',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SlideViewComponent, SlideViewItemComponent, TranslatePipe],
  template: `
    @if (drawnSlides(); as slides) {
      <hbc-slide-view
        slideWidth="95%"
        slideHeight="90%"
        transitionDuration="0.1s"
        [indexDisplayStyle]="indexDisplayStyle()"
      >
        @for (slide of slides; track slide.title) {
          <hbc-slide-view-item>
            <div class="hb-help-slides__slide">
              @if (slide.imagePath; as path) {
                <img class="hb-help-slides__picture" alt="" draggable="false" [src]="path" />
              }
              <h2
                class="hb-help-slides__title"
                [class.hb-help-slides__title--warning]="slide.isWarning"
              >
                {{ slide.title | translate }}
              </h2>
              @for (text of slide.texts; track text) {
                <div class="hb-help-slides__text" [innerHTML]="text | translate: { support }"></div>
              }
            </div>
          </hbc-slide-view-item>
        }
      </hbc-slide-view>
    }
  `,
  styleUrl: './help-slides.component.scss',
})
export class HelpSlidesComponent {
  private readonly illustrationLoader = inject(IllustrationLoaderService);
  protected readonly support = inject(ENVIRONMENT).supportUrl;

  readonly slides = input.required<readonly HelpSlide[]>();
  /** As `indexDisplayStyle` of `hbc-slide-view`. */
  readonly indexDisplayStyle = input<string | null>('dots');

  /** The slides with their pictures. They come all at once, when the last picture is found. */
  protected readonly drawnSlides = toSignal(
    toObservable(this.slides).pipe(
      switchMap((slides) =>
        combineLatest(
          slides.map((slide) =>
            this.illustrationLoader
              .loadIllustrationById(slide.illustration)
              .pipe(map((imagePath) => ({ ...slide, imagePath }))),
          ),
        ),
      ),
    ),
  );
}
