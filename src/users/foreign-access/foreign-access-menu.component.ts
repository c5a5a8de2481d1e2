import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { ClockService, SvgIconComponent } from '@hb/base-ui/components';
import { Logger, LogLevel } from '@hb/base-ui/util';
import {
  ListViewComponent,
  ListViewSwipeItemButtonComponent,
  ListViewSwipeItemComponent,
} from '@hb/controls';
import { mayHaveWorked } from '@hb/core/backend';
import {
  ContentStateComponent,
  followReturns,
  PageContent,
  StatusNavigationComponent,
  StepButtonComponent,
  StepPageComponent,
} from '@hb/core/navigation';
import { Permission, UserPermissionService } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import {
  calculateRemainingMinutes,
  type ForeignAccessCode,
  ForeignAccessService,
  formatRemainingTime,
} from '@hb/users/data';

/** Twelve hours, in minutes. */
const DURATION = 720;

/** Where the owner of a home lets service staff in for a while, and out again. */
@Component({
  selector: 'hb-foreign-access-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ContentStateComponent,
    ListViewComponent,
    ListViewSwipeItemButtonComponent,
    ListViewSwipeItemComponent,
    StepButtonComponent,
    StepPageComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './foreign-access-menu.component.html',
  styleUrl: '../deletable-rows.scss',
})
export class ForeignAccessMenuComponent extends StatusNavigationComponent {
  private readonly clock = inject(ClockService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly foreignAccessService = inject(ForeignAccessService);
  private readonly userPermissionService = inject(UserPermissionService);

  override readonly title = translate('FOREIGN_ACCESS.MENU.TITLE');

  protected readonly isBusy = signal(false);
  protected readonly content = new PageContent(
    async () => {
      const codes = await this.foreignAccessService.getAllForeignAccessTokens();
      return { codes, time: Date.now() };
    },
    (error) => log('Could not load the codes:', error),
  );
  protected readonly foreignAccessTokens = computed(() => {
    const { codes, time } = this.content.value() ?? { codes: [], time: 0 };
    // The clock goes on every minute, and a code may be newer than that.
    const now = Math.max(this.clock.now(), time);
    return codes
      .map((code) => ({ ...code, minutes: calculateRemainingMinutes(code, now) }))
      .sort((a, b) => (a.minutes ?? Infinity) - (b.minutes ?? Infinity))
      .map(({ accessCode, minutes }) => ({
        accessCode,
        remainingTime: minutes === undefined ? null : formatRemainingTime(minutes),
      }));
  });
  protected readonly permissionCreateCode = computed(() =>
    this.userPermissionService.hasPermission(Permission.CREATE_FOREIGN_ACCESS_CODE),
  );
  protected readonly permissionRevokeCode = computed(() =>
    this.userPermissionService.hasPermission(Permission.REVOKE_FOREIGN_ACCESS_CODE),
  );

  constructor() {
    super();
    followReturns().subscribe(() => this.content.load());
  }

  protected async createNewForeignAccessToken(): Promise<void> {
    const known = this.content.value()?.codes;
    this.isBusy.set(true);
    await this.change(
      'CREATE_TOKEN',
      'new',
      this.foreignAccessService.createNewForeignAccessToken(DURATION),
      // A code that was not there before may be somebody else's after a refusal.
      ({ codes }, failure) =>
        mayHaveWorked(failure) &&
        !!known &&
        codes.some((code) => !includes(known, code.accessCode)),
    );
    this.isBusy.set(false);
  }

  protected deleteForeignAccessToken(deleted: string): Promise<void> {
    return this.change(
      'DELETE_TOKEN',
      deleted,
      this.foreignAccessService.deleteForeignAccessToken(deleted),
      ({ codes }) => !includes(codes, deleted),
      (content) => ({
        ...content,
        codes: content.codes.filter(({ accessCode }) => accessCode !== deleted),
      }),
    );
  }

  private async change(
    name: 'CREATE_TOKEN' | 'DELETE_TOKEN',
    about: string,
    ...change: Parameters<typeof this.content.change>
  ): Promise<void> {
    const texts = {
      refusal: `FOREIGN_ACCESS.MENU.ERROR_TOAST.${name}`,
      silence: 'APP.NO_BACKEND_ANSWER',
      about,
    };
    try {
      await this.content.change(...change);
      this.errorToastService.withdrawFailure(texts);
    } catch (error) {
      log(`${name} failed:`, error);
      this.errorToastService.showFailure(error, texts);
    }
  }
}

function includes(codes: readonly ForeignAccessCode[], accessCode: string): boolean {
  return codes.some((code) => code.accessCode === accessCode);
}

function log(text: string, error: unknown): void {
  Logger.log(LogLevel.ERROR, 'ForeignAccessMenuComponent', text, error);
}
