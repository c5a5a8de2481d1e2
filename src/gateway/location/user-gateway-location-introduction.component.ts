/*
 * Offers a new user two ways to give the gateway a location: picking one on the setup page, or
 * skipping, which sends the default location. Both ways report through the same `onFinishHandler`,
 * so whoever opened the screen needs not know which one was taken.
 * `UserGatewayLocationModalService` opens it and turns a missing location into an error.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { BaseView } from '@hb/base-ui/navigation';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import { defaultGatewayLocation, type GatewayLocation } from '@hb/core/store';
import { UserGatewayLocationService } from '@hb/gateway/data';
import { UserGatewayLocationSetupComponent } from './user-gateway-location-setup.component';

/** Says what the location of the home is good for. Who skips it gets the default one. */
@Component({
  selector: 'hb-user-gateway-location-introduction',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page
      illustration="location"
      heading="GATEWAY_SETUP_LOCATION.TITLE"
      subheading="GATEWAY_SETUP_LOCATION.DESCRIPTION.DESCRIPTION_TEXT"
      description="GATEWAY_SETUP_LOCATION.DESCRIPTION.SKIP_TEXT"
      [isBusy]="isBusy()"
    >
      <hb-step-button label="GATEWAY_SETUP_LOCATION.BUTTON.CONFIG_HOME" (pressed)="configHome()" />
      <hb-step-button
        label="GATEWAY_SETUP_LOCATION.BUTTON.SKIP.LABEL"
        isSecondary
        (pressed)="skip()"
      />
    </hb-step-page>
  `,
})
export class UserGatewayLocationIntroductionComponent extends BaseView {
  private readonly locationService = inject(UserGatewayLocationService);

  /**
   * Has to be set before the user can act, as `skip` calls it without a check.
   */
  onFinishHandler!: (location: GatewayLocation | undefined) => void;

  override readonly navigationItem = titleBar(
    this,
    'GATEWAY_SETUP_LOCATION.HEADER',
    () => false,
    'GATEWAY_SETUP_LOCATION.SUB_HEADER',
  );

  protected readonly isBusy = signal(false);

  protected configHome(): void {
    // With the handler handed on, the setup page reports straight to the opener. Without it, that
    // page would only close itself and the opener would get no answer.
    const { onFinishHandler } = this;
    void this.navigationController?.pushComponent(
      UserGatewayLocationSetupComponent,
      { onFinishHandler },
      true,
    );
  }

  protected async skip(): Promise<void> {
    this.isBusy.set(true);
    // A failure becomes undefined here, so the handler below is called in both cases and the
    // opener is not left waiting.
    const location = await this.locationService
      .registerUserGatewayLocation(defaultGatewayLocation)
      .catch((error: unknown) => {
        const text = 'The default location was not taken:';
        Logger.log(LogLevel.INFO, 'UserGatewayLocationIntroductionComponent', text, error);
        return undefined;
      });
    this.onFinishHandler(location);
  }
}
