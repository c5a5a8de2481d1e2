import { computed, DestroyRef, inject, linkedSignal, type Signal } from '@angular/core';
import { ENVIRONMENT } from '@hb/core/storage';
import { isWakeUpThing, type Thing, ThingViewConfigService } from '@hb/things/data';

/** Refuses further changes after one, until the thing has taken it, or for a while at most. */
export interface ChangeLock {
  readonly isLocked: Signal<boolean>;
  lock(): void;
}

export function injectChangeLock(thing: Signal<Thing | undefined>): ChangeLock {
  const viewConfigService = inject(ThingViewConfigService);
  const longestLock = inject(ENVIRONMENT).globals.itemControlValueChangeMaxDisabledTimeMs;
  let timer = 0;
  inject(DestroyRef).onDestroy(() => clearTimeout(timer));

  const isPending = computed(() => {
    const current = thing();
    return current !== undefined && viewConfigService.isPending(current);
  });
  const hasChanged = linkedSignal<boolean, boolean>({
    source: isPending,
    computation: (pending, previous) => pending && previous?.value === true,
  });
  return {
    isLocked: computed(() => hasChanged() && isPending()),
    lock: () => {
      const current = thing();
      // One that sleeps collects the changes until it wakes up.
      if (!current || isWakeUpThing(current)) return;
      hasChanged.set(true);
      clearTimeout(timer);
      timer = window.setTimeout(() => hasChanged.set(false), longestLock);
    },
  };
}
