import { ChangeDetectionStrategy, Component } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { UserDataPolicyContentComponent } from '@hb/core/first-run';
import { ColumnComponent, StatusNavigationComponent } from '@hb/core/navigation';

/** The privacy statement, for those who have accepted it. */
@Component({
  selector: 'hb-privacy',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ColumnComponent, UserDataPolicyContentComponent],
  template: `<hb-column><hb-user-data-policy-content /></hb-column>`,
  styles: `
    :host(:focus-visible) {
      outline-offset: -4px;
    }
  `,
  // There is nothing else to focus, and in Safari, keys only scroll what has the focus.
  host: { tabindex: '0', role: 'region', '[attr.aria-label]': 'title()' },
})
export class PrivacyComponent extends StatusNavigationComponent {
  override readonly title = translate('PRIVACY.NAV_TITLE');
}
