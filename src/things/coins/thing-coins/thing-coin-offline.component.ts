import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { fallbackRoomColorClass } from '@hb/places/data';
import { createSwitchStyle } from '../coin-style';
import { ThingCoinBaseComponent } from './thing-coin-base.component';
import { ThingCoinFaceComponent } from './thing-coin-face.component';

/** For things that cannot be reached. It has neither the colour of the room nor a picture. */
@Component({
  selector: 'hb-thing-coin-offline',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ThingCoinFaceComponent],
  template: `<hb-thing-coin-face [coin]="this" />`,
})
export class ThingCoinOfflineComponent extends ThingCoinBaseComponent {
  readonly block: string = 'hb-coin-offline';
  override readonly marks: ThingCoinBaseComponent['marks'] = ['lock', 'delete'];
  override readonly color = signal(fallbackRoomColorClass);
  override readonly style = signal(createSwitchStyle(fallbackRoomColorClass, false));
  override readonly image = signal(undefined);
  override readonly iconId = signal('no-connection');
}
