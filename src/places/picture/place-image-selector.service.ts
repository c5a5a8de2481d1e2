/*
 * Opens a modal that offers a photo or an illustration and hands the result to the caller's
 * callback. The modal appears at once with its title and close button, and its two options follow
 * when their icons are loaded. A photo comes from the image selector, an illustration from a page
 * pushed on the caller's stack. Either way the callback gets an object with just the one property
 * that was chosen.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { forkJoin } from 'rxjs';
import type { NavigationComponent } from '@hb/base-ui/navigation';
import { ModalService } from '@hb/base-ui/overlays';
import { DetailedOptionListModalComponent } from '@hb/controls';
import { IllustrationLoaderService } from '@hb/core/storage';
import type { PlaceLook } from '@hb/places/data';
import { ImageSelectorService } from '@hb/things';
import { PlaceIllustrationSelectComponent } from '../creation/place-illustration-select.component';

/** A photo that is not stored yet, or the path of an illustration. */
export type PlacePicture = Pick<PlaceLook, 'illustrationPath' | 'image'>;

const TEXTS = 'PLACE_CREATION.PLACE_BACKGROUND_SELECT_MODAL';

/** Lets users choose a photo or an illustration for a room. */
@Injectable({ providedIn: 'root' })
export class PlaceImageSelectorService {
  private readonly illustrationLoader = inject(IllustrationLoaderService);
  private readonly imageSelectorService = inject(ImageSelectorService);
  private readonly modalService = inject(ModalService);
  private readonly translateService = inject(TranslateService);

  /** Asks for a photo or an illustration. The page with the illustrations opens on `stack`. */
  selectPicture(stack: NavigationComponent, onImageChange: (picture: PlacePicture) => void): void {
    const text = (name: string): string => this.translateService.instant(`${TEXTS}.${name}`);
    const selectPhoto = () =>
      this.imageSelectorService.selectImage().subscribe((image) => {
        // 'none' stands for no photo. The callback is not called then, so the caller keeps the
        // picture it has.
        if (image !== 'none') onImageChange({ image });
      });
    const illustrationSelectedCallback = (illustrationPath: string) =>
      onImageChange({ illustrationPath });
    // The close handler refers to the modal it belongs to. That works because it runs on a click,
    // after the constant is set.
    const modal = this.modalService.create(DetailedOptionListModalComponent, {
      title: text('TITLE'),
      buttons: [{ caption: text('CLOSE'), handler: () => modal.destroy() }],
    });
    // Emits once, when both loads have completed, so the two options appear together. A null path
    // leaves its option without an icon.
    forkJoin({
      photo: this.illustrationLoader.loadIllustrationById('photo'),
      illustration: this.illustrationLoader.loadIllustrationById('illustration'),
    }).subscribe((paths) =>
      modal.update({
        detailedOptions: [
          {
            title: text('PHOTO_LABEL'),
            description: text('PHOTO_TEXT'),
            iconPath: paths.photo ?? undefined,
            callback: selectPhoto,
          },
          {
            title: text('ILLUSTRATION_LABEL'),
            description: text('ILLUSTRATION_TEXT'),
            iconPath: paths.illustration ?? undefined,
            // The page reports through the callback passed here, so the promise of the push is not
            // needed.
            callback: () =>
              void stack.pushComponent(
                PlaceIllustrationSelectComponent,
                { illustrationSelectedCallback },
                true,
              ),
          },
        ],
      }),
    );
  }
}
