/*
 * Shows the menu groups with two entries fitted to the present state. A computed list copies the
 * static groups and passes each entry through one method, which adds the user's name to the
 * profile entry and decides whether the settings entry shows. User and tap counter are both
 * signals, so a change of either builds the list anew.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { ColumnComponent, DashboardBaseComponent } from '@hb/core/navigation';
import { StoreService } from '@hb/core/store';
import { type MenuEntry, MenuEntryId, menuGroups } from '@hb/menu/data';
import { MenuListComponent } from '../list/menu-list.component';

/** So many taps on the free space below the menu bring up the hidden settings, or hide them again. */
const SECRET_TAPS = 3;

/** The first page of the Menu tab. */
@Component({
  selector: 'hb-menu-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ColumnComponent, MenuListComponent],
  template: `
    <hb-column (click)="$event.target === $event.currentTarget && onSecretClick()">
      <hb-menu-list [groups]="menuGroups()" [stack]="navigationController" />
      <!-- Free space on small phones, too. -->
      <br />
    </hb-column>
  `,
})
export class MenuOverviewComponent extends DashboardBaseComponent {
  private readonly user = inject(StoreService).signal(({ app }) => app.user?.information);
  private readonly secretTaps = signal(0);
  /**
   * Counts full rounds of taps and takes the odd ones as on: 0 to 2 taps give 0, 3 to 5 give 1, 6
   * to 8 give 0 again.
   */
  private readonly hasSettings = computed(() => Math.floor(this.secretTaps() / SECRET_TAPS) % 2);

  override readonly title = translate('TABBAR_ITEMS.MENU');

  protected readonly menuGroups = computed(() =>
    menuGroups.map((group) => ({ ...group, items: group.items.map((entry) => this.fill(entry)) })),
  );

  /**
   * The template calls this only if the click hit the column itself, so taps on a menu entry do
   * not count.
   */
  protected onSecretClick(): void {
    this.secretTaps.update((taps) => taps + 1);
  }

  private fill(entry: MenuEntry): MenuEntry {
    const { firstname, lastname } = this.user() ?? {};
    switch (entry.id) {
      case MenuEntryId.PROFILE_DATA:
        // A missing name becomes an empty text and is filtered out, so without a user the list is
        // empty and holds no blanks.
        return { ...entry, additionalText: [firstname ?? '', lastname ?? ''].filter(Boolean) };
      case MenuEntryId.SETTINGS:
        return { ...entry, show: this.hasSettings() === 1 };
      default:
        return entry;
    }
  }
}
