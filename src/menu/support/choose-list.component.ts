/*
 * Shows a list of rows and passes the position of the tapped one to a callback. The opener hands
 * over the rows, the title and the callback when it pushes the page. A tap marks the row, calls
 * back at once and closes the page after a short wait, so the choice is in place before the page
 * goes.
 */
import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
import { LazyContentDirective, LazyListDirective, SvgIconComponent } from '@hb/base-ui/components';
import { ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import { StatusNavigationComponent } from '@hb/core/navigation';
import type { ChoosableItem } from './choosable-item';

/** For so long the chosen row shows, before the page closes. */
const FAREWELL_TIME = 500;

/** A page on which users pick one of a list. */
@Component({
  selector: 'hb-choose-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    LazyContentDirective,
    LazyListDirective,
    ListViewComponent,
    ListViewContentItemComponent,
    SvgIconComponent,
  ],
  template: `
    <hbc-list-view hbbLazyList>
      @for (item of choosableList(); track $index) {
        <div class="choose-list__item">
          <hbc-list-view-content-item
            *hbbLazyContent
            [itemText]="item.label"
            [additionalText]="item.subLabel"
            [selected]="$index === selectedIndex()"
            [showSeparator]="!$last"
            (onClick)="choose($index)"
          >
            @if (item.iconId; as id) {
              <hbb-svg-icon class="front-content" [id]="id" [size]="32" />
            }
          </hbc-list-view-content-item>
        </div>
      }
    </hbc-list-view>
  `,
  styles: `
    hbc-list-view {
      display: block;
      max-width: 632px;
      margin: 0 auto;
      padding: 16px;
    }

    .choose-list__item {
      min-height: 60px;
    }

    hbb-svg-icon {
      color: var(--icon-color-normal);
    }
  `,
})
export class ChooseListComponent extends StatusNavigationComponent {
  readonly navigationTitle = input('');
  /** It stays as it is while the page is open, for the answer is a position in it. */
  readonly choosableList = input<readonly ChoosableItem[]>([]);
  /**
   * A plain field, not an output, so that the opener can hand it over together with the inputs.
   * Until it is set, a tap only marks the row and closes the page.
   */
  itemClick: (index: number) => void = () => undefined;

  override readonly title = this.navigationTitle;
  /**
   * Without a selected row this is -1, which matches no position; with several, the first one
   * counts. Being linked, it can be overwritten by a tap and still starts from the list.
   */
  protected readonly selectedIndex = linkedSignal(() =>
    this.choosableList().findIndex(({ selected }) => selected),
  );
  private isChosen = false;

  protected choose(index: number): void {
    // The page stays open for a while after the first tap. A second one in that time would call
    // back again and start another closing.
    if (this.isChosen) return;
    this.isChosen = true;
    this.selectedIndex.set(index);
    this.itemClick(index);
    setTimeout(() => this.closePage(), FAREWELL_TIME);
  }
}
