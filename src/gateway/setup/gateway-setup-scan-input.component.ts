/*
 * Scans the network as soon as the page opens and goes on by itself when exactly one gateway is
 * found. The search runs as a promise that `goOnWith` of the base class takes over, together with
 * the request that follows it. When either fails, the template changes from the spinner to a
 * choice between typing the serial number and scanning again.
 */
import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import { GatewayFindingBase } from './gateway-finding-base';
import { GatewaySetupSerialComponent } from './gateway-setup-serial.component';
import { RequestStatus } from './setup-step-base';

/** Looks for the gateway in the user's network. */
@Component({
  selector: 'hb-gateway-setup-scan-input',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    @if (hasFailed()) {
      <hb-step-page
        illustration="gateway_not_found"
        illustrationLabel="illustration of a gateway with red exclamation mark"
        heading="GATEWAY_SETUP_SCAN.TITLE.UNSUCCESSFUL"
        description="GATEWAY_SETUP_SCAN.DESCRIPTION.UNSUCCESSFUL"
      >
        <hb-step-button
          label="GATEWAY_SETUP_SCAN.BUTTON.MANUALSETUP.LABEL"
          (pressed)="enterSerialNumber()"
        />
        <hb-step-button
          label="GATEWAY_SETUP_SCAN.BUTTON.RETRY.LABEL"
          [isSecondary]="true"
          (pressed)="performScan()"
        />
      </hb-step-page>
    } @else {
      <hb-step-page
        illustration="spinner-hamster"
        heading="GATEWAY_SETUP_SCAN.TITLE.SCAN"
        [animationSize]="280"
      />
    }
  `,
})
export class GatewaySetupScanInputComponent extends GatewayFindingBase implements OnInit {
  /**
   * The input is read inside a function because it still has its default value while this field is
   * set up.
   */
  override readonly navigationItem = titleBar(this, 'GATEWAY_SETUP_SCAN.HEADER', () =>
    this.isUserRegistrationSetup(),
  );

  ngOnInit(): void {
    // Not possible in the constructor: `goOnWith` reads an input, which Angular sets only after
    // that.
    this.performScan();
  }

  /** Removes this page from the stack once it has led on, so that back skips it. */
  override onViewDisappears(): void {
    super.onViewDisappears();
    // After a failed scan the page stays on the stack, so that back from the typed serial number
    // leads here again.
    if (this.currentStatus() === RequestStatus.SUCCESS) {
      this.navigationController?.deleteComponent(this);
    }
  }

  protected performScan(): void {
    this.goOnWith(this.findSerialNumber());
  }

  protected enterSerialNumber(): void {
    const isUserRegistrationSetup = this.isUserRegistrationSetup();
    this.pushStep(GatewaySetupSerialComponent, { isUserRegistrationSetup });
  }

  private async findSerialNumber(): Promise<string> {
    const serialNumbers = await this.gatewaySetupService.performGatewayIpScan();
    // None and several are both failures, since the page cannot tell which gateway is meant. Two
    // serial numbers give 'found 2 gateways', and an answer that is no list counts as 0.
    if (serialNumbers.length !== 1) throw new Error(`found ${serialNumbers.length} gateways`);
    return serialNumbers[0];
  }
}
