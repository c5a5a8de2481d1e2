/*
 * Loads the code that reports on the gateway with a dynamic import and connects it to the start of
 * the app. One step waits for the first gateway status and then starts the status card. The other
 * loads the same code when a firmware check is asked for, and hands the check on.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { catchError, defer, EMPTY, exhaustMap, type Observable, switchMap, take } from 'rxjs';
import { filterDefined, Logger, LogLevel } from '@hb/base-ui/util';
import { FirmwareStep, GatewayStatusStep } from '@hb/core/startup';
import { StoreService } from '@hb/core/store';
import { loadCode } from '@hb/platform';

const loadFollowers = () => loadCode(() => import('./follow-gateway'));

/**
 * Follows the gateway with code that is loaded after the tabs, at the gateway's first report.
 * Later, when there is something to tell, the connection may be too bad to load it.
 */
@Injectable({ providedIn: 'root' })
export class LoadedGatewayStatusStep extends GatewayStatusStep {
  private readonly injector = inject(Injector);
  private readonly store = inject(StoreService);

  override initialize(): void {
    this.store
      .select(({ app }) => app.selectedGateway?.gatewayStatus)
      .pipe(
        filterDefined(),
        exhaustMap(() =>
          defer(loadFollowers).pipe(
            catchError((error: unknown) => {
              const text = 'Could not load the status card:';
              Logger.log(LogLevel.ERROR, 'LoadedGatewayStatusStep', text, error);
              // Ends this attempt without a value, so take(1) still waits and the next status
              // tries the load again. Statuses that come during a load are ignored.
              return EMPTY;
            }),
          ),
        ),
        take(1),
      )
      .subscribe(({ GatewayStatusModalService, FirmwareUpdateModalService }) => {
        this.injector.get(GatewayStatusModalService).initialize();
        // Getting the service is enough to create it; nothing is called on it here.
        this.injector.get(FirmwareUpdateModalService);
      });
  }
}

@Injectable({ providedIn: 'root' })
export class LoadedFirmwareStep extends FirmwareStep {
  private readonly injector = inject(Injector);

  override manualFirmwareUpdateCheck(): Observable<boolean> {
    return defer(loadFollowers).pipe(
      switchMap(({ FirmwareUpdateModalService }) =>
        this.injector.get(FirmwareUpdateModalService).manualFirmwareUpdateCheck(),
      ),
    );
  }
}
