import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { ClockService, SvgIconComponent } from '@hb/base-ui/components';
import { Logger, LogLevel } from '@hb/base-ui/util';
import {
  ListViewComponent,
  ListViewSwipeItemButtonComponent,
  ListViewSwipeItemComponent,
} from '@hb/controls';
import {
  ContentStateComponent,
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

  protected async createNewForeignAccessToken(): Promise<void> {
    const known = new Set(this.content.value()?.codes.map(({ accessCode }) => accessCode));
    this.isBusy.set(true);
    await this.change(
      'CREATE_TOKEN',
      this.foreignAccessService.createNewForeignAccessToken(DURATION),
      (codes) => codes.some(({ accessCode }) => !known.has(accessCode)),
    );
    this.isBusy.set(false);
  }

  protected deleteForeignAccessToken(deleted: string): Promise<void> {
    return this.change(
      'DELETE_TOKEN',
      this.foreignAccessService.deleteForeignAccessToken(deleted),
      (codes) => codes.every(({ accessCode }) => accessCode !== deleted),
    );
  }

  /** Loads the codes in any case: they tell whether only the answer to the change got lost. */
  private async change(
    name: 'CREATE_TOKEN' | 'DELETE_TOKEN',
    request: Promise<unknown>,
    isMade: (codes: readonly ForeignAccessCode[]) => boolean,
  ): Promise<void> {
    let hasFailed = false;
    try {
      await request;
    } catch (error) {
      log(`${name} failed:`, error);
      hasFailed = true;
    }
    await this.content.load();
    const codes = this.content.value()?.codes;
    const failure = `FOREIGN_ACCESS.MENU.ERROR_TOAST.${name}`;
    if (hasFailed && !(codes && isMade(codes))) this.errorToastService.show(failure);
    else this.errorToastService.withdraw(`${failure}.TITLE`);
  }
}

function log(text: string, error: unknown): void {
  Logger.log(LogLevel.ERROR, 'ForeignAccessMenuComponent', text, error);
}
