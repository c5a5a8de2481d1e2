/*
 * Takes the user through an update in two steps: a search and, once confirmed, the start. The
 * search leaves its result in signals, as the firmware found and a translation key for the
 * outcome, and the start takes the firmware from there. So a search must have found something
 * before an update can begin. A failed search becomes a text of the component, a failed start
 * becomes a toast, and both are logged.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger, LogLevel } from '@hb/base-ui/util';
import {
  AlertService,
  ButtonComponent,
  IntoViewDirective,
  ListViewContentItemComponent,
} from '@hb/controls';
import { PendingSpinnerComponent } from '@hb/core/navigation';
import { IllustrationLoaderService } from '@hb/core/storage';
import { ErrorToastService } from '@hb/core/toasts';
import { type ThingFirmware, ThingFirmwareUpdateService, ThingService } from '@hb/things/data';
import { DetailSectionComponent } from './detail-section.component';

/** The software of a thing: its version, the search for a newer one, and the start of the update. */
@Component({
  selector: 'hb-thing-firmware-update-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    DetailSectionComponent,
    IntoViewDirective,
    ListViewContentItemComponent,
    PendingSpinnerComponent,
    TranslatePipe,
  ],
  templateUrl: './thing-firmware-update-detail.component.html',
  styleUrl: './thing-firmware-update-detail.component.scss',
})
export class ThingFirmwareUpdateDetailComponent {
  private readonly alertService = inject(AlertService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly thingFirmwareUpdateService = inject(ThingFirmwareUpdateService);
  private readonly thingService = inject(ThingService);

  readonly thingUID = input.required<string>();

  /**
   * The dash covers a thing that is not there, one without properties and one that reports no
   * version.
   */
  protected readonly currentThingFirmwareVersionNumber = computed(
    () => this.thingService.thing(this.thingUID())()?.properties?.FIRMWARE_VERSION ?? '-',
  );
  /**
   * Null before the first search as well as after one that found nothing. The information key
   * below tells the two apart.
   */
  protected readonly thingFirmware = signal<ThingFirmware | null>(null);
  /** The translation key of what the last search has brought. */
  protected readonly thingFirmwareInformation = signal('');
  protected readonly isSearching = signal(false);
  /**
   * Goes back to false only when a start fails. After a successful start it stays true, so the
   * same update is not requested again.
   */
  protected readonly isStartThingFirmwareUpdateButtonDisabled = signal(false);
  /**
   * An object, because the confirmation dialog takes it whole as its values. The version is empty
   * while no firmware is known.
   */
  protected readonly newVersion = computed(() => ({
    newThingFirmwareVersionNumber: this.thingFirmware()?.version ?? '',
  }));

  private readonly illustrationLoader = inject(IllustrationLoaderService);
  /**
   * toSignal subscribes when the component is created, so the pictures begin to load long before a
   * dialog needs them. Until one has arrived its path is undefined, and the dialog opens without
   * waiting for it.
   */
  private readonly firmwareDownloadImagePath = toSignal(
    this.illustrationLoader.loadIllustrationById('firmware-download'),
  );
  private readonly firmwareInstallImagePath = toSignal(
    this.illustrationLoader.loadIllustrationById('firmware-install'),
  );

  protected async onThingFirmwareSearchClicked(): Promise<void> {
    this.isSearching.set(true);
    try {
      // The signals change only after the answer is there, so the outcome of an earlier search
      // stays in them while a new one runs.
      const firmware = await this.findThingFirmware();
      this.thingFirmware.set(firmware);
      this.thingFirmwareInformation.set(
        firmware
          ? 'THING_FIRMWARE_UPDATE_DETAIL.NEW_FIRMWARE'
          : 'THING_FIRMWARE_UPDATE_DETAIL.NO_UPDATE',
      );
    } catch (error) {
      this.log('The search for new software has failed:', error);
      this.thingFirmwareInformation.set('THING_FIRMWARE_UPDATE_DETAIL.UPDATE_ERROR');
    }
    // Reached after success and failure alike, because the catch block does not throw again.
    // Otherwise a failed search would leave the flag set.
    this.isSearching.set(false);
  }

  /**
   * Needs an earlier search that found firmware: once the user confirms, thingFirmware is taken to
   * be set. When the user postpones, nothing changes and the update can be started later.
   */
  protected async onStartThingFirmwareUpdateClicked(): Promise<void> {
    const isConfirmed = await this.alertService.ask({
      title: 'THING_FIRMWARE_UPDATE_DETAIL.ACTION_MODAL.TITLE',
      message: 'THING_FIRMWARE_UPDATE_DETAIL.ACTION_MODAL.DESCRIPTION',
      values: this.newVersion(),
      imageUrl: this.firmwareDownloadImagePath(),
      cancel: 'THING_FIRMWARE_UPDATE_DETAIL.ACTION_MODAL.BUTTONS.POSTPONE',
      confirm: 'THING_FIRMWARE_UPDATE_DETAIL.ACTION_MODAL.BUTTONS.UPDATE',
    });
    if (isConfirmed) await this.startThingFirmwareUpdate(this.thingFirmware()!);
  }

  private async findThingFirmware(): Promise<ThingFirmware | null> {
    // Read once before the first await, so that both questions concern the same thing even if the
    // input changes in between.
    const uid = this.thingUID();
    const isSupported = await this.thingFirmwareUpdateService.isThingFirmwareUpdateSupported(uid);
    // A thing that does not support updates gives null just like one without a newer version, so
    // both end in NO_UPDATE. A rejection of either call reaches the catch block of the search.
    return isSupported ? this.thingFirmwareUpdateService.isThingFirmwareUpdateAvailable(uid) : null;
  }

  /** The page closes by itself when the gateway reports that the update has begun. */
  private async startThingFirmwareUpdate(firmware: ThingFirmware): Promise<void> {
    // Set before the request goes out, so that a second tap cannot start the update twice while
    // the first is under way.
    this.isStartThingFirmwareUpdateButtonDisabled.set(true);
    try {
      await this.thingFirmwareUpdateService.startThingFirmwareUpdate(this.thingUID(), firmware);
    } catch (error) {
      this.log('The update has not started:', error);
      this.isStartThingFirmwareUpdateButtonDisabled.set(false);
      this.errorToastService.showFailure(error, {
        refusal: [
          'THING_FIRMWARE_UPDATE_DETAIL.ERROR.COULD_NOT_START_TITLE',
          'THING_FIRMWARE_UPDATE_DETAIL.ERROR.COULD_NOT_START_MESSAGE',
        ],
      });
      // Without this return, the dialog below would announce an update that never began.
      return;
    }
    // Offers a confirmation only and ignores the answer, as the update can no longer be called off
    // here.
    await this.alertService.ask({
      title: 'THING_FIRMWARE_UPDATE_DETAIL.INFO_MODAL.TITLE',
      message: 'THING_FIRMWARE_UPDATE_DETAIL.INFO_MODAL.DESCRIPTION',
      imageUrl: this.firmwareInstallImagePath(),
      confirm: 'THING_FIRMWARE_UPDATE_DETAIL.INFO_MODAL.BUTTONS.PROCEED',
    });
  }

  private log(text: string, error: unknown): void {
    Logger.log(LogLevel.ERROR, 'ThingFirmwareUpdateDetailComponent', text, error);
  }
}
