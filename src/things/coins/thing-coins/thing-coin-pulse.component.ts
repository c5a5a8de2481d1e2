import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { ThingCoinBaseComponent } from './thing-coin-base.component';
import { ThingCoinFaceComponent } from './thing-coin-face.component';

/** For detectors and sirens: pulses while they are on. */
@Component({
  selector: 'hb-thing-coin-pulse',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ThingCoinFaceComponent],
  template: `<hb-thing-coin-face [coin]="this" />`,
})
export class ThingCoinPulseComponent extends ThingCoinBaseComponent {
  readonly block = 'hb-coin-pulse';
  override readonly isAlarming = computed(() => {
    const item = this.primaryItem();
    return item !== undefined && !this.isPending() && this.thingService.getItemValue(item) === true;
  });
}
