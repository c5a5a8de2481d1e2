import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { first, switchMap } from 'rxjs';
import { GatewayStatusService } from '../../store/gateway-status.service';
import { StoreService } from '../../store/store.service';
import { StoreStarterService } from '../store-starter.service';

/**
 * Loads the home whenever the gateway can be used again, for it may have changed meanwhile. While a
 * photo is being taken, which comes in front of the app, the loading waits.
 */
export function reloadHome(): void {
  const storeStarterService = inject(StoreStarterService);
  const canLoad$ = inject(StoreService).select(({ app }) => !app.skipReloadApp);
  inject(GatewayStatusService)
    .onAllStatusValid(true)
    .pipe(
      switchMap(() => canLoad$.pipe(first(Boolean))),
      takeUntilDestroyed(),
    )
    .subscribe(() => storeStarterService.loadStoreData());
}
