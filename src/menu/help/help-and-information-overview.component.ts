/*
 * Shows the help menu and, below it, the app's version on a button. Version and build number
 * arrive asynchronously in signals of their own, and each tap raises a count. The button's text is
 * computed from all three, so it follows whichever changes. A menu entry without a page leads to
 * the support address of the environment.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { ColumnComponent, StatusNavigationComponent, WebPageService } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';
import { helpAndInformationMenuGroups } from '@hb/menu/data';
import { DeviceInformation } from '@hb/platform';
import { MenuListComponent } from '../list/menu-list.component';

/** So many taps on the version show which build it is. */
const BUILD_TAPS = 3;

/** Ways to help, and what there is to know about the app. */
@Component({
  selector: 'hb-help-and-information-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ColumnComponent, MenuListComponent],
  template: `
    <hb-column>
      <hb-menu-list
        [groups]="groups"
        [stack]="navigationController"
        (entryWithoutPage)="openFAQ()"
      />
      <button type="button" class="hb-help__version" (click)="onShowVersionCodeClicked()">
        {{ versionDisplayText() }}
      </button>
    </hb-column>
  `,
  styles: `
    .hb-help__version {
      min-height: 44px;
      padding: 0 16px;
      color: var(--font-color-secondary);
      font-size: 14px;
      text-align: start;
      white-space: pre-wrap;
      cursor: default;
    }
  `,
})
export class HelpAndInformationOverviewComponent extends StatusNavigationComponent {
  private readonly deviceInformation = inject(DeviceInformation);
  private readonly environment = inject(ENVIRONMENT);
  private readonly webPageService = inject(WebPageService);

  override readonly title = translate('HELP_AND_INFORMATION.NAV_TITLE');
  protected readonly groups = helpAndInformationMenuGroups;

  /**
   * Empty until the version has been read. Until then the button has no text, but it already
   * counts taps.
   */
  private readonly versionNumber = signal('');
  private readonly versionCode = signal('');
  private readonly count = signal(0);
  protected readonly versionDisplayText = computed(() => {
    const version = this.versionNumber();
    if (!version) return '';
    const line = `${this.text('PROFILE_DATA.VERSION')}: ${version}`;
    // The first and second tap change nothing to be seen. From the third on the build shows, and
    // it stays for as long as the page exists, as the count never falls.
    if (this.count() < BUILD_TAPS) return line;
    const build = `${this.text('PROFILE_DATA.BUILD')}: ${this.versionCode()}`;
    // The id of the environment is optional. If it is missing, the filter below drops its line.
    const lines = [line, build, this.environment.id?.toUpperCase()];
    // The line break and the indent before each dash are visible because the button's style sets
    // pre-wrap.
    return lines.filter(Boolean).join('\n       - ');
  });

  constructor() {
    super();
    // Both calls start at once and the page does not wait for them, so either value may come
    // first.
    void this.deviceInformation.getAppVersion().then((version) => this.versionNumber.set(version));
    void this.deviceInformation
      .getAppBuildNumber()
      .then((build) => this.versionCode.set(`${build}`));
  }

  protected openFAQ(): void {
    this.webPageService.open(this.environment.supportUrl);
  }

  protected onShowVersionCodeClicked(): void {
    this.count.update((count) => count + 1);
  }
}
