import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import texts from '../assets/i18n/de_DE.json';

/** For specs about what users read: texts in place of their keys. */
export function useGermanTexts(): void {
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation('de_DE', texts);
  translateService.use('de_DE');
}
