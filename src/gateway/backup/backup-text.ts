import type { TranslateService } from '@ngx-translate/core';
import { findText } from '@hb/base-ui/util';

/** A text about a type of backup. Newer gateways may know types for which there is none yet. */
export function translateType(
  translateService: TranslateService,
  key: string,
  generalKey: string,
): string {
  return findText(translateService, key) ?? translateService.instant(generalKey);
}
