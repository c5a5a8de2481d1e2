import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseView } from '@hb/base-ui/navigation';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { InputComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import { UserAccountService } from '@hb/core/startup';
import { StoreService } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { UserAccountChangePasswordComponent } from './user-account-change-password.component';

/** Stands in the place of the password, which the app does not know. */
const HIDDEN_PASSWORD = '********';

/** Who is logged in, and the ways to another password and out. */
@Component({
  selector: 'hb-user-account',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputComponent, StepButtonComponent, StepPageComponent, TranslatePipe],
  template: `
    <hb-step-page [isBusy]="isLoggingOut()">
      @for (field of fields(); track field.label) {
        <hbc-input
          size="hbc-input-large"
          [type]="field.type ?? 'text'"
          [label]="field.label | translate"
          [placeholder]="field.label | translate"
          [text]="field.text"
          [isDisabled]="true"
        />
      }
      <hb-step-button
        label="USER_ACCOUNT.CHANGE_PASSWORD"
        isSecondary
        (pressed)="changePassword()"
      />
      <hb-step-button label="USER_ACCOUNT.LOGOUT" isSecondary (pressed)="logOut()" />
    </hb-step-page>
  `,
})
export class UserAccountComponent extends BaseView {
  private readonly errorToastService = inject(ErrorToastService);
  private readonly userAccountService = inject(UserAccountService);
  private readonly user = inject(StoreService).signal(({ app }) => app.user?.information);

  override readonly navigationItem = titleBar(this, 'USER_ACCOUNT.NAV_TITLE');

  protected readonly isLoggingOut = signal(false);
  protected readonly fields = computed(() => [
    { label: 'USER_ACCOUNT.FIRSTNAME', text: this.user()?.firstname },
    { label: 'USER_ACCOUNT.LASTNAME', text: this.user()?.lastname },
    { label: 'USER_ACCOUNT.EMAIL_ADDRESS', text: this.user()?.username },
    { label: 'USER_ACCOUNT.PASSWORD', text: HIDDEN_PASSWORD, type: 'password' },
  ]);

  protected changePassword(): void {
    void this.navigationController!.pushComponent(UserAccountChangePasswordComponent, {}, true);
  }

  protected async logOut(): Promise<void> {
    this.isLoggingOut.set(true);
    try {
      await this.userAccountService.logout();
    } catch (error) {
      Logger.log(LogLevel.ERROR, 'UserAccountComponent', 'Could not log out:', error);
      this.errorToastService.show();
      this.isLoggingOut.set(false);
    }
  }
}
