/*
 * Accompanies the removal of a device and offers to force it when the waiter step allows that.
 * Normally the inherited waiting for the end event moves the wizard on. Once the user confirms the
 * force dialog, the page stops that waiting, switches to its forced look and asks the bus for the
 * forced removal.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { AlertService } from '@hb/controls';
import { PendingSpinnerComponent, StepPageComponent } from '@hb/core/navigation';
import { StepAnimationComponent } from './step-animation.component';
import { WaiterStepBase } from './waiter-step-base';

const TEXTS = 'THING_BINDING.THING_UNBINDING_WAITER';
const POPUP = `${TEXTS}.FORCE_UNBIND_POPUP`;

/** Shows while the gateway removes a device. One that does not answer can be removed by force. */
@Component({
  selector: 'hb-thing-wizard-unbinding-waiter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    PendingSpinnerComponent,
    StepAnimationComponent,
    StepPageComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <hb-step-page
      [heading]="isForced() ? forcedLabel : (step()?.title ?? '')"
      [description]="isForced() ? '' : (step()?.description ?? '')"
      [progress]="progress()"
    >
      <hb-step-animation picture [step]="step()" [isPlaying]="isPlaying() && !isForced()" />
      <hb-pending-spinner [isShown]="isForced()" />
      @if (waiter()?.forceUnbind && !isForced()) {
        <button
          besideHeading
          type="button"
          [attr.aria-label]="forceLabel | translate"
          (click)="onForceUnbindClicked()"
        >
          <hbb-svg-icon id="question-mark" [size]="32" />
        </button>
      }
    </hb-step-page>
  `,
  styles: `
    hb-pending-spinner {
      margin-inline: auto;
    }

    button {
      width: 44px;
      height: 44px;
      padding: 6px;
    }
  `,
})
export class ThingWizardUnbindingWaiterComponent extends WaiterStepBase {
  private readonly alertService = inject(AlertService);

  /**
   * The dialog's title also serves as the accessible name of the button, which shows only an icon.
   */
  protected readonly forceLabel = `${POPUP}.TITLE`;
  protected readonly forcedLabel = `${TEXTS}.FORCED`;
  /** The removal goes on by force, so the user no longer has to press a button on the device. */
  protected readonly isForced = signal(false);

  protected async onForceUnbindClicked(): Promise<void> {
    const isConfirmed = await this.alertService.ask({
      type: 'warning',
      title: `${POPUP}.TITLE`,
      message: `${POPUP}.TEXT`,
      confirm: `${POPUP}.CONFIRM`,
      cancel: `${POPUP}.CANCEL`,
    });
    // Read after the dialog has closed, so that it is the thing known at that moment; without one,
    // nothing is sent.
    const params = this.bindingService.getPairedThingUID();
    // While the dialog was open, the removal may have ended.
    if (!isConfirmed || !params || !this.visible()) return;
    // From here on neither an end event, a lost connection nor the timeout moves the wizard from
    // this page. The wait would begin again if the page were covered and then reappeared.
    this.stopWaiting();
    this.isForced.set(true);
    this.sendAction({ type: 'forceUnbind', params });
  }
}
