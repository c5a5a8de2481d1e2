import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseView } from '@hb/base-ui/navigation';
import { Logger, LogLevel, StringUtils } from '@hb/base-ui/util';
import { CheckedPassword, InputComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';
import { ErrorToastService, SuccessToastService } from '@hb/core/toasts';
import { UserAccountChangePasswordService } from '@hb/users/data';

const FAILURE = { silence: 'USER_ACCOUNT_CHANGE_PASSWORD.NO_ANSWER' };
const { matchesPasswordRules } = StringUtils;

/** Where users choose another password. */
@Component({
  selector: 'hb-user-account-change-password',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputComponent, StepButtonComponent, StepPageComponent, TranslatePipe],
  template: `
    <hb-step-page [isBusy]="isBusy()">
      @for (field of fields; track field.label) {
        <hbc-input
          size="hbc-input-large"
          [label]="field.label | translate"
          [placeholder]="field.label | translate"
          [showPasswordOption]="$first"
          [(type)]="passwordType"
          [checkedText]="field.checkedText"
          [isDisabled]="isBusy()"
        />
      }
      <hb-step-button
        label="USER_ACCOUNT_CHANGE_PASSWORD.BUTTON.LABEL"
        [isDisabled]="!isValid()"
        (pressed)="changePassword()"
      />
    </hb-step-page>
  `,
})
export class UserAccountChangePasswordComponent extends BaseView {
  private readonly changePasswordService = inject(UserAccountChangePasswordService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly pause = inject(ENVIRONMENT).globals.debounceChangePasswordInputTimeMs;
  private readonly successToastService = inject(SuccessToastService);

  override readonly navigationItem = titleBar(this, 'USER_ACCOUNT_CHANGE_PASSWORD.NAV_TITLE');

  protected readonly isBusy = signal(false);
  /** The type of all fields: the eye in the first one shows every password, or hides it. */
  protected readonly passwordType = signal('password');

  private readonly oldPassword = new CheckedPassword(
    (text) => text !== '' || 'USER_ACCOUNT_CHANGE_PASSWORD.VALIDATION.PASSWORD.REQUIRED',
    this.pause,
  );
  private readonly newPassword = new CheckedPassword((text) => {
    if (text === '') return 'USER_ACCOUNT_CHANGE_PASSWORD.VALIDATION.PASSWORD.REQUIRED';
    const isAllowed = matchesPasswordRules(text);
    return isAllowed || 'USER_ACCOUNT_CHANGE_PASSWORD.VALIDATION.PASSWORD.AGAINST_RULE';
  }, this.pause);
  private readonly passwordVerify = new CheckedPassword((text) => {
    if (text === '') return 'USER_ACCOUNT_CHANGE_PASSWORD.VALIDATION.PASSWORD_VERIFY.REQUIRED';
    const isSame = text === this.newPassword.text();
    return isSame || 'USER_ACCOUNT_CHANGE_PASSWORD.VALIDATION.PASSWORD_VERIFY.NO_MATCH';
  }, this.pause);

  protected readonly fields = [
    {
      checkedText: this.oldPassword,
      label: 'USER_ACCOUNT_CHANGE_PASSWORD.INPUT.PASSWORD_OLD.LABEL',
    },
    {
      checkedText: this.newPassword,
      label: 'USER_ACCOUNT_CHANGE_PASSWORD.INPUT.PASSWORD_NEW.LABEL',
    },
    {
      checkedText: this.passwordVerify,
      label: 'USER_ACCOUNT_CHANGE_PASSWORD.INPUT.PASSWORD_VERIFY.LABEL',
    },
  ];
  protected readonly isValid = computed(() =>
    this.fields.every(({ checkedText }) => checkedText.valid()),
  );

  protected async changePassword(): Promise<void> {
    const currentPassword = this.oldPassword.text();
    const newPassword = this.newPassword.text();
    this.isBusy.set(true);
    try {
      await this.changePasswordService.changePassword({ currentPassword, newPassword });
      this.successToastService.show('USER_ACCOUNT_CHANGE_PASSWORD.SUCCESS', 3000);
      this.errorToastService.withdrawFailure(FAILURE);
      this.closePage();
    } catch (error) {
      const text = 'Could not change the password:';
      Logger.log(LogLevel.ERROR, 'UserAccountChangePasswordComponent', text, error);
      this.errorToastService.showFailure(error, FAILURE);
    }
    this.isBusy.set(false);
  }
}
