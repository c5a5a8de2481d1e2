import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { findText } from './find-text';

const KEY = /^[A-Z][A-Z\d_-]*(\.[A-Z\d_-]+)+$/;

/**
 * Translates a text from a document or message if it is a key of the translation table. Any other
 * text stays as it is, also one that is the name of a whole group of keys.
 */
export function translateIfKey(
  translateService: TranslateService,
  text: string | null | undefined,
  parameters?: Readonly<Record<string, unknown>>,
): string {
  if (typeof text !== 'string') return '';
  const translation = findText(translateService, text, parameters);
  // A key without a text is a fault, and told as such.
  return translation ?? (KEY.test(text) ? translateService.instant(text, parameters) : text);
}

// Impure, for the translation table may change.
@Pipe({ name: 'translateIfKey', pure: false })
export class TranslateIfKeyPipe implements PipeTransform {
  private readonly translateService = inject(TranslateService);

  transform(text: string | null | undefined): string {
    return translateIfKey(this.translateService, text);
  }
}
