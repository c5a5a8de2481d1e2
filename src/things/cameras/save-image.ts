/*
 * Gives each caller a saver with its own `isBusy`, so one view's tap does not block another's. It
 * has to be called in an injection context. A save ends in a toast either way, and a failed
 * download does not reject the promise, which is why callers can ignore it.
 */
import { inject, type Signal, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { IconToastComponent, ToastService, ToastStyle } from '@hb/base-ui/overlays';
import { ErrorToastService } from '@hb/core/toasts';
import { CameraImageService, type Thing } from '@hb/things/data';

const ANIMATION_TIME = 500;

export interface ImageSaver {
  /** True for a moment after a tap. Meanwhile further taps do nothing. */
  readonly isBusy: Signal<boolean>;
  save(base64: string, thing: Pick<Thing, 'uid' | 'label'>): Promise<void>;
}

/** Saves pictures of cameras on the user's device, and tells whether that has worked. */
export function injectImageSaver(): ImageSaver {
  const cameraImageService = inject(CameraImageService);
  const errorToastService = inject(ErrorToastService);
  const toastService = inject(ToastService);
  const translateService = inject(TranslateService);
  const isBusy = signal(false);

  return {
    isBusy: isBusy.asReadonly(),
    async save(base64, thing) {
      if (isBusy()) return;
      isBusy.set(true);
      // Runs independently of the download: `isBusy` turns false after 500 ms even if saving takes
      // longer, so it does not signal completion.
      setTimeout(() => isBusy.set(false), ANIMATION_TIME);
      try {
        await cameraImageService.downloadImageToGallery(base64, thing);
        const title = translateService.instant('THING_ITEM_CONTROL.SAVED_LOCALLY');
        const toast = { icon: 'gallery', title, styleClass: ToastStyle.BRIGHT };
        toastService.createToast(IconToastComponent, { toast, lifeTime: 5000 });
      } catch {
        errorToastService.show('THING_ITEM_CONTROL.NOT_SAVED');
      }
    },
  };
}
