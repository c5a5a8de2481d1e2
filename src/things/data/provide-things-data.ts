/*
 * Gathers the Angular providers that put the things into the store: the slice with its reducer,
 * the epics that run beside it, the loader and the adapters for item states. ThingActions serves
 * in three places here, as a source of epics, as the loader's way to the things and as the
 * ThingTypeStep of the startup, and all three share one instance.
 */
import { type EnvironmentProviders, inject, makeEnvironmentProviders } from '@angular/core';
import { ItemStateAdapterRegistryService, provideComponents } from '@hb/core/registry';
import { ThingTypeStep } from '@hb/core/startup';
import { provideDomainSlice, provideEpics, provideSliceLoader } from '@hb/core/store';
import { AlarmItemStateAdapterService } from './item-state-adapters/alarm-item-state-adapter.service';
import { DecimalItemStateAdapterService } from './item-state-adapters/decimal-item-state-adapter.service';
import { ImageItemStateAdapterService } from './item-state-adapters/image-item-state-adapter.service';
import { OnOffItemStateAdapterService } from './item-state-adapters/on-off-item-state-adapter.service';
import { OpenClosedItemStateAdapterService } from './item-state-adapters/open-closed-item-state-adapter.service';
import { PushReleaseItemStateAdapterService } from './item-state-adapters/push-release-item-state-adapter.service';
import { TextItemStateAdapterService } from './item-state-adapters/text-item-state-adapter.service';
import { ItemStateChangeService } from './item-state-change.service';
import { ItemValueDelegatorActions } from './item-value-delegator.actions';
import { ThingActions } from './thing.actions';
import { thingsReducer } from './things.reducer';

/** The things of the home in the store. */
export function provideThingsData(): EnvironmentProviders {
  // The result is of a kind that Angular accepts for an application or a route but not in a
  // component's own providers, so the slice cannot be set up by a single component.
  return makeEnvironmentProviders([
    provideDomainSlice('things', thingsReducer),
    provideEpics(ThingActions),
    provideEpics(ItemStateChangeService),
    provideEpics(ItemValueDelegatorActions),
    provideSliceLoader(() => {
      // This runs while an injection context is active. The two functions below are called later,
      // when inject would throw, so they use the instance found here.
      const thingActions = inject(ThingActions);
      return {
        // The copy kept on the phone, as against the fresh list that load asks for.
        loadCached: () => thingActions.getCachedThings(),
        load: () => thingActions.getThings(),
      };
    }),
    { provide: ThingTypeStep, useExisting: ThingActions },
    provideComponents(ItemStateAdapterRegistryService, {
      AlarmItemStateAdapterService,
      DecimalItemStateAdapterService,
      ImageItemStateAdapterService,
      OnOffItemStateAdapterService,
      OpenClosedItemStateAdapterService,
      PushReleaseItemStateAdapterService,
      TextItemStateAdapterService,
    }),
  ]);
}
