import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseView } from '@hb/base-ui/navigation';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { ButtonComponent, CheckedText, InputComponent } from '@hb/controls';
import { titleBar } from '../../navigation/title-bar';
import { ENVIRONMENT } from '../../settings/environment';
import { IllustrationLoaderService } from '../../storage/illustration-loader.service';
import { AppActions } from '../../store/app.actions';
import { ErrorToastService } from '../../toasts/error-toast.service';
import { closeLoginView } from '../close-login-view';

const codeMissing = 'FOREIGN_ACCESS.LOGIN.VALIDATION.FOREIGN_ACCESS_CODE.REQUIRED';
const keyInvalid = 'FOREIGN_ACCESS.LOGIN.VALIDATION.AUTHORIZATION_KEY.INVALID';

/** Where service staff log in to a customer's home, with the code that the customer gave them. */
@Component({
  selector: 'hb-foreign-access-login',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, InputComponent, TranslatePipe],
  templateUrl: './foreign-access-login.component.html',
  styleUrl: './foreign-access-login.component.scss',
})
export class ForeignAccessLoginComponent extends BaseView {
  private readonly appActions = inject(AppActions);
  private readonly environment = inject(ENVIRONMENT);
  private readonly errorToastService = inject(ErrorToastService);

  /** Closes the dialog around this screen. On a page of its own there is none. */
  onFinishHandler?: () => void;

  override readonly navigationItem = titleBar(this, 'FOREIGN_ACCESS.LOGIN.TITLE');

  protected readonly illustration = toSignal(
    inject(IllustrationLoaderService).loadIllustrationById('foreign-access'),
  );
  protected readonly code = new CheckedText(
    (text) => text !== '' || codeMissing,
    this.environment.globals.debounceForeignAccessLoginInputTimeMs,
  );
  /** Compared only when the button is pressed. */
  protected readonly key = new CheckedText((text) => text !== this.refusedKey() || keyInvalid, 0);
  private readonly refusedKey = signal<string | null>(null);
  protected readonly isValid = computed(() => this.code.valid() && this.key.valid());

  constructor() {
    super();
    closeLoginView();
  }

  /** Whoever comes back from here is a customer, who logs in as usual. */
  override navigateBack(): void {
    this.onFinishHandler?.();
    this.appActions.authenticateUser();
  }

  protected logIn(): void {
    const { foreignAccessAuthorizationKey } = this.environment;
    // Without a configured key nobody gets in.
    const key = this.key.text();
    if (!foreignAccessAuthorizationKey || key !== foreignAccessAuthorizationKey) {
      this.refusedKey.set(key);
    }
    if (!this.isValid()) return;
    this.appActions.saveForeignAccessCode(this.code.text()).subscribe(({ success }) => {
      if (success) {
        this.onFinishHandler?.();
        return;
      }
      const text = 'Cound not save foreign access code.';
      Logger.log(LogLevel.ERROR, 'ForeignAccessLoginComponent', text);
      this.errorToastService.show('FOREIGN_ACCESS.LOGIN.ERROR_TOAST.SAVE_CODE_FAILED');
    });
  }
}
