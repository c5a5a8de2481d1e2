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
  private readonly loaded = signal<{ codes: readonly ForeignAccessCode[]; time: number }>({
    codes: [],
    time: 0,
  });
  protected readonly foreignAccessTokens = computed(() => {
    const { codes, time } = this.loaded();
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
    void this.getAllForeignAccessTokens();
  }

  protected async createNewForeignAccessToken(): Promise<void> {
    this.isBusy.set(true);
    try {
      await this.foreignAccessService.createNewForeignAccessToken(DURATION);
    } catch (error) {
      this.fail('CREATE_TOKEN', 'Cound not create new foreign access token.', error);
    }
    // In any case: where only the answer got lost, a code is there that lets people in.
    await this.getAllForeignAccessTokens();
    this.isBusy.set(false);
  }

  protected async deleteForeignAccessToken(accessCode: string): Promise<void> {
    try {
      await this.foreignAccessService.deleteForeignAccessToken(accessCode);
      await this.getAllForeignAccessTokens();
    } catch (error) {
      this.fail('DELETE_TOKEN', 'Cound not delete foreign access token.', error);
    }
  }

  private async getAllForeignAccessTokens(): Promise<void> {
    try {
      const codes = await this.foreignAccessService.getAllForeignAccessTokens();
      this.loaded.set({ codes, time: Date.now() });
    } catch (error) {
      this.fail('GET_TOKEN', 'Cound not get foreign access tokens.', error);
    }
  }

  private fail(name: string, text: string, error: unknown): void {
    Logger.log(LogLevel.ERROR, 'ForeignAccessMenuComponent', text, error);
    this.errorToastService.show(`FOREIGN_ACCESS.MENU.ERROR_TOAST.${name}`);
  }
}
