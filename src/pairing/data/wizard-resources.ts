import { inject, Injectable } from '@angular/core';
import { AssetPath } from '@hb/core/settings';
import { DocumentService } from '@hb/core/storage';

/** Finds the pictures and animations that the wizard's document names: the app's own, or the backend's. */
@Injectable({ providedIn: 'root' })
export class WizardResources {
  private readonly documentService = inject(DocumentService);

  /** Where the picture of a device is, or an empty text. */
  findPicture(path: string): Promise<string> {
    return this.documentService.findAvailableResourcesPath('IMAGES', AssetPath.WIZARD_IMAGES, path);
  }

  async loadAnimation(path: string): Promise<object | null> {
    const animation = await this.documentService.downloadResourceFromPath<object>(
      'ANIMATIONS',
      AssetPath.WIZARD_ANIMATIONS,
      path,
    );
    return animation?.data ?? null;
  }
}
