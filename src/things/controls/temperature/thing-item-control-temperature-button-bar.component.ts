import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ButtonComponent } from '@hb/controls';

/** Minus and plus below a temperature slider. */
@Component({
  selector: 'hb-thing-item-control-temperature-button-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, SvgIconComponent, TranslatePipe],
  template: `
    <div
      class="temperature-control-button-bar"
      [class.temperature-control-button-bar--disabled]="disabled()"
    >
      <hbc-button
        class="temperature-control-button-bar__button"
        [aria-label]="'THING_ITEM_CONTROL.COLDER' | translate"
        (buttonClicked)="onDecrease.emit()"
      >
        <hbb-svg-icon id="button-temperature-minus" [size]="40" />
      </hbc-button>
      <hbc-button
        class="temperature-control-button-bar__button"
        [aria-label]="'THING_ITEM_CONTROL.WARMER' | translate"
        (buttonClicked)="onIncrease.emit()"
      >
        <hbb-svg-icon id="button-temperature-plus" [size]="40" />
      </hbc-button>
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

    .temperature-control-button-bar__button {
      width: 48px;
      height: 48px;
    }
  `,
})
export class ThingItemControlTemperatureButtonBarComponent {
  /** Changes the look only: the owner decides what a tap does. */
  readonly disabled = input(false);

  readonly onDecrease = output<void>();
  readonly onIncrease = output<void>();
}
