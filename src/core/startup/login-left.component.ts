import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ButtonComponent } from '@hb/controls';
import { AppActions } from '../store/app.actions';

/** The way back to a login page that the user has left. */
@Component({
  selector: 'hb-login-left',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, TranslatePipe],
  template: `
    <h1>{{ 'LOGIN_LEFT.TITLE' | translate }}</h1>
    <hbc-button
      shape="hbc-button--large"
      theme="hbc-button--filled-primary"
      [label]="'LOGIN_LEFT.BUTTON' | translate"
      (buttonClicked)="logIn()"
    />
  `,
  styles: `
    :host {
      display: grid;
      align-content: center;
      justify-items: center;
      gap: 24px;
      height: 100dvh;
      text-align: center;
    }

    hbc-button {
      width: min(80%, 320px);
    }
  `,
})
export class LoginLeftComponent {
  private readonly appActions = inject(AppActions);

  protected logIn(): void {
    this.appActions.authenticateUser();
  }
}
