import { inject, Pipe, type PipeTransform } from '@angular/core';
import { UserPermissionService } from '@hb/core/store';
import type { MenuEntry } from './data/main-menu';

/** The entries of a menu that the user may see. */
// Impure, for the answer depends on the login, too.
@Pipe({ name: 'menuEntryFilter', pure: false })
export class MenuEntryFilterPipe implements PipeTransform {
  private readonly userPermissionService = inject(UserPermissionService);

  transform(entries: readonly MenuEntry[], show: boolean): MenuEntry[] {
    return entries.filter(
      (entry) =>
        entry.show === show &&
        (!entry.permission || this.userPermissionService.hasPermission(entry.permission)),
    );
  }
}
