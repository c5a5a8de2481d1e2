import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { findText } from '@hb/base-ui/util';
import { ButtonComponent, ListViewAccordionGroupComponent, ListViewComponent } from '@hb/controls';
import { nativeLib } from '@hb/platform';
import { UserErrorType } from '../../exits/error-navigation';
import { AnimationComponent } from '../../navigation/animation/animation.component';
import { IllustrationLoaderService } from '../../storage/illustration-loader.service';
import { closeLoginView } from '../close-login-view';
import { IconEmbedComponent } from '../icon-embed/icon-embed.component';

/** Numbers that users can tell the support. */
const UserErrorCode: Readonly<Record<string, number>> = {
  [UserErrorType.USER_SERVICE_SERVER_ERROR]: 2001,
};

/** Its texts stand in where an error has none of its own. */
const DEFAULT = 'DEFAULT';

/** Where a start ends that cannot go on. */
@Component({
  selector: 'hb-error-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AnimationComponent,
    ButtonComponent,
    IconEmbedComponent,
    ListViewAccordionGroupComponent,
    ListViewComponent,
    TranslatePipe,
  ],
  templateUrl: './error-page.component.html',
  styleUrl: './error-page.component.scss',
})
export class ErrorPageComponent {
  private readonly translateService = inject(TranslateService);

  private readonly errorKey = inject(ActivatedRoute).snapshot.paramMap.get('errorKey') ?? '';
  private readonly key = this.errorKey.toUpperCase();

  /** The texts of the error, or the general ones when either is missing. */
  private readonly texts = computed(() => {
    const title = this.find(this.key, 'TITLE');
    const text = this.find(this.key, 'TEXT');
    return title && text
      ? { title, text }
      : { title: this.find(DEFAULT, 'TITLE'), text: this.find(DEFAULT, 'TEXT') };
  });
  protected readonly title = computed(() => this.texts().title);
  protected readonly text = computed(() => {
    const code = UserErrorCode[this.key];
    return code ? `${this.texts().text} (CODE ${code})` : this.texts().text;
  });

  protected readonly transparencyOptions = computed(() =>
    this.errorKey === UserErrorType.IOS_APP_TRANSPARENCY
      ? ['OPTION_1', 'OPTION_2'].map((option) => ({
          title: this.find(this.key, option, 'TITLE'),
          text: this.find(this.key, option, 'OPTION'),
        }))
      : [],
  );

  constructor() {
    inject(IllustrationLoaderService).loadIllustrationPaths();
    closeLoginView();
  }

  protected exitApp(): void {
    nativeLib.exitApp();
  }

  private find(...keys: readonly string[]): string {
    const key = ['ERROR_PAGE', 'ERROR_KEY', ...keys].join('.');
    return findText(this.translateService, key) ?? '';
  }
}
