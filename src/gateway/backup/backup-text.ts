import type { TranslateService } from '@ngx-translate/core';

/** A text about a type of backup. Newer gateways may know types for which there is none yet. */
export function translateType(
  translateService: TranslateService,
  key: string,
  generalKey: string,
): string {
  const text: string = translateService.instant(key);
  return text === key ? translateService.instant(generalKey) : text;
}
