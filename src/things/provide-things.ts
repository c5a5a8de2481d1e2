import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import {
  DashboardRegistryService,
  MenuRegistryService,
  provideComponents,
  ThingCoinRegistryService,
  ThingItemControlRegistryService,
  ThingItemTileRegistryService,
} from '@hb/core/registry';
import { thingCoins } from './coins/thing-coins';
import { ThingItemControlContactComponent } from './controls/sensors/thing-item-control-contact.component';
import { ThingItemControlMotionComponent } from './controls/sensors/thing-item-control-motion.component';
import { ThingItemControlSmokeComponent } from './controls/sensors/thing-item-control-smoke.component';
import { ThingItemControlWaterComponent } from './controls/sensors/thing-item-control-water.component';
import { ThingItemControlSwitchComponent } from './controls/switch/thing-item-control-switch.component';
import { ThingItemControlTemperatureComponent } from './controls/temperature/thing-item-control-temperature.component';
import { ThingDashboardComponent } from './dashboard/thing-dashboard.component';
import { ThingDetailComponent } from './detail/thing-detail.component';
import { itemTiles } from './tiles/item-tiles';

/** The screens of the things, and what those screens create by name. */
export function provideThings(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideComponents(DashboardRegistryService, { ThingDashboardComponent }),
    provideComponents(MenuRegistryService, { ThingDetailComponent }),
    provideComponents(ThingCoinRegistryService, thingCoins),
    provideComponents(ThingItemTileRegistryService, itemTiles),
    provideComponents(ThingItemControlRegistryService, {
      ThingItemControlContactComponent,
      ThingItemControlMotionComponent,
      ThingItemControlSmokeComponent,
      ThingItemControlSwitchComponent,
      ThingItemControlTemperatureComponent,
      ThingItemControlWaterComponent,
    }),
  ]);
}
