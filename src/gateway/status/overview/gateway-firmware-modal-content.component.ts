/*
 * Shows a message with one button and leaves the closing to its opener, because the page holds no
 * reference to the modal around it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';

/** Explains that the gateway has no update to install. */
@Component({
  selector: 'hb-gateway-overview-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page
      isCard
      heading="GATEWAY_OVERVIEW.TRIGGER_UPDATE.TITLE"
      description="GATEWAY_OVERVIEW.TRIGGER_UPDATE.TEXT"
    >
      <hb-step-button
        data-way-out
        label="GATEWAY_OVERVIEW.TRIGGER_UPDATE.CLOSE"
        (pressed)="closeModal()"
      />
    </hb-step-page>
  `,
})
export class GatewayFirmwareModalContent {
  /**
   * The opener must set this before the button is pressed, for it is called without a check.
   */
  onCloseHandler!: () => void;

  protected closeModal(): void {
    this.onCloseHandler();
  }
}
