import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { AlertService } from '@hb/controls';
import { StepPageComponent } from '@hb/core/navigation';
import { StepAnimationComponent } from './step-animation.component';
import { WaiterStepBase } from './waiter-step-base';

const POPUP = 'THING_BINDING.THING_UNBINDING_WAITER.FORCE_UNBIND_POPUP';

/** The gateway is taking a device out of the home. One that no longer answers goes by force. */
@Component({
  selector: 'hb-thing-wizard-unbinding-waiter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepAnimationComponent, StepPageComponent, SvgIconComponent, TranslatePipe],
  template: `
    <hb-step-page
      [heading]="step()?.title ?? ''"
      [description]="step()?.description ?? ''"
      [progress]="progress()"
    >
      <hb-step-animation picture [step]="step()" [isPlaying]="isPlaying()" />
      @if (waiter()?.forceUnbind) {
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
    button {
      width: 44px;
      height: 44px;
      padding: 6px;
    }
  `,
})
export class ThingWizardUnbindingWaiterComponent extends WaiterStepBase {
  private readonly alertService = inject(AlertService);

  protected readonly forceLabel = `${POPUP}.TITLE`;
  protected async onForceUnbindClicked(): Promise<void> {
    const isConfirmed = await this.alertService.ask({
      type: 'warning',
      title: `${POPUP}.TITLE`,
      message: `${POPUP}.TEXT`,
      confirm: `${POPUP}.CONFIRM`,
      cancel: `${POPUP}.CANCEL`,
    });
    const params = this.bindingService.getPairedThingUID();
    // Meanwhile the removal may have come to its end.
    if (!isConfirmed || !params || !this.visible()) return;
    this.stopWaiting();
    this.sendAction({ type: 'forceUnbind', params });
  }
}
