import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';
import { nativeLib } from '@hb/platform';

/**
 * Says why the app wants to know where the phone is, before the phone asks its user. Who does not
 * want to at the first login is told how to make up for it.
 */
@Component({
  selector: 'hb-request-location-permission',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    @if (isDenied()) {
      <hb-step-page
        illustration="location-request-denied"
        heading="LOCATION_PERMISSION_DENIED.TITLE"
        description="LOCATION_PERMISSION_DENIED.DESCRIPTION"
      >
        <hb-step-button
          label="LOCATION_PERMISSION_DENIED.CONTINUE"
          (pressed)="onFinishHandler(false)"
        />
      </hb-step-page>
    } @else {
      <hb-step-page
        illustration="location"
        heading="REQUEST_LOCATION_PERMISSION.SUBTITLE"
        description="REQUEST_LOCATION_PERMISSION.DESCRIPTION"
        [isBusy]="isBusy()"
      >
        <hb-step-button label="REQUEST_LOCATION_PERMISSION.ACCEPT" (pressed)="askPhone()" />
        <hb-step-button
          [label]="
            isFirstLogin() ? 'REQUEST_LOCATION_PERMISSION.SKIP' : 'REQUEST_LOCATION_PERMISSION.DENY'
          "
          isSecondary
          (pressed)="goOnWithout()"
        />
      </hb-step-page>
    }
  `,
})
export class RequestLocationPermissionComponent {
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  readonly isFirstLogin = input(false);
  onFinishHandler!: (isGranted: boolean) => void;

  protected readonly isBusy = signal(false);
  protected readonly isDenied = signal(false);

  protected async askPhone(): Promise<void> {
    this.isBusy.set(true);
    // The phone may never answer. When it does so late, that still counts.
    setTimeout(() => this.isBusy.set(false), this.longestWait);
    try {
      await nativeLib.requestLocationPermission();
      this.onFinishHandler(true);
    } catch (error) {
      const text = 'error from requestLocationPermissionComponent: ';
      Logger.log(LogLevel.ERROR, 'RequestLocationPermissionComponent', text, error);
      this.goOnWithout();
    }
  }

  protected goOnWithout(): void {
    if (this.isFirstLogin()) this.isDenied.set(true);
    else this.onFinishHandler(false);
  }
}
