import { Injectable } from '@angular/core';
import type { BaseView } from '@hb/base-ui/navigation';
import { ComponentRegistry } from './component-registry';

/** Steps, rows and templates of the scenario screens. */
@Injectable({ providedIn: 'root' })
export class RegistryService extends ComponentRegistry {
  protected readonly tag = 'RegistryService';
}

/** What sets the value of a thing's item. */
@Injectable({ providedIn: 'root' })
export class ThingItemControlRegistryService extends ComponentRegistry {
  protected readonly tag = 'ThingItemControlRegistryService';
}

/** The round cards of the thing dashboard. */
@Injectable({ providedIn: 'root' })
export class ThingCoinRegistryService extends ComponentRegistry {
  protected readonly tag = 'ThingCoinRegistryService';
}

/** What shows the value of a thing's item. */
@Injectable({ providedIn: 'root' })
export class ThingItemTileRegistryService extends ComponentRegistry {
  protected readonly tag = 'ThingItemTileRegistryService';
}

/** Services that turn the states of items into texts and back. */
@Injectable({ providedIn: 'root' })
export class ItemStateAdapterRegistryService extends ComponentRegistry {
  protected readonly tag = 'ItemStateAdapterRegistryService';
}

/** Parts of the thing detail page. */
@Injectable({ providedIn: 'root' })
export class SettingsRegistryService extends ComponentRegistry {
  protected readonly tag = 'SettingsRegistryService';
}

/** Pages of the pairing and configuration wizards. */
@Injectable({ providedIn: 'root' })
export class ThingWizardRegistryService extends ComponentRegistry {
  protected readonly tag = 'ThingWizardRegistryService';
}

/** Pages that menu entries open. */
@Injectable({ providedIn: 'root' })
export class MenuRegistryService extends ComponentRegistry<BaseView> {
  protected readonly tag = 'MenuRegistryService';
}

@Injectable({ providedIn: 'root' })
export class GatewaySetupRegistryService extends ComponentRegistry {
  protected readonly tag = 'GatewaySetupRegistryService';
}

/** Screens about phones as recipients of notifications. */
@Injectable({ providedIn: 'root' })
export class RecipientRegistryService extends ComponentRegistry {
  protected readonly tag = 'RecipientRegistryService';
}

@Injectable({ providedIn: 'root' })
export class WalkthroughRegistryService extends ComponentRegistry<BaseView> {
  protected readonly tag = 'WalkthroughRegistryService';
}

@Injectable({ providedIn: 'root' })
export class FirmwareUpdateRegistry extends ComponentRegistry {
  protected readonly tag = 'FirmwareUpdateRegistry';
}

/** The root screens of the tabs. */
@Injectable({ providedIn: 'root' })
export class DashboardRegistryService extends ComponentRegistry<BaseView> {
  protected readonly tag = 'DashboardRegistryService';
}
