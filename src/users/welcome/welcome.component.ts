/*
 * Shows a single greeting page whose one button reports back to the opener.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';

/** Greets someone who is new on this phone. */
@Component({
  selector: 'hb-welcome',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page illustration="logo" heading="WELCOME.TITLE" description="WELCOME.DESCRIPTION">
      <hb-step-button label="WELCOME.BUTTON.NEXT.LABEL" (pressed)="onFinishHandler()" />
    </hb-step-page>
  `,
})
export class WelcomeComponent {
  /**
   * Has no default, so the opener must set it before the button can be pressed. Carries no value:
   * the call itself is the answer.
   */
  onFinishHandler!: () => void;
}
