import { ThingCoinChangeComponent } from './thing-coins/thing-coin-change.component';
import { ThingCoinFirmwareupdateComponent } from './thing-coins/thing-coin-firmwareupdate.component';
import { ThingCoinFlipComponent } from './thing-coins/thing-coin-flip.component';
import { ThingCoinIconComponent } from './thing-coins/thing-coin-icon.component';
import { ThingCoinOfflineComponent } from './thing-coins/thing-coin-offline.component';
import { ThingCoinPulseComponent } from './thing-coins/thing-coin-pulse.component';
import { ThingCoinSingleComponent } from './thing-coins/thing-coin-single.component';

/** The coins by the names under which they are registered. */
export const thingCoins = {
  ThingCoinChangeComponent,
  ThingCoinFirmwareupdateComponent,
  ThingCoinFlipComponent,
  ThingCoinIconComponent,
  ThingCoinOfflineComponent,
  ThingCoinPulseComponent,
  ThingCoinSingleComponent,
};
