import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ThingCoinBaseComponent } from './thing-coin-base.component';
import { ThingCoinFaceComponent } from './thing-coin-face.component';

/** For things that have no value to show. */
@Component({
  selector: 'hb-thing-coin-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ThingCoinFaceComponent],
  template: `<hb-thing-coin-face [coin]="this" />`,
})
export class ThingCoinIconComponent extends ThingCoinBaseComponent {
  readonly block = 'hb-coin-icon';
}
