import type { TranslateService } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import type { BaseView, TopBarItem } from '@hb/base-ui/navigation';

/** The arrow at the left end of a screen's top bar. */
export function backItem(screen: BaseView, translateService: TranslateService): TopBarItem {
  return {
    label: translateService.instant('TOP_BAR.BACK'),
    componentType: SvgIconComponent,
    inputs: { id: 'chevron-backward', size: 80 },
    handler: () => screen.navigateBack(),
    isWayOut: true,
  };
}
