import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';

/**
 * Minus and plus below a temperature slider. Each of several quick taps counts, which the app's usual
 * button would take for one.
 */
@Component({
  selector: 'hb-thing-item-control-temperature-button-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    <div
      class="temperature-control-button-bar"
      [class.temperature-control-button-bar--disabled]="disabled()"
    >
      <button
        type="button"
        [attr.aria-label]="'THING_ITEM_CONTROL.COLDER' | translate"
        (click)="onDecrease.emit()"
      >
        <hbb-svg-icon id="button-temperature-minus" [size]="40" />
      </button>
      <button
        type="button"
        [attr.aria-label]="'THING_ITEM_CONTROL.WARMER' | translate"
        (click)="onIncrease.emit()"
      >
        <hbb-svg-icon id="button-temperature-plus" [size]="40" />
      </button>
    </div>
  `,
  styles: `
    .temperature-control-button-bar {
      display: flex;
      justify-content: space-between;
      color: var(--brand-color-primary);
    }

    .temperature-control-button-bar--disabled {
      filter: grayscale(1);
    }

    button {
      display: grid;
      place-items: center;
      width: 48px;
      height: 48px;
    }
  `,
})
export class ThingItemControlTemperatureButtonBarComponent {
  /** Greys the buttons. They still report taps: the owner decides what these do. */
  readonly disabled = input(false);

  readonly onDecrease = output<void>();
  readonly onIncrease = output<void>();
}
