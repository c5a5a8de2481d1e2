/*
 * Asks a new user whether to take the walkthrough. Accepting opens the menu tab and pushes the
 * wizard there; both buttons end in the same closing step, which records that the introduction was
 * read and then calls the handler set from outside.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { BaseView } from '@hb/base-ui/navigation';
import { WalkthroughIntroductionModalService } from '@hb/core/first-run';
import { StepButtonComponent, StepPageComponent, TabChangeService } from '@hb/core/navigation';
import { WalkthroughWizardComponent } from './walkthrough-wizard.component';

/** Offers the walkthrough to a new user, once. */
@Component({
  selector: 'hb-walkthrough-introduction',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page
      illustration="walkthrough-intro"
      heading="WALKTHROUGH_INTRODUCTION.TITLE"
      subheading="WALKTHROUGH_INTRODUCTION.DESCRIPTION.DESCRIPTION_TEXT"
      description="WALKTHROUGH_INTRODUCTION.DESCRIPTION.SKIP_TEXT"
      [isBusy]="isBusy()"
    >
      <hb-step-button
        label="WALKTHROUGH_INTRODUCTION.BUTTON.NEXT.LABEL"
        (pressed)="startWalkthrough()"
      />
      <hb-step-button
        label="WALKTHROUGH_INTRODUCTION.BUTTON.SKIP.LABEL"
        isSecondary
        (pressed)="finish()"
      />
    </hb-step-page>
  `,
})
export class WalkthroughIntroductionComponent extends BaseView {
  private readonly modalService = inject(WalkthroughIntroductionModalService);
  private readonly tabChangeService = inject(TabChangeService);

  /**
   * Must be set before a button is pressed, since finish() calls it without a test.
   */
  onFinishHandler!: () => void;

  protected readonly isBusy = signal(false);

  protected async startWalkthrough(): Promise<void> {
    // Set before the wait, so that the page shows as busy while the menu opens.
    this.isBusy.set(true);
    const menu = await this.tabChangeService.openMenu();
    // If no menu or navigation controller comes back, the wizard is left out, but the introduction
    // still finishes.
    void menu?.navigationController?.pushComponent(WalkthroughWizardComponent);
    this.finish();
  }

  protected finish(): void {
    this.modalService.saveWalkthroughIntroductionRead(true);
    this.onFinishHandler();
  }
}
