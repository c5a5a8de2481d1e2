import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  type Signal,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BaseView, type NavigationItem } from '@hb/base-ui/navigation';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { ButtonComponent, InputComponent, InputErrorStyle } from '@hb/controls';
import { backItem } from '../../navigation/back-item';
import { ErrorToastService } from '../../navigation/error-toast.service';
import { ENVIRONMENT } from '../../storage/environment';
import { IllustrationLoaderService } from '../../storage/illustration-loader.service';
import { AppActions } from '../../store/app.actions';
import { closeLoginView } from '../close-login-view';

/** What is known of the text in a field. A message is a translation key. */
interface Validation {
  readonly valid: boolean;
  readonly message?: string;
}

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
  private readonly translateService = inject(TranslateService);

  /** Closes the dialog around this screen. On a page of its own there is none. */
  onFinishHandler?: () => void;

  override readonly navigationItem: Signal<NavigationItem> = computed(() => ({
    showApplicationBar: true,
    title: this.translateService.instant('FOREIGN_ACCESS.LOGIN.TITLE'),
    topBarItemsLeft: [backItem(this, this.translateService)],
  }));

  protected readonly illustration = toSignal(
    inject(IllustrationLoaderService).loadIllustrationById('foreign-access'),
  );
  protected readonly codeValidation = signal<Validation>({ valid: false });
  protected readonly keyValidation = signal<Validation>({ valid: false });
  private readonly isTyping = signal(false);
  protected readonly isValid = computed(
    () => !this.isTyping() && this.codeValidation().valid && this.keyValidation().valid,
  );

  private foreignAccessCode = '';
  private authorizationKey = '';
  private typingTimer?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => clearTimeout(this.typingTimer));
    closeLoginView();
  }

  /** Whoever comes back from here is a customer, who logs in as usual. */
  override navigateBack(): void {
    this.onFinishHandler?.();
    this.appActions.authenticateUser();
  }

  protected errorStyle({ message }: Validation): string {
    return message ? InputErrorStyle : '';
  }

  protected changeCode(code: string): void {
    this.foreignAccessCode = code;
    this.isTyping.set(true);
    clearTimeout(this.typingTimer);
    this.typingTimer = setTimeout(() => {
      this.isTyping.set(false);
      this.codeValidation.set(
        code.trim() ? { valid: true } : { valid: false, message: codeMissing },
      );
    }, this.environment.globals.debounceForeignAccessLoginInputTimeMs);
  }

  /** The key is compared only when the button is pressed. */
  protected changeKey(key: string): void {
    this.authorizationKey = key.trim();
    this.keyValidation.set({ valid: true });
  }

  protected logIn(): void {
    const { foreignAccessAuthorizationKey } = this.environment;
    // Without a configured key nobody gets in.
    if (!foreignAccessAuthorizationKey || this.authorizationKey !== foreignAccessAuthorizationKey) {
      this.keyValidation.set({ valid: false, message: keyInvalid });
    }
    if (!this.isValid()) return;
    this.appActions.saveForeignAccessCode(this.foreignAccessCode).subscribe(({ success }) => {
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
