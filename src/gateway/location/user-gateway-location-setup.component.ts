/*
 * Lets the user pick the position of the home and sends it to the gateway. The page starts from
 * the stored position, and a pick lies over it without changing it until `saveLocation` runs. What
 * follows a save depends on the opener: with `onFinishHandler` the answer goes there, without it
 * the page has the store get the location and closes itself.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { isEqual, Logger, LogLevel } from '@hb/base-ui/util';
import {
  StatusNavigationComponent,
  StepButtonComponent,
  StepPageComponent,
} from '@hb/core/navigation';
import { AppActions, defaultGatewayLocation, type GatewayLocation } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { UserGatewayLocationService } from '@hb/gateway/data';
import type { GeoPosition } from '@hb/platform';
import { injectHomePosition, PositionAddressComponent, PositionPickerComponent } from '@hb/users';

/**
 * The same pair goes to `showFailure` and `withdrawFailure`, so a later success can take back the
 * message of an earlier try.
 */
const FAILURE = {
  refusal: 'USER_GATEWAY_LOCATION_SETUP.ERROR_MODAL',
  silence: 'USER_GATEWAY_LOCATION_SETUP.NO_ANSWER',
};

/** Where the user shows the home on a map. */
@Component({
  selector: 'hb-user-gateway-location-setup',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    PositionAddressComponent,
    PositionPickerComponent,
    StepButtonComponent,
    StepPageComponent,
    TranslatePipe,
  ],
  templateUrl: './user-gateway-location-setup.component.html',
  styleUrl: './user-gateway-location-setup.component.scss',
})
export class UserGatewayLocationSetupComponent extends StatusNavigationComponent {
  private readonly appActions = inject(AppActions);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly locationService = inject(UserGatewayLocationService);

  /** Takes the gateway's answer and closes the page. Left out, the page leads back by itself. */
  onFinishHandler?: (location: GatewayLocation | undefined) => void;

  override readonly title = translate('USER_GATEWAY_LOCATION_SETUP.TITLE');
  override readonly defaultSubTitle = translate('USER_GATEWAY_LOCATION_SETUP.SUB_TITLE');
  override readonly backIgnoresModals = signal(true);

  private readonly storedPosition = injectHomePosition();
  /**
   * Null as long as the user has picked nothing.
   */
  protected readonly pickedPosition = signal<GeoPosition | null>(null);
  /**
   * The pick wins. Before there is one, the value follows the stored position, also when that
   * arrives late.
   */
  protected readonly selectedPosition = computed(
    () => this.pickedPosition() ?? this.storedPosition(),
  );
  /**
   * False before the first pick, since both sides are then the stored position.
   */
  protected readonly selectedPositionIsDifferent = computed(
    () => !isEqual(this.selectedPosition(), this.storedPosition()),
  );
  protected readonly isBusy = signal(false);

  protected async saveLocation(): Promise<void> {
    const position = this.selectedPosition();
    // Neither picked nor stored: there is nothing to send, and the page must not become busy.
    if (!position) return;
    const { timeZone } = defaultGatewayLocation;
    this.isBusy.set(true);
    try {
      const location = await this.locationService.registerUserGatewayLocation({
        ...position,
        timeZone,
      });
      this.errorToastService.withdrawFailure(FAILURE);
      // The handler may get undefined if the gateway's answer has no result. As the call stands
      // inside the try, an error it throws at once is also shown as a failure of saving.
      if (this.onFinishHandler) return this.onFinishHandler(location);
      this.appActions.getUserGatewayLocation();
      this.closePage();
    } catch (error) {
      const text = 'error while registering user gateway location: ';
      Logger.log(LogLevel.ERROR, 'UserGatewayLocationSetupComponent', text, error);
      this.errorToastService.showFailure(error, FAILURE);
      // Frees the page for another try. After a success it stays busy, because it is about to go.
      this.isBusy.set(false);
    }
  }
}
