import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, map } from 'rxjs';
import type { TopBarItem } from '@hb/base-ui/navigation';
import { SlideViewComponent, SlideViewItemComponent } from '@hb/controls';
import { StatusNavigationComponent } from '@hb/core/navigation';
import { ENVIRONMENT, IllustrationLoaderService } from '@hb/core/storage';

const slides = [
  {
    illustration: 'backup-warning',
    title: 'BACKUP_INTRO.BACKUP_ATTENTION',
    text: 'BACKUP_INTRO.BACKUP_ATTENTION_TEXT',
  },
  {
    illustration: 'backup-info1a',
    title: 'BACKUP_INTRO.BACKUP_SAVING_1',
    text: 'BACKUP_INTRO.BACKUP_SAVING_TEXT_1',
  },
  {
    illustration: 'backup-info1b',
    title: 'BACKUP_INTRO.BACKUP_SAVING_2',
    text: 'BACKUP_INTRO.BACKUP_SAVING_TEXT_2',
  },
  {
    illustration: 'backup-info2',
    title: 'BACKUP_INTRO.BACKUP_NOT_SAVED',
    text: 'BACKUP_INTRO.BACKUP_NOT_SAVED_TEXT',
  },
  {
    illustration: 'backup-info3',
    title: 'BACKUP_INTRO.BACKUP_OUTCOME',
    text: 'BACKUP_INTRO.BACKUP_OUTCOME_TEXT',
  },
];

/** Explains on a few slides what backups keep, and what they don't. */
@Component({
  selector: 'hb-backup-help',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SlideViewComponent, SlideViewItemComponent, TranslatePipe],
  template: `
    @if (introSlides(); as slides) {
      <hbc-slide-view
        slideWidth="95%"
        slideHeight="90%"
        transitionDuration="0.1s"
        [indexDisplayStyle]="null"
      >
        @for (slide of slides; track slide.title) {
          <hbc-slide-view-item>
            <div class="hb-backup-help__slide">
              <img
                class="hb-backup-help__picture"
                alt=""
                draggable="false"
                [src]="slide.imagePath"
              />
              <h2 class="hb-backup-help__title" [class.hb-backup-help__title--warning]="$first">
                {{ slide.title | translate }}
              </h2>
              <div
                class="hb-backup-help__text"
                [innerHTML]="slide.text | translate: { support }"
              ></div>
            </div>
          </hbc-slide-view-item>
        }
      </hbc-slide-view>
    }
  `,
  styleUrl: './backup-help.component.scss',
})
export class BackupHelpComponent extends StatusNavigationComponent {
  private readonly illustrationLoader = inject(IllustrationLoaderService);
  protected readonly support = inject(ENVIRONMENT).supportUrl;

  override readonly topBarItemsRight = computed<readonly TopBarItem[]>(() => [
    { title: this.text('BACKUP_INTRO.CLOSE'), handler: () => this.navigateBack() },
  ]);

  /** All at once, for a slide view begins where it is when its first slide comes. */
  protected readonly introSlides = toSignal(
    combineLatest(
      slides.map(({ illustration, ...texts }) =>
        this.illustrationLoader
          .loadIllustrationById(illustration)
          .pipe(map((imagePath) => ({ ...texts, imagePath }))),
      ),
    ),
  );
}
