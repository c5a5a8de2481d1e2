/*
 * Shows the outcome of an operation with one main button and any custom ones. The main button
 * sends an action over the bus through the base class, whereas a custom button calls the function
 * that came with the outcome. Either way the page is busy from the press on.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import type { ThingWizardAction, WizardStatus } from '@hb/pairing/data';
import { ThingWizardStepComponent } from './thing-wizard-step.component';

/** Tells how something went. Texts that the outcome lacks are replaced by general ones. */
@Component({
  selector: 'hb-thing-wizard-status-step',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page
      [illustration]="outcome().iconId ?? (outcome().status ? 'success' : 'fail')"
      [heading]="outcome().title ?? 'THING_STATUS_STEP.TITLE_' + word()"
      [description]="outcome().description ?? 'THING_STATUS_STEP.DESCRIPTION_' + word()"
      [progress]="progress()"
      [isBusy]="isBusy()"
    >
      <hb-step-button
        [label]="outcome().proceederText ?? 'THING_STATUS_STEP.BUTTON_LABEL_' + word()"
        (pressed)="goOn()"
      />
      @for (button of outcome().customButtons; track $index) {
        <hb-step-button isSecondary [label]="button.label" (pressed)="run(button)" />
      }
    </hb-step-page>
  `,
})
export class ThingWizardStatusStepComponent extends ThingWizardStepComponent {
  readonly outcome = input.required<WizardStatus>();

  /**
   * Ends the general translation keys: a failure without a title is headed
   * `THING_STATUS_STEP.TITLE_FAIL`.
   */
  protected readonly word = computed(() => (this.outcome().status ? 'SUCCESS' : 'FAIL'));

  /**
   * An action named by the outcome wins over the default. The timeout page has status false and
   * names `cancel`, so it cancels instead of retrying.
   */
  protected goOn(): void {
    const { proceederAction, status } = this.outcome();
    const type = proceederAction ?? (status ? 'close' : 'retry');
    this.onProceederClicked({ type } as ThingWizardAction);
  }

  protected run(button: NonNullable<WizardStatus['customButtons']>[number]): void {
    // Nothing here resets this after the function returns; that takes a `refreshUI`, as when the
    // page appears again.
    this.isBusy.set(true);
    button.onClickFunction();
  }
}
