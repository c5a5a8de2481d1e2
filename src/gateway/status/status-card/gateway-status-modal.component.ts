/*
 * Draws the status card from a single input object, showing spinner, bar, message and button only
 * as its fields ask for them. It decides nothing about the gateway itself: new data comes in from
 * outside, and a press of the button goes out through a handler.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MessageModalBase, ProgressbarComponent } from '@hb/controls';
import {
  PendingSpinnerComponent,
  StepButtonComponent,
  StepPageComponent,
} from '@hb/core/navigation';
import type { GatewayStatusInputData } from './gateway-status-input-data';

/** The card that covers the app while the gateway is busy. */
@Component({
  selector: 'hb-gateway-status-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PendingSpinnerComponent, ProgressbarComponent, StepButtonComponent, StepPageComponent],
  template: `
    <hb-step-page
      isCard
      [illustration]="inputData().illustration ?? ''"
      [heading]="inputData().title ?? ''"
      [description]="inputData().description ?? ''"
    >
      @if (inputData().hasSpinner) {
        <hb-pending-spinner [isShown]="true" [size]="40" />
      }
      @if (inputData().progressPercentage !== null) {
        <hbc-progressbar [progress]="(inputData().progressPercentage ?? 0) / 100" />
      }
      @if (inputData().statusMessage; as message) {
        <p class="hb-gateway-status-modal__message" role="status">{{ message }}</p>
      }
      @if (inputData().buttonLabel; as label) {
        <hb-step-button
          isSecondary
          [label]="label"
          [isDisabled]="!!inputData().buttonDisabled"
          (pressed)="onButtonClick?.()"
        />
      }
    </hb-step-page>
  `,
  styles: `
    hb-pending-spinner {
      margin: 0 auto 16px;
    }

    .hb-gateway-status-modal__message {
      margin-top: 12px;
      text-align: center;
    }
  `,
  host: { '[attr.aria-label]': 'inputData().title || inputData().statusMessage' },
})
export class GatewayStatusModalComponent extends MessageModalBase {
  /**
   * Only null removes the bar; a missing percentage draws it at zero. The bar takes a fraction, so
   * 50 is passed on as 0.5.
   */
  readonly inputData = input.required<GatewayStatusInputData>();
  /**
   * Set by the opener. Without it, a press does nothing.
   */
  onButtonClick?: () => void;
}
