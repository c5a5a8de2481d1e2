/*
 * Lets the user choose between two follow-up pages and hands the same finishWith and userDevices
 * to either. Nothing is registered here: the chosen page gets finishWith, through which the wizard
 * waits for the result and closes or shows the error page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseView } from '@hb/base-ui/navigation';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import type { Recipient } from '@hb/users/data';
import { UserDeviceCreationComponent } from './user-device-creation.component';
import { UserDeviceEditComponent } from './user-device-edit.component';
import type { FinishWith } from './finish-with';

/** For a home that has other phones: is this one new, or has it been there before? */
@Component({
  selector: 'hb-user-device-information',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page
      illustration="smartphone"
      heading="USER_DEVICE_INFORMATION.TITLE"
      description="USER_DEVICE_INFORMATION.DESCRIPTION"
    >
      <hb-step-button
        label="USER_DEVICE_INFORMATION.BUTTON.OVERWRITE.LABEL"
        (pressed)="openUserDeviceEdit()"
      />
      <hb-step-button
        label="USER_DEVICE_INFORMATION.BUTTON.NEW.LABEL"
        (pressed)="openUserDeviceCreation()"
      />
    </hb-step-page>
  `,
})
export class UserDeviceInformationComponent extends BaseView {
  finishWith!: FinishWith;
  /**
   * Has at least one entry when the wizard opens this page, since an empty list makes it start
   * with the creation page instead.
   */
  userDevices!: readonly Recipient[];

  override readonly navigationItem = titleBar(this, 'USER_DEVICE_INFORMATION.HEADER', () => false);

  protected openUserDeviceEdit(): void {
    const { finishWith, userDevices } = this;
    void this.navigationController?.pushComponent(
      UserDeviceEditComponent,
      { finishWith, userDevices },
      true,
    );
  }

  /**
   * Sets allowBackNavigation because this page lies beneath the new one. The wizard leaves it out
   * when creation is the first page, where there is nothing to return to.
   */
  protected openUserDeviceCreation(): void {
    const { finishWith, userDevices } = this;
    void this.navigationController?.pushComponent(
      UserDeviceCreationComponent,
      { finishWith, userDevices, allowBackNavigation: true },
      true,
    );
  }
}
