import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import type { TopBarItem } from '@hb/base-ui/navigation';
import {
  type HelpSlide,
  HelpSlidesComponent,
  StatusNavigationComponent,
} from '@hb/core/navigation';

const slides: readonly HelpSlide[] = [
  {
    illustration: 'backup-warning',
    title: 'BACKUP_INTRO.BACKUP_ATTENTION',
    texts: ['BACKUP_INTRO.BACKUP_ATTENTION_TEXT'],
    isWarning: true,
  },
  {
    illustration: 'backup-info1a',
    title: 'BACKUP_INTRO.BACKUP_SAVING_1',
    texts: ['BACKUP_INTRO.BACKUP_SAVING_TEXT_1'],
  },
  {
    illustration: 'backup-info1b',
    title: 'BACKUP_INTRO.BACKUP_SAVING_2',
    texts: ['BACKUP_INTRO.BACKUP_SAVING_TEXT_2'],
  },
  {
    illustration: 'backup-info2',
    title: 'BACKUP_INTRO.BACKUP_NOT_SAVED',
    texts: ['BACKUP_INTRO.BACKUP_NOT_SAVED_TEXT'],
  },
  {
    illustration: 'backup-info3',
    title: 'BACKUP_INTRO.BACKUP_OUTCOME',
    texts: ['BACKUP_INTRO.BACKUP_OUTCOME_TEXT'],
  },
];

/** Explains on a few slides what backups keep, and what they don't. */
@Component({
  selector: 'hb-backup-help',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HelpSlidesComponent],
  template: `<hb-help-slides [slides]="slides" [indexDisplayStyle]="null" />`,
})
export class BackupHelpComponent extends StatusNavigationComponent {
  override readonly topBarItemsRight = computed<readonly TopBarItem[]>(() => [
    { title: this.text('BACKUP_INTRO.CLOSE'), handler: () => this.navigateBack() },
  ]);

  protected readonly slides = slides;
}
