import type { TranslateService } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import type { TopBarItem } from '@hb/base-ui/navigation';

/** The question mark at the right end of a screen's top bar. */
export function helpItem(translateService: TranslateService, handler: () => void): TopBarItem {
  return {
    label: translateService.instant('TOP_BAR.HELP'),
    componentType: SvgIconComponent,
    inputs: { id: 'question-mark', size: 80 },
    handler,
  };
}
