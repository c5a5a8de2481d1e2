import { DOCUMENT, inject, Injectable } from '@angular/core';

/** The page's window, in a place where specs can replace it. */
@Injectable({ providedIn: 'root' })
export class WindowService {
  readonly nativeWindow = inject(DOCUMENT).defaultView!;
}
