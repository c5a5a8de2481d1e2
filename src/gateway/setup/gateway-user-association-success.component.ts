/*
 * Shows that the gateway was found and ends the setup with one button. The gateway comes in as a
 * required input and goes unchanged to both the finish handler and the app's store actions.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import type { UserGateway } from '@hb/core/store';
import { SetupStepBase } from './setup-step-base';

/** The gateway belongs to the user from now on. */
@Component({
  selector: 'hb-gateway-user-association-success',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page
      illustration="gateway_found"
      illustrationLabel="illustration of a gateway with green success symbol"
      heading="GATEWAY_USER_ASSOCIATION_SUCCESS.TITLE"
    >
      <hb-step-button
        label="GATEWAY_USER_ASSOCIATION_SUCCESS.BUTTON.FINISH.LABEL"
        (pressed)="finish()"
      />
    </hb-step-page>
  `,
})
export class GatewayUserAssociationSuccessComponent extends SetupStepBase {
  readonly gateway = input.required<UserGateway>();

  /**
   * The last argument is constantly false here, while the registration form ties it to its lock.
   */
  override readonly navigationItem = titleBar(
    this,
    'GATEWAY_USER_ASSOCIATION_SUCCESS.HEADER',
    () => false,
  );

  protected finish(): void {
    const gateway = this.gateway();
    // The handler is optional and runs first. Without one, the gateway is still selected by the
    // action below.
    this.onFinishHandler?.(gateway);
    this.appActions.finishGatewaySelect(gateway);
  }
}
