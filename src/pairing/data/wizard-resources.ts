import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { AssetPath } from '@hb/core/settings';
import { DocumentService } from '@hb/core/storage';

/** Finds the pictures and animations that the wizard's document names: the app's own, or the backend's. */
@Injectable({ providedIn: 'root' })
export class WizardResources {
  private readonly documentService = inject(DocumentService);

  /** Emits where the picture of a device is, or an empty text. */
  findPicture(path: string): Observable<string> {
    return this.documentService.findAvailableResourcesPath('IMAGES', AssetPath.WIZARD_IMAGES, path);
  }

  loadAnimation(path: string): Observable<object | null> {
    return this.documentService
      .downloadResourceFromPath<object>('ANIMATIONS', AssetPath.WIZARD_ANIMATIONS, path)
      .pipe(map((animation) => animation?.data ?? null));
  }
}
