import { computed, inject, type Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, switchMap } from 'rxjs';
import { convertImageToStyleUrl, type ImageRecord, ImageService } from '@hb/core/storage';
import { RemoteNamespace } from '@hb/core/store';

/**
 * The picture that users gave a thing, for `background-image`. It is loaded again only for another
 * id, and until then the former one stays. Null while there is none.
 */
export function injectPicture(image: () => ImageRecord | undefined): Signal<string | null> {
  const imageService = inject(ImageService);
  const wanted = computed(image, { equal: (a, b) => a?.id === b?.id });
  return toSignal(
    toObservable(wanted).pipe(
      switchMap((record = {}) => imageService.loadImage(record, RemoteNamespace.THINGS)),
      map(convertImageToStyleUrl),
    ),
    { initialValue: null },
  );
}
