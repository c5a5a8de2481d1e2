import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { OrientationService } from '@hb/base-ui/components';
import { NavigationService } from '@hb/base-ui/navigation';
import { isAndroid, nativeLib } from '@hb/platform';
import { ChangelogService } from '../../first-run/changelog/changelog.service';
import { WalkthroughIntroductionModalService } from '../../first-run/walkthrough/walkthrough-introduction-modal.service';
import { DocumentService } from '../../storage/document.service';
import { AppActions } from '../../store/app.actions';
import { ColorModeService } from '../color-mode.service';
import { EventListenerService } from '../event-listener.service';

/** Takes its place on the phone, and does what follows from going to the background and back. */
export function followPhoneEvents(): void {
  const appActions = inject(AppActions);
  const changelogService = inject(ChangelogService);
  const colorModeService = inject(ColorModeService);
  const documentService = inject(DocumentService);
  const events = inject(EventListenerService);
  const navigationService = inject(NavigationService);
  const walkthrough = inject(WalkthroughIntroductionModalService);

  if (isAndroid()) inject(OrientationService).lockDefaultOrientation();
  nativeLib.showStatusBar();
  nativeLib.hideSplashScreen();

  events
    .onBackButton()
    .pipe(takeUntilDestroyed())
    .subscribe(() => navigationService.goBack(false));
  events
    .onPause()
    .pipe(takeUntilDestroyed())
    .subscribe(() => appActions.setSocketConnectionShutDown());
  events
    .onResume()
    .pipe(takeUntilDestroyed())
    .subscribe(async () => {
      appActions.reopenSocketConnection();
      void documentService.updateTranslation();
      colorModeService.setColorMode();
      if (await walkthrough.checkWalkthroughIntroductionRead()) {
        void changelogService.openChangelogModalIfNewChanges();
      }
    });
}
