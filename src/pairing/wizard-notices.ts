import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { concatMap } from 'rxjs';
import { AlertService } from '@hb/controls';
import { WizardNoticeService } from '@hb/pairing/data';

/**
 * Shows what the services have to say, one dialog after the other, for the life of the caller. Call it
 * where `inject()` works.
 */
export function followWizardNotices(onClosed: () => void): void {
  const alertService = inject(AlertService);
  inject(WizardNoticeService)
    .notice$.pipe(
      concatMap((notice) => alertService.ask(notice)),
      takeUntilDestroyed(),
    )
    .subscribe(onClosed);
}
