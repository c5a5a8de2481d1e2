/*
 * Shows the straight, the coloured and the curved slider with different ranges, axes and flags.
 * Only the first slider is tied to state: its changes go into a signal, which feeds both its value
 * and the title of its card. The others get constant values and report nothing back to the page.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { CurvedSliderComponent, SliderComponent } from '@hb/controls';
import { ColorSliderComponent } from '@hb/things';
import { StateComponent } from '../state.component';

/**
 * The first slider runs from 400 to 2000 with an interval of 200, which makes 8 steps. The second
 * sets its interval to 0, on the card without marks. The heating slider starts at 21.5, so it asks
 * for a rounding precision of 1. Inputs that a slider leaves out keep the defaults of its
 * component.
 */
@Component({
  selector: 'hb-sliders-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ColorSliderComponent, CurvedSliderComponent, SliderComponent, StateComponent],
  template: `
    <hb-gallery-state label="Slider that snaps to its marks: {{ radius() }} m">
      <hbc-slider
        aria-label="Umkreis"
        unit="m"
        [minValue]="400"
        [maxValue]="2000"
        [interval]="200"
        [snaps]="true"
        [value]="radius()"
        (onChange)="radius.set($event)"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Disabled, without marks">
      <hbc-slider aria-label="Helligkeit" [disabled]="true" [interval]="0" [value]="60" />
    </hb-gallery-state>
    <hb-gallery-state label="Vertical">
      <hbc-slider
        aria-label="Helligkeit"
        axis="Y"
        unit="%"
        [length]="160"
        [minValue]="0"
        [maxValue]="100"
        [value]="30"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Coloured up to the value">
      <hb-color-slider
        aria-label="Helligkeit"
        unit="%"
        [minValue]="0"
        [maxValue]="100"
        [interval]="5"
        [snaps]="true"
        [showValue]="false"
        [value]="40"
      />
    </hb-gallery-state>
    <hb-gallery-state label="With the value in a button that is not set for good">
      <hb-color-slider
        aria-label="Heizung"
        [minValue]="4"
        [maxValue]="28"
        [radius]="24"
        [roundingPrecision]="1"
        [hasValueLabel]="false"
        [isTempValue]="true"
        [value]="21.5"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Coloured, vertical and disabled">
      <hb-color-slider
        aria-label="Helligkeit"
        axis="Y"
        [minValue]="0"
        [maxValue]="100"
        [disabled]="true"
        [showValue]="false"
        [value]="30"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Curved slider">
      <hbc-curved-slider
        aria-label="Heizung"
        unit="°C"
        [sliderRadius]="125"
        [fontSize]="25"
        [initialValue]="16"
        [value]="21.5"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Curved slider, disabled">
      <hbc-curved-slider
        aria-label="Heizung"
        unit="°C"
        [sliderRadius]="100"
        [fontSize]="25"
        [disabled]="true"
      />
    </hb-gallery-state>
  `,
})
export class SlidersPage {
  /**
   * Starts on a mark: 400 + 3 * 200 = 1000. A start value between two marks would not fit a slider
   * that snaps. As a signal that the template reads, it also refreshes this OnPush view when the
   * slider reports a change.
   */
  protected readonly radius = signal(1000);
}
