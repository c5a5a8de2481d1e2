/*
 * Shows the shutter slider half open, with its value box kept visible, and turned sideways while
 * disabled. All three sliders are bound to one subject, which starts at 50 and to which the page
 * itself never sends another value.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ShutterSliderComponent } from '@hb/controls';
import { BehaviorSubject } from 'rxjs';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-shutter-slider-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ShutterSliderComponent, StateComponent],
  template: `
    <hb-gallery-state label="Half open">
      <hbc-shutter-slider
        aria-label="Rollladen"
        unit="%"
        [length]="220"
        [breadth]="220"
        [radius]="24"
        [interval]="5"
        [newValueSubject]="half"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Always with its value">
      <hbc-shutter-slider
        aria-label="Rollladen"
        unit="%"
        [length]="200"
        [breadth]="164"
        [radius]="24"
        [hideValueBox]="false"
        [newValueSubject]="half"
      />
    </hb-gallery-state>
    <hb-gallery-state label="From the side, disabled">
      <hbc-shutter-slider
        aria-label="Vorhang"
        axis="x"
        [length]="240"
        [breadth]="80"
        [radius]="24"
        [disabled]="true"
        [newValueSubject]="half"
      />
    </hb-gallery-state>
  `,
  styles: `
    hbc-shutter-slider {
      margin: 24px 64px;
    }
  `,
})
export class ShutterSliderPage {
  /**
   * A BehaviorSubject hands its latest value to late subscribers, so 50 is still there for a
   * slider that subscribes while the view is built. The instance is shared: a `next` on it would
   * reach every subscriber at once.
   */
  protected readonly half = new BehaviorSubject(50);
}
