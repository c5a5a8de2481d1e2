import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IconToastComponent, ToastService, ToastStyle } from '@hb/base-ui/overlays';
import { PushNavigationService } from '../../navigation/push-navigation.service';
import { PushStep } from '../startup-steps';

/** Shows what the home reports, and leads to what it is about. */
export function showPushMessages(): void {
  const pushNavigationService = inject(PushNavigationService);
  const toastService = inject(ToastService);
  inject(PushStep)
    .receivePushMessage()
    .pipe(takeUntilDestroyed())
    .subscribe(({ additionalData, title, message }) => {
      if (additionalData != null) void pushNavigationService.setPushNavigation(additionalData);
      toastService.createToast(IconToastComponent, {
        toast: {
          icon: 'additional-information',
          title,
          text: message,
          styleClass: ToastStyle.BRIGHT,
        },
        lifeTime: 5000,
      });
    });
}
