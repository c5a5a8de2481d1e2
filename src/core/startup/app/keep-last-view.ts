import { DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { delay, filter, fromEvent, merge } from 'rxjs';
import { NavigationService } from '@hb/base-ui/navigation';
import { TabbarRegistrationService } from '../../navigation/tabbar-registration.service';
import { TabPage } from '../../store/app-constants';
import { GatewayStatusService } from '../gateway-status.service';

/** By then the list has come from the gateway. */
const DELAY_AFTER_CONNECTION = 3000;

/** Lets the next start show the first screen at once, as it is after this one and when the user leaves. */
export function keepLastView(): void {
  const document = inject(DOCUMENT);
  const gatewayStatusService = inject(GatewayStatusService);
  const navigationService = inject(NavigationService);
  const { selectedTab } = inject(TabbarRegistrationService);

  merge(
    gatewayStatusService.onAllStatusValid(true).pipe(delay(DELAY_AFTER_CONNECTION)),
    fromEvent(document, 'visibilitychange').pipe(filter(() => document.hidden)),
  )
    .pipe(takeUntilDestroyed())
    .subscribe(() => {
      const isFirstScreen = selectedTab() === TabPage.Thing && navigationService.stepsBack() === 0;
      const screen = document.querySelector('hbb-tabbar');
      if (!screen || !isFirstScreen || !gatewayStatusService.allStatusValid()) return;
      window.lastView?.keep(screen);
    });
}
