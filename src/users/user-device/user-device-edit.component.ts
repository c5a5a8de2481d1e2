/*
 * Offers the phones that are known already and lets this device take over the chosen one. A press
 * on a row or its radio button stores the choice in a signal, which enables the button. As on the
 * page for a new name, the service starts the work and `finishWith` takes the promise from there,
 * so success and failure are handled outside.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { BaseView } from '@hb/base-ui/navigation';
import {
  ListViewComponent,
  ListViewContentItemComponent,
  RadiobuttonComponent,
} from '@hb/controls';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import { type Recipient, UserDeviceService } from '@hb/users/data';
import type { FinishWith } from './finish-with';

/** Lets this phone, or this browser, take the place of one that the home knows already. */
@Component({
  selector: 'hb-user-device-edit',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ListViewComponent,
    ListViewContentItemComponent,
    RadiobuttonComponent,
    StepButtonComponent,
    StepPageComponent,
    SvgIconComponent,
  ],
  template: `
    <hb-step-page
      illustration="smartphone"
      heading="USER_DEVICE_EDIT.TITLE"
      description="USER_DEVICE_EDIT.DESCRIPTION"
      [isBusy]="isBusy()"
    >
      <hbc-list-view>
        @for (phone of userDevices; track phone.uuid) {
          <hbc-list-view-content-item
            [itemText]="phone.label ?? ''"
            (onClick)="selectedUserDevice.set(phone)"
          >
            <hbb-svg-icon class="front-content" id="thing_phone" [size]="32" />
            <hbc-radiobutton
              [aria-label]="phone.label"
              [checked]="phone === selectedUserDevice()"
              (onClick)="selectedUserDevice.set(phone)"
            />
          </hbc-list-view-content-item>
        }
      </hbc-list-view>
      <hb-step-button
        label="USER_DEVICE_EDIT.BUTTON.LABEL"
        [isDisabled]="!selectedUserDevice()"
        (pressed)="editUserDevice()"
      />
    </hb-step-page>
  `,
})
export class UserDeviceEditComponent extends BaseView {
  private readonly userDeviceService = inject(UserDeviceService);

  finishWith!: FinishWith;
  /**
   * A plain field and not a signal, so it has to be set before the first rendering: with OnPush a
   * later assignment alone would not update the rows.
   */
  userDevices!: readonly Recipient[];

  override readonly navigationItem = titleBar(this, 'USER_DEVICE_EDIT.HEADER');
  override readonly backIgnoresModals = signal(true);

  protected readonly isBusy = signal(false);
  /**
   * Holds the very object from `userDevices`, since the template compares with `===`. A copy with
   * the same uuid would leave its radio button unchecked. Setting the same phone twice changes
   * nothing.
   */
  protected readonly selectedUserDevice = signal<Recipient | undefined>(undefined);

  protected async editUserDevice(): Promise<void> {
    const phone = this.selectedUserDevice();
    // The button is disabled without a choice; this check also narrows the type, so that the
    // service gets a phone for certain.
    if (!phone) return;
    this.isBusy.set(true);
    // The page stays busy until `finishWith` settles. After a failure the choice is still there,
    // so the user can press again without selecting anew.
    await this.finishWith(this.userDeviceService.overwriteUserDevice(phone));
    this.isBusy.set(false);
  }
}
