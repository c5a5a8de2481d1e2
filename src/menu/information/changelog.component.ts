/*
 * Lists the releases of the newest changelog document and lets users narrow them by type. The
 * document is requested once, when the component is created, and ends up in one signal; the
 * buttons toggle types in another. The visible list is computed from both, so neither loading nor
 * a tap has to update it by hand. When that list is empty, the load state tells whether the
 * document is still on its way or there is nothing to show.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { from, map } from 'rxjs';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ArrayUtils } from '@hb/base-ui/util';
import { ChangelogListComponent, ChangelogType, readReleases } from '@hb/core/first-run';
import {
  ColumnComponent,
  LoadStateComponent,
  StatusNavigationComponent,
} from '@hb/core/navigation';
import { DocumentService, DocumentType } from '@hb/core/storage';
import { filterChangelogBySelectedType } from './filter-by-type';

/** All releases of app, cloud and gateway. */
@Component({
  selector: 'hb-changelog',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ChangelogListComponent,
    ColumnComponent,
    LoadStateComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <hb-column>
      <div class="hb-changelog__filter">
        <p>{{ 'CHANGELOG.FILTER.TITLE' | translate }}</p>
        @for (filter of filters; track filter.type) {
          <button
            type="button"
            class="hb-changelog__type hb-changelog__type--{{ filter.type }}"
            [attr.aria-pressed]="typeFilters().includes(filter.type)"
            (click)="iconClicked(filter.type)"
          >
            <hbb-svg-icon [id]="filter.icon" [size]="36" />
            {{ filter.label | translate }}
          </button>
        }
      </div>
      @for (release of filteredChangelogs(); track $index) {
        <hb-changelog-list class="hb-changelog__release" [changelog]="release" />
      } @empty {
        <hb-load-state textKey="CHANGELOG.NO_CHANGELOGS" [isLoading]="!changelogs()" />
      }
    </hb-column>
  `,
  styleUrl: './changelog.component.scss',
})
export class ChangelogComponent extends StatusNavigationComponent {
  override readonly title = translate('CHANGELOG.NAV_TITLE');

  /**
   * The type is both the value a button toggles and the end of its class name, by which styles can
   * tell the buttons apart.
   */
  protected readonly filters = [
    { type: ChangelogType.APP, icon: 'update-app', label: 'CHANGELOG.FILTER.FILTERS.APP' },
    {
      type: ChangelogType.BACKEND,
      icon: 'update-backend',
      label: 'CHANGELOG.FILTER.FILTERS.CLOUD',
    },
    {
      type: ChangelogType.GATEWAY,
      icon: 'update-gateway',
      label: 'CHANGELOG.FILTER.FILTERS.GATEWAY',
    },
  ];
  /**
   * Starts with every type selected, so that nothing is filtered out at first.
   */
  protected readonly typeFilters = signal<readonly string[]>(Object.values(ChangelogType));

  /**
   * Undefined until the document has loaded, which the template takes as loading. If no releases
   * can be read, an empty list takes their place, so that the loading state ends.
   */
  protected readonly changelogs = toSignal(
    from(inject(DocumentService).loadNewestVersionOfDocumentByType(DocumentType.CHANGELOG)).pipe(
      map((document) => readReleases(document?.data, 'changelog') ?? []),
    ),
  );
  protected readonly filteredChangelogs = computed(() =>
    filterChangelogBySelectedType(this.changelogs() ?? [], this.typeFilters()),
  );

  protected iconClicked(type: string): void {
    // Tapping the app filter at the start deselects it, which leaves the releases of cloud and
    // gateway. Another tap brings those of the app back.
    this.typeFilters.update((selected) => ArrayUtils.toggle(selected, type));
  }
}
