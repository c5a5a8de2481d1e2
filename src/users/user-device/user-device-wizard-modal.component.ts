/*
 * Hosts its own navigation stack and picks the first page by whether the home has phones already.
 * The pages receive finishWith and pass their registration to it. It waits for the result, then
 * either reports the device through onFinishHandler or pushes the error page on top.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  OnInit,
  viewChild,
} from '@angular/core';
import { type BaseView, NavigationComponent } from '@hb/base-ui/navigation';
import { ModalViewBase } from '@hb/base-ui/overlays';
import { Logger, LogLevel, withTimeout } from '@hb/base-ui/util';
import { mayHaveWorked } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import type { UserDevice } from '@hb/core/store';
import type { Recipient } from '@hb/users/data';
import type { FinishWith } from './finish-with';
import { UserDeviceCreationComponent } from './user-device-creation.component';
import { UserDeviceErrorPageComponent } from './user-device-error-page.component';
import { UserDeviceInformationComponent } from './user-device-information.component';

/** Makes this phone, or this browser, a recipient of messages: a new one, or one that was there. */
@Component({
  selector: 'hb-user-device-wizard-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationComponent],
  template: `<hbb-navigation />`,
  styles: `
    hbb-navigation {
      width: 100%;
      height: 100%;
    }
  `,
})
export class UserDeviceWizardModalComponent extends ModalViewBase implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  /**
   * Read as early as ngOnInit, and a required query throws without a match, so hbb-navigation must
   * not move into a conditional block.
   */
  private readonly navigation = viewChild.required(NavigationComponent);

  /** The phones that the home has already. */
  userDevices!: readonly Recipient[];
  /** Gets null when the user goes on without messages. */
  onFinishHandler!: (device: UserDevice | null) => void;

  ngOnInit(): void {
    const { finishWith, userDevices } = this;
    // With an empty list there is nothing to overwrite, so creation opens at once; a single phone
    // is enough to ask first.
    const firstPage = userDevices.length
      ? UserDeviceInformationComponent
      : UserDeviceCreationComponent;
    void this.navigation().pushComponent<BaseView>(firstPage, { finishWith, userDevices });
  }

  /**
   * An arrow function keeps this bound to the wizard although the pages call it. A failed
   * registration does not reject towards the page, but ends on the error page.
   */
  private readonly finishWith: FinishWith = async (registration) => {
    try {
      const device = await withTimeout(registration, this.longestWait);
      this.onFinishHandler(device);
    } catch (error) {
      // The login may have been lost meanwhile.
      if (this.destroyRef.destroyed) return;
      const text = 'Could not register this phone:';
      Logger.log(LogLevel.FATAL, 'UserDeviceWizardModalComponent', text, error);
      const { onFinishHandler } = this;
      // When the request may have got through despite the error, the heading speaks of a missing
      // answer, not of a failure.
      const titleKey = mayHaveWorked(error)
        ? 'APP.NO_ANSWER.TITLE'
        : 'USER_DEVICE_ERROR_PAGE.TITLE';
      // Goes on top of the calling page, which stays beneath so that retry can return to it.
      await this.navigation().pushComponent(
        UserDeviceErrorPageComponent,
        { onFinishHandler, titleKey },
        true,
      );
    }
  };
}
