/*
 * Collects the data of a new user, checks each entry and registers the account. Every entry lives
 * in a `CheckedText`, and the `fields` list ties these to labels and limits, so `isValid` can ask
 * them all. `register` passes the texts to the inherited `send`, which drives the shared status. A
 * failure unlocks the form and shows a toast, whereas a success keeps it locked until a timer ends
 * the registration and leads to the login.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  OnInit,
  type Signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { timer } from 'rxjs';
import { StringUtils } from '@hb/base-ui/util';
import { CheckedPassword, CheckedText, InputComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';
import { ErrorToastService, SuccessToastService } from '@hb/core/toasts';
import { UserSelfRegistrationService } from '@hb/gateway/data';
import { RequestStatus, SetupStepBase } from './setup-step-base';

/** `label` and `hint` are translation keys. */
interface Field {
  readonly label: string;
  readonly hint?: string;
  readonly type?: 'email' | 'password';
  readonly maxLength?: number;
  /**
   * Holds the entry with its check, from which `isValid` and `register` read.
   */
  readonly checkedText: CheckedText;
  /** A given text, which the user cannot change. */
  readonly text?: Signal<string>;
}

/**
 * One object serves both `showFailure` and `withdrawFailure`, so that the two calls speak of the
 * same failure.
 */
const FAILURE = { silence: 'USER_SELF_REGISTRATION_FORM.NO_ANSWER' };

/** The time between the message about the new account and the login, in ms. */
const FAREWELL_TIME = 5500;

/** Takes what a new account needs, and makes it. */
@Component({
  selector: 'hb-user-self-registration-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputComponent, StepButtonComponent, StepPageComponent, TranslatePipe],
  templateUrl: './user-self-registration-form.component.html',
})
export class UserSelfRegistrationFormComponent extends SetupStepBase implements OnInit {
  private readonly environment = inject(ENVIRONMENT);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly successToastService = inject(SuccessToastService);
  private readonly userSelfRegistrationService = inject(UserSelfRegistrationService);

  readonly gatewayUUID = input.required<string>();
  readonly customerID = input.required<string>();

  /** Whether the form is locked: during the request, and after it until the login. */
  protected readonly isLocked = computed(
    () => this.isBusy() || this.currentStatus() === RequestStatus.SUCCESS,
  );
  override readonly navigationItem = titleBar(
    this,
    'USER_SELF_REGISTRATION_FORM.NAV_TITLE',
    () => !this.isLocked(),
  );

  /**
   * A check returns true for a good text, or else the key of the message to show.
   */
  private readonly firstname = this.createText(
    (text) => text !== '' || 'USER_SELF_REGISTRATION_FORM.VALIDATION.FIRSTNAME.REQUIRED',
  );
  private readonly lastname = this.createText(
    (text) => text !== '' || 'USER_SELF_REGISTRATION_FORM.VALIDATION.LASTNAME.REQUIRED',
  );
  /**
   * Nobody types this text. `ngOnInit` fills it from the input, and it still has to pass the
   * pattern, or else the form stays invalid.
   */
  private readonly customerIDText = this.createText(
    (text) =>
      this.userSelfRegistrationService.checkCustomerIDPattern(text) ||
      'USER_SELF_REGISTRATION_FORM.VALIDATION.CUSTOMER_ID.INVALID',
  );
  /**
   * The empty text is handled first, so that a missing address gets another message than a
   * malformed one such as 'mia'.
   */
  private readonly username = this.createText((text) => {
    if (text === '') return 'USER_SELF_REGISTRATION_FORM.VALIDATION.USERNAME.REQUIRED';
    const isAddress = StringUtils.isValidEMail(text);
    return isAddress || 'USER_SELF_REGISTRATION_FORM.VALIDATION.USERNAME.AGAINST_RULE';
  });
  private readonly password = this.createPassword(
    (text) =>
      StringUtils.matchesPasswordRules(text) ||
      'USER_SELF_REGISTRATION_FORM.VALIDATION.PASSWORD.RULE',
  );
  /**
   * Reads the password inside the check, so a later change there counts too: with 'zuhause1 '
   * repeated and the password then changed to 'zuhause2', this entry becomes invalid.
   */
  private readonly passwordVerify = this.createPassword((text) => {
    if (text === '') return 'USER_SELF_REGISTRATION_FORM.VALIDATION.PASSWORD_VERIFY.REQUIRED';
    const isSame = text === this.password.text();
    return isSame || 'USER_SELF_REGISTRATION_FORM.VALIDATION.PASSWORD_VERIFY.NO_MATCH';
  });

  /**
   * The order matters to the spec of this form, which fills the inputs by position.
   */
  protected readonly fields: readonly Field[] = [
    {
      checkedText: this.firstname,
      label: 'USER_SELF_REGISTRATION_FORM.INPUT.FIRST_NAME.LABEL',
      maxLength: 50,
    },
    {
      checkedText: this.lastname,
      label: 'USER_SELF_REGISTRATION_FORM.INPUT.LAST_NAME.LABEL',
      maxLength: 50,
    },
    {
      checkedText: this.customerIDText,
      text: this.customerID,
      label: 'USER_SELF_REGISTRATION_FORM.INPUT.CUSTOMER_ID.LABEL',
    },
    {
      checkedText: this.username,
      label: 'USER_SELF_REGISTRATION_FORM.INPUT.EMAIL.LABEL',
      type: 'email',
      maxLength: 255,
    },
    {
      checkedText: this.password,
      label: 'USER_SELF_REGISTRATION_FORM.INPUT.PASSWORD.LABEL',
      hint: 'USER_SELF_REGISTRATION_FORM.VALIDATION.PASSWORD.RULE',
      type: 'password',
    },
    {
      checkedText: this.passwordVerify,
      label: 'USER_SELF_REGISTRATION_FORM.INPUT.PASSWORD_VERIFY.LABEL',
      type: 'password',
    },
  ];
  protected readonly isValid = computed(() =>
    this.fields.every(({ checkedText }) => checkedText.valid()),
  );

  ngOnInit(): void {
    // Required inputs have no value yet while the class is constructed, and reading one then
    // throws. This is the first hook in which the id can be copied.
    this.customerIDText.type(this.customerID());
  }

  /** While the form is locked, neither the back key nor the top bar leaves the page. */
  override navigateBack(animated?: boolean): void {
    if (!this.isLocked()) super.navigateBack(animated);
  }

  protected register(): void {
    // The customer id is taken from the checked text and not from the input, since ' HB-123456'
    // has to be sent as 'HB-123456'.
    const newUser = {
      customerId: this.customerIDText.text(),
      username: this.username.text(),
      brandRefId: this.environment.brand,
      firstname: this.firstname.text(),
      lastname: this.lastname.text(),
      password: this.password.text(),
      gatewayUUID: this.gatewayUUID(),
    };
    // `send` sets SUCCESS before it calls this function, so the form is still locked while the
    // message is shown.
    this.send(this.userSelfRegistrationService.registerNewUser(newUser), () => {
      // A toast from an earlier failed try would contradict the success message.
      this.errorToastService.withdrawFailure(FAILURE);
      this.successToastService.show('USER_SELF_REGISTRATION_FORM.SUCCESS');
      // The timer joins the subscriptions of the page, so it is cancelled when the page goes out
      // of view. Otherwise the registration ends after 5.5 seconds.
      this.subscriptions.push(timer(FAREWELL_TIME).subscribe(() => this.endRegistration()));
    });
  }

  protected override fail(error: unknown): void {
    // Sets the status to FAILURE, which ends the lock, so the user can correct the entries and
    // send again.
    super.fail(error);
    this.errorToastService.showFailure(error, FAILURE);
  }

  private createText(check: (text: string) => boolean | string): CheckedText {
    return new CheckedText(check, this.environment.globals.debounceRegistrationInputTimeMs);
  }

  /**
   * Passwords need their own class because a blank at the end counts: 'zuhause1 ' is sent with it.
   */
  private createPassword(check: (text: string) => boolean | string): CheckedText {
    return new CheckedPassword(check, this.environment.globals.debounceRegistrationInputTimeMs);
  }
}
