import { computed, inject, type Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import { convertImageToStyleUrl, type ImageRecord, ImageService } from '@hb/core/storage';
import { RemoteNamespace } from '@hb/core/store';

/**
 * The picture that users gave a thing, with its content. It is loaded again only for another id, and
 * until then the former one stays. Null while there is none.
 */
export function injectImage(image: () => ImageRecord | undefined): Signal<ImageRecord | null> {
  const imageService = inject(ImageService);
  const wanted = computed(image, { equal: (a, b) => a?.id === b?.id });
  return toSignal(
    toObservable(wanted).pipe(
      switchMap((record = {}) => imageService.loadImage(record, RemoteNamespace.THINGS)),
    ),
    { initialValue: null },
  );
}

/** As `injectImage`, but as a value for the style `background-image`. */
export function injectPicture(image: () => ImageRecord | undefined): Signal<string | null> {
  const loaded = injectImage(image);
  return computed(() => convertImageToStyleUrl(loaded()));
}
