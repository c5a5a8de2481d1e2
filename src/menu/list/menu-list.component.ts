/*
 * Turns menu groups into blocks of rows and decides what a tap on a row does. The entries of each
 * group pass the filter pipe first, and a group with none left gets no block. An entry with an
 * address opens its page on the given stack; one without goes to the parent through an output, as
 * nothing can be opened for it here.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import type { NavigationComponent } from '@hb/base-ui/navigation';
import { ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import { MenuRegistryService, ScreenOpener } from '@hb/core/registry';
import type { MenuEntry, MenuGroup } from '@hb/menu/data';
import { MenuEntryFilterPipe } from '../menu-entry-filter.pipe';

/** A menu: a block for each group, a row for each entry, which opens its page. */
@Component({
  selector: 'hb-menu-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ListViewComponent,
    ListViewContentItemComponent,
    MenuEntryFilterPipe,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @for (group of groups(); track $index) {
      @let entries = group.items | menuEntryFilter: true;
      @if (entries.length > 0) {
        <hbc-list-view isCard>
          @for (entry of entries; track entry.id) {
            <hbc-list-view-content-item
              [itemText]="entry.text | translate"
              [additionalText]="entry.additionalText?.join(' ')"
              [showSeparator]="!$last"
              (onClick)="open(entry)"
            >
              <hbb-svg-icon class="front-content" [id]="entry.iconId" [size]="32" />
              @if (entry.additionalIcon; as icon) {
                <hbb-svg-icon [id]="icon" [size]="24" />
              }
            </hbc-list-view-content-item>
          }
        </hbc-list-view>
      }
    }
  `,
  styles: `
    // The blocks stand among the other parts of the page.
    :host {
      display: contents;
    }

    hbb-svg-icon {
      color: var(--icon-color-normal);
    }
  `,
})
export class MenuListComponent {
  private readonly screenOpener = inject(ScreenOpener);

  /**
   * Must be bound by the parent. An empty list is fine and shows nothing.
   */
  readonly groups = input.required<readonly MenuGroup[]>();
  /** Where the pages open. */
  readonly stack = input<NavigationComponent>();
  /** An entry that opens something other than a page. */
  readonly entryWithoutPage = output<MenuEntry>();

  /**
   * The stack is read at the time of the tap, so it may be bound or changed after the menu has
   * been rendered. If the parent binds none, undefined is passed on to the opener.
   */
  protected open(entry: MenuEntry): void {
    const { compBindings, href } = entry;
    // Compares with undefined on purpose of the type: an empty address still counts as one and
    // goes to the opener.
    if (href === undefined) this.entryWithoutPage.emit(entry);
    else void this.screenOpener.openPage(this.stack(), MenuRegistryService, href, compBindings);
  }
}
