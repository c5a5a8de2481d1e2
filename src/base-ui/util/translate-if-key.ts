import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/**
 * For texts of documents and messages, which may be keys of the translation table. All others stand
 * for themselves, also one that is the name of a whole group of texts.
 */
export function translateIfKey(
  translateService: TranslateService,
  text: string | null | undefined,
  parameters?: Readonly<Record<string, unknown>>,
): string {
  if (typeof text !== 'string') return '';
  const translation: unknown = translateService.instant(text, parameters);
  return typeof translation === 'string' ? translation : text;
}

// Impure, for the table may change.
@Pipe({ name: 'translateIfKey', pure: false })
export class TranslateIfKeyPipe implements PipeTransform {
  private readonly translateService = inject(TranslateService);

  transform(text: string | null | undefined): string {
    return translateIfKey(this.translateService, text);
  }
}
