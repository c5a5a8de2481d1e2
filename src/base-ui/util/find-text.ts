import { getValue, type TranslateService } from '@ngx-translate/core';

/** The text of a key, or undefined. All other ways to ask for a missing text log an error. */
export function findText(
  translateService: TranslateService,
  key: string,
  parameters?: Readonly<Record<string, unknown>>,
): string | undefined {
  const languages = [translateService.getCurrentLang(), ...translateService.getFallbackLangs()];
  // The name of a whole group of texts is no key either.
  const hasText = languages.some(
    (language) =>
      language && typeof getValue(translateService.getTranslations(language), key) === 'string',
  );
  return hasText ? translateService.instant(key, parameters) : undefined;
}
