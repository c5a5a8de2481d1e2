/*
 * Starts or postpones a firmware update from a dialog and follows the start until the gateway
 * reports it. `start` marks the dialog as starting and triggers the update. From there, a reported
 * error makes another try possible, while the beginning of the update closes the dialog through
 * `onUpdateHandler`. `postpone` closes it through `onCancelHandler`.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  inject,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { AnimatedIconComponent } from '@hb/base-ui/components';
import { SubscriptionHolder } from '@hb/base-ui/navigation';
import { ToastContainerComponent } from '@hb/base-ui/overlays';
import type { OutletModalComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';
import { IllustrationLoaderService } from '@hb/core/storage';
import { type SelectedGateway, StoreService } from '@hb/core/store';
import { FirmwareUpdateService } from '@hb/gateway/data';

/** Offers an update of the gateway, or another try after one that has failed. */
@Component({
  selector: 'hb-firmware-update-introduction',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AnimatedIconComponent,
    StepButtonComponent,
    StepPageComponent,
    ToastContainerComponent,
    TranslatePipe,
  ],
  templateUrl: './firmware-update-introduction.component.html',
  styleUrl: './firmware-update-introduction.component.scss',
})
export class FirmwareUpdateIntroductionComponent extends SubscriptionHolder {
  private readonly firmwareUpdateService = inject(FirmwareUpdateService);
  private readonly store = inject(StoreService);

  onUpdateHandler?: () => void;
  onCancelHandler?: () => void;
  parentModal?: OutletModalComponent;

  protected readonly support = inject(ENVIRONMENT).supportUrl;
  protected readonly isMandatory = this.latest((gateway) => gateway.firmwareStatus?.mandatory);
  protected readonly updateError = this.latest((gateway) => gateway.firmwareUpdateError);
  /**
   * True from the press of the button until an error is reported. A successful start needs no
   * reset, as it closes the dialog.
   */
  protected readonly isStarting = signal(false);

  protected readonly animationData = toSignal(
    inject(IllustrationLoaderService).downloadIllustrationById<object>('firmware_update_loading'),
  );
  /**
   * Undefined while no animation is drawn, hence the optional call in `start`.
   */
  private readonly animation = viewChild(AnimatedIconComponent);

  constructor() {
    super();
    // Waits for the first drawing: when an update runs already, the dialog closes, which it cannot
    // before.
    afterNextRender(() => {
      this.subscriptions.push(
        this.firmwareUpdateService.reportTriggerErrors().subscribe(() => {
          // Gives the dialog back to the user, who can then try again or postpone.
          this.isStarting.set(false);
        }),
        this.firmwareUpdateService.onGatewayStartsUpdating().subscribe(() => {
          this.close(this.onUpdateHandler);
        }),
      );
    });
  }

  protected start(): void {
    // Set before the trigger, because an error that is reported during the call would otherwise be
    // overwritten, and the dialog would stay in its starting state.
    this.isStarting.set(true);
    this.animation()?.playAnimationWhenLoaded();
    this.firmwareUpdateService.triggerFirmwareUpdate();
  }

  protected postpone(): void {
    this.close(this.onCancelHandler);
  }

  private close(handler: (() => void) | undefined): void {
    // The handler runs before the dialog closes. Both are optional, so a dialog without them does
    // nothing here.
    handler?.();
    this.parentModal?.close();
  }

  /** Keeps the last value, for the store drops these values when an update starts. */
  private latest<T>(select: (gateway: SelectedGateway) => T) {
    return linkedSignal<T | null | undefined, T | null | undefined>({
      source: this.store.signal(({ app }) => app.selectedGateway && select(app.selectedGateway)),
      // Only null and undefined fall back to the previous value. After true, an undefined still
      // gives true, but a false is a real value and replaces it.
      computation: (value, previous) => value ?? previous?.value,
    });
  }
}
