import { type EnvironmentProviders, inject, makeEnvironmentProviders } from '@angular/core';
import { provideDomainSlice, provideEpics, provideSliceLoader } from '@hb/core/store';
import { PlaceActions } from './place.actions';
import { placesReducer } from './places.reducer';

/** The rooms of the home in the store. */
export function providePlacesData(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideDomainSlice('places', placesReducer),
    provideEpics(PlaceActions),
    provideSliceLoader(() => {
      const placeActions = inject(PlaceActions);
      return {
        loadCached: () => placeActions.getCachedPlaces(),
        load: () => placeActions.getPlaces(),
      };
    }),
  ]);
}
