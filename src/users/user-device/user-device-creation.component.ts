/*
 * Asks for a name for this phone or browser and registers it under that name. The field starts
 * with the name the device gives itself, and a name that another recipient has is rejected. The
 * page only starts the registration; `finishWith`, handed in by the wizard, waits for it and deals
 * with the outcome.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseView } from '@hb/base-ui/navigation';
import { CheckedText, InputComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent, titleBar } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';
import { DeviceInformation } from '@hb/platform';
import { type Recipient, UserDeviceService } from '@hb/users/data';
import type { FinishWith } from './finish-with';

/** Gives this phone, or this browser, the name by which people find it among the recipients. */
@Component({
  selector: 'hb-user-device-creation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputComponent, StepButtonComponent, StepPageComponent, TranslatePipe],
  template: `
    <hb-step-page
      illustration="smartphone"
      heading="USER_DEVICE_CREATION.TITLE"
      description="USER_DEVICE_CREATION.DESCRIPTION"
      [isBusy]="isBusy()"
    >
      <hbc-input
        name="user-device-name"
        size="hbc-input-large"
        [maxLength]="100"
        [placeholder]="'USER_DEVICE_CREATION.INPUT.PLACEHOLDER' | translate"
        [isDisabled]="isBusy()"
        [text]="deviceName"
        [checkedText]="name"
      />
      <hb-step-button
        label="USER_DEVICE_CREATION.BUTTON.LABEL"
        [isDisabled]="!name.valid()"
        (pressed)="createUserDevice()"
      />
    </hb-step-page>
  `,
})
export class UserDeviceCreationComponent extends BaseView {
  private readonly userDeviceService = inject(UserDeviceService);

  /**
   * Must be set before the button is pressed, as there is no default.
   */
  finishWith!: FinishWith;
  readonly userDevices = input<readonly Recipient[]>([]);
  readonly allowBackNavigation = input(false);

  /**
   * A function, because inputs are not set yet when fields are initialized: reading
   * `allowBackNavigation` here directly would give its default, false.
   */
  override readonly navigationItem = titleBar(this, 'USER_DEVICE_CREATION.HEADER', () =>
    this.allowBackNavigation(),
  );
  override readonly backIgnoresModals = signal(true);

  protected readonly isBusy = signal(false);
  protected readonly deviceName = inject(DeviceInformation).getDeviceName();
  protected readonly name = new CheckedText(
    (text) => this.checkName(text),
    inject(ENVIRONMENT).globals.debounceUserDeviceNameInputTimeMs,
  );

  constructor() {
    super();
    // The template puts `deviceName` into the field, but the button and `createUserDevice` go by
    // `name`. Typing it in here gives both the same start, so the suggestion can be accepted
    // unchanged.
    this.name.type(this.deviceName);
  }

  protected async createUserDevice(): Promise<void> {
    this.isBusy.set(true);
    const name = this.name.text();
    // The registration is already running when `finishWith` gets it. A failure is left to
    // `finishWith`, which has to settle without rejecting, or the page would stay busy.
    await this.finishWith(this.userDeviceService.createUserDevice(name, this.userDevices()));
    this.isBusy.set(false);
  }

  /**
   * If a recipient is called `Mias Handy`, that name gives the key of a message, an empty name
   * gives false without one, and `Mias Tablet` gives true. Without recipients no name is taken.
   */
  private checkName(name: string): boolean | string {
    const isTaken = this.userDevices().some(({ label }) => label === name);
    return isTaken ? 'USER_DEVICE_CREATION.VALIDATION.ALREADY_CREATED' : name !== '';
  }
}
