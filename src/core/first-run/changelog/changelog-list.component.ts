import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TranslateIfKeyPipe } from '@hb/base-ui/util';
import { ListViewAccordionGroupComponent, ListViewComponent } from '@hb/controls';
import type { ChangelogEntry } from './changelog-entry';
import { detailsForPlatform } from './details-for-platform';

const DEFAULT = 'DEFAULT';
const iconForChangelogType: Readonly<Record<string, string>> = {
  [DEFAULT]: 'update-version',
  APP: 'update-app',
  BACKEND: 'update-backend',
  GATEWAY: 'update-gateway',
};

/** One release as a row that opens when there is more to tell. */
@Component({
  selector: 'hb-changelog-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListViewAccordionGroupComponent, ListViewComponent, TranslateIfKeyPipe, TranslatePipe],
  template: `
    <hbc-list-view>
      <hbc-list-view-accordion-group
        customStyle="light-background icon-subline-header no-border"
        [iconId]="icon()"
        [additionalText]="
          changelog().version
            ? ('CHANGELOG.UPDATE' | translate: { version: changelog().version })
            : null
        "
        [caption]="changelog().title | translateIfKey"
        [showSeparator]="false"
        [expanded]="false"
        [expandable]="details().length > 0"
      >
        @for (detail of details(); track $index) {
          <h4 [innerHTML]="detail.title | translateIfKey"></h4>
          @if (detail.description; as description) {
            <p [innerHTML]="description | translateIfKey"></p>
          }
        }
      </hbc-list-view-accordion-group>
    </hbc-list-view>
  `,
  styles: `
    :host {
      display: block;
    }

    h4,
    p {
      min-height: 24px;
      padding: 0 24px;
    }

    p {
      margin-bottom: 12px;
      color: var(--font-color-secondary);
    }
  `,
})
export class ChangelogListComponent {
  readonly changelog = input.required<ChangelogEntry>();

  protected readonly details = computed(() => detailsForPlatform(this.changelog().details));
  protected readonly icon = computed(() => iconForChangelogType[this.changelog().type ?? DEFAULT]);
}
