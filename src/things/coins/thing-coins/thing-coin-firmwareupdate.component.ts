import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { ThingCoinFaceComponent } from './thing-coin-face.component';
import { ThingCoinOfflineComponent } from './thing-coin-offline.component';

/** For things that get new software and cannot be reached meanwhile. */
@Component({
  selector: 'hb-thing-coin-firmwareupdate',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ThingCoinFaceComponent],
  template: `<hb-thing-coin-face [coin]="this" />`,
})
export class ThingCoinFirmwareupdateComponent extends ThingCoinOfflineComponent {
  override readonly block = 'hb-coin-firmwareupdate';
  override readonly marks = [];
  override readonly iconId = signal('firmware');
}
