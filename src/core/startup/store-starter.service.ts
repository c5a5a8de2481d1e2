import { inject, Injectable, Injector } from '@angular/core';
import { EPIC_SOURCES } from '../store/epics';
import { SLICE_LOADERS } from '../store/slice-loaders';
import { StoreService } from '../store/store.service';
import { AppEpics } from './app.epics';

/** The gateway answers the big request for all things faster when nothing else is asked with it. */
const DELAY_AFTER_FIRST_SLICE = 1000;

/** Sets the store to work: its effects, and the loading of the home. */
@Injectable({ providedIn: 'root' })
export class StoreStarterService {
  private readonly store = inject(StoreService);
  private readonly injector = inject(Injector);

  isStoreStarted = false;

  /** Whichever screen comes first calls it; later calls do nothing. */
  initialize(): void {
    if (this.isStoreStarted) return;
    this.isStoreStarted = true;
    const sources = [this.injector.get(AppEpics), ...this.injector.get(EPIC_SOURCES)];
    this.store.runEpics(sources.flatMap((source) => source.epics));
  }

  loadCachedStoreData(): void {
    for (const loader of this.injector.get(SLICE_LOADERS)) loader.loadCached();
  }

  loadStoreData(): void {
    const [first, ...others] = this.injector.get(SLICE_LOADERS);
    first?.load();
    setTimeout(() => others.forEach((loader) => loader.load()), DELAY_AFTER_FIRST_SLICE);
  }
}
