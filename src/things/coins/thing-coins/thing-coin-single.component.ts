import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { ThingCoinBaseComponent } from './thing-coin-base.component';
import { ThingCoinFaceComponent } from './thing-coin-face.component';

/** Shows the value that counts most. */
@Component({
  selector: 'hb-thing-coin-single',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ThingCoinFaceComponent],
  template: `<hb-thing-coin-face [coin]="this" />`,
})
export class ThingCoinSingleComponent extends ThingCoinBaseComponent {
  readonly block: string = 'hb-coin-single';
  override readonly text = computed(() => {
    const item = this.primaryItem();
    return item ? this.describe(item) : '';
  });
}
