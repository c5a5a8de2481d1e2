/*
 * Shows the page for a finished update, whose one button calls a handler and then closes the
 * surrounding modal. Handler and modal are public optional fields, so a press does nothing where
 * they are not set.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { BaseView, type NavigationItem } from '@hb/base-ui/navigation';
import type { OutletModalComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';

/** Tells that an update of the gateway has gone well. */
@Component({
  selector: 'hb-firmware-update-success',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page
      isCard
      illustration="firmware-success"
      heading="FIRMWARE_UPDATE_SUCCESS.TITLE"
      description="FIRMWARE_UPDATE_SUCCESS.DESCRIPTION"
    >
      <hb-step-button
        data-way-out
        label="FIRMWARE_UPDATE_SUCCESS.BUTTON.CLOSE.LABEL"
        (pressed)="close()"
      />
    </hb-step-page>
  `,
})
export class FirmwareUpdateSuccessComponent extends BaseView {
  onFinishHandler?: () => void;
  parentModal?: OutletModalComponent;

  private readonly title = translate('FIRMWARE_UPDATE_PROCESS.TITLE');
  /**
   * Computed, so that the bar follows when the translated title changes.
   */
  override readonly navigationItem = computed<NavigationItem>(() => ({
    showApplicationBar: true,
    title: String(this.title()),
  }));

  protected close(): void {
    // The handler goes first: its answer has to get out before closing the modal can end the
    // stream that carries it.
    this.onFinishHandler?.();
    this.parentModal?.close();
  }
}
