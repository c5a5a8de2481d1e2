import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, type Observable, of, switchMap } from 'rxjs';
import { ModalService } from '@hb/base-ui/overlays';
import { filterDefined, Logger, LogLevel } from '@hb/base-ui/util';
import { AppActions } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { CameraService, NoPhotoError, type Photo } from '@hb/platform';
import { ImageSelectorComponent, type ImageSource } from './image-selector.component';

/** Lets users give something a picture of their own. */
@Injectable({ providedIn: 'root' })
export class ImageSelectorService {
  private readonly appActions = inject(AppActions);
  private readonly cameraService = inject(CameraService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly modalService = inject(ModalService);

  /** Emits the photo that was taken or chosen, "none" to delete the present one, or nothing. */
  selectImage(canDelete = false): Observable<Photo | 'none'> {
    return this.modalService
      .ask<ImageSource>(ImageSelectorComponent, (onSelect) => ({ canDelete, onSelect }))
      .pipe(
        switchMap((source) => (source === 'none' ? of(source) : this.takePhoto(source))),
        filterDefined(),
        catchError((error: unknown) => {
          Logger.log(LogLevel.ERROR, 'ImageSelectorService', 'error', error);
          if (!(error instanceof NoPhotoError)) {
            this.errorToastService.show('IMAGE_SELECTOR.UNREADABLE');
          }
          return EMPTY;
        }),
      );
  }

  private async takePhoto(source: 'camera' | 'album'): Promise<Photo | null> {
    // The camera comes in front of the app, which can end the connection. The home is loaded again
    // only after the photo.
    this.appActions.updateSkipReloadApp(true);
    try {
      return await (source === 'camera'
        ? this.cameraService.takeImage()
        : this.cameraService.loadImageFromPhotoAlbum());
    } finally {
      this.appActions.updateSkipReloadApp(false);
    }
  }
}
