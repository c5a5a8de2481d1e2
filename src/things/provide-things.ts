import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import {
  DashboardRegistryService,
  MenuRegistryService,
  provideComponents,
  provideLazyComponents,
  SettingsRegistryService,
  ThingCoinRegistryService,
  ThingItemControlRegistryService,
  ThingItemTileRegistryService,
} from '@hb/core/registry';
import { thingCoins } from './coins/thing-coins';
import { ThingItemControlDimmerComponent } from './controls/dimmer/thing-item-control-dimmer.component';
import { ThingItemControlHumidityComponent } from './controls/humidity/thing-item-control-humidity.component';
import { ThingItemControlKeypadComponent } from './controls/keypad/thing-item-control-keypad.component';
import { ThingItemControlContactComponent } from './controls/sensors/thing-item-control-contact.component';
import { ThingItemControlMotionComponent } from './controls/sensors/thing-item-control-motion.component';
import { ThingItemControlSmokeComponent } from './controls/sensors/thing-item-control-smoke.component';
import { ThingItemControlWaterComponent } from './controls/sensors/thing-item-control-water.component';
import { ThingItemControlShutterComponent } from './controls/shutter/thing-item-control-shutter.component';
import { ThingItemControlSirenComponent } from './controls/siren/thing-item-control-siren.component';
import { ThingItemControlSwitchComponent } from './controls/switch/thing-item-control-switch.component';
import { ThingItemControlTemperatureComponent } from './controls/temperature/thing-item-control-temperature.component';
import { ThingDashboardComponent } from './dashboard/thing-dashboard.component';
import { ThingDetailComponent } from './detail/thing-detail.component';
import { itemTiles } from './tiles/item-tiles';

const sections = () => import('./sections/sections');

/** The screens of the things, and what those screens create by name. */
export function provideThings(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideComponents(DashboardRegistryService, { ThingDashboardComponent }),
    provideComponents(MenuRegistryService, { ThingDetailComponent }),
    provideLazyComponents(MenuRegistryService, {
      ThingIconOverviewComponent: () => import('./icon-overview/thing-icon-overview.component'),
      ThingImageGalleryComponent: () => import('./cameras/gallery/thing-image-gallery.component'),
    }),
    provideLazyComponents(SettingsRegistryService, {
      ThingDetailGalleryComponent: () => import('./cameras/gallery/thing-detail-gallery.component'),
    }),
    provideLazyComponents(SettingsRegistryService, {
      ConnectedThingsComponent: sections,
      ThingConfigurationCommandComponent: sections,
      ThingConfigurationParameterEnumerationComponent: sections,
      ThingConfigurationWizardComponent: sections,
      ThingDetailDeleteComponent: sections,
      ThingDetailItemListComponent: sections,
      ThingDetailItemValueDelegationEditComponent: sections,
      ThingDetailItemValueDelegationListComponent: sections,
      ThingDetailPropertyComponent: sections,
      ThingDetailScenarioListComponent: sections,
      ThingFirmwareUpdateDetailComponent: sections,
    }),
    provideComponents(ThingCoinRegistryService, thingCoins),
    provideComponents(ThingItemTileRegistryService, itemTiles),
    provideComponents(ThingItemControlRegistryService, {
      ThingItemControlContactComponent,
      ThingItemControlDimmerComponent,
      ThingItemControlHumidityComponent,
      ThingItemControlKeypadComponent,
      ThingItemControlMotionComponent,
      ThingItemControlShutterComponent,
      ThingItemControlSirenComponent,
      ThingItemControlSmokeComponent,
      ThingItemControlSwitchComponent,
      ThingItemControlTemperatureComponent,
      ThingItemControlWaterComponent,
    }),
    provideLazyComponents(ThingItemControlRegistryService, {
      ThingItemControlCameraComponent: () =>
        import('./cameras/live/thing-item-control-camera.component'),
      ThingItemControlVideoComponent: () =>
        import('./cameras/video/thing-item-control-video.component'),
    }),
  ]);
}
