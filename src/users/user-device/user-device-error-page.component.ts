/*
 * Offers two ways on after a registration that did not succeed. Retry pops this page off the
 * stack, while skip calls onFinishHandler with null, which ends the wizard without a device.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { BaseView } from '@hb/base-ui/navigation';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';

/** Leads back to the page that has failed, which still shows what the user has entered. */
@Component({
  selector: 'hb-user-device-error-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page
      illustration="smartphone"
      [heading]="titleKey"
      description="USER_DEVICE_ERROR_PAGE.DESCRIPTION"
    >
      <hb-step-button
        label="USER_DEVICE_ERROR_PAGE.BUTTON.RETRY.LABEL"
        (pressed)="navigateBack()"
      />
      <hb-step-button
        label="USER_DEVICE_ERROR_PAGE.BUTTON.SKIP.LABEL"
        isSecondary
        (pressed)="onFinishHandler(null)"
      />
    </hb-step-page>
  `,
})
export class UserDeviceErrorPageComponent extends BaseView {
  /**
   * Set by the wizard according to the error, so a missing answer and a plain failure get
   * different headings.
   */
  titleKey!: string;
  /**
   * Takes null alone, as no device can come from this page.
   */
  onFinishHandler!: (device: null) => void;

  override readonly navigationItem = titleBar(this, 'USER_DEVICE_ERROR_PAGE.HEADER', () => false);
  override readonly backIgnoresModals = signal(true);
}
