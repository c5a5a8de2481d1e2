import { inject, Pipe, type PipeTransform } from '@angular/core';
import { MenuRegistryService } from '@hb/core/registry';
import { UserPermissionService } from '@hb/core/store';
import type { MenuEntry } from '@hb/menu/data';

/** The entries of a menu that the user may see, and whose pages are there. */
// Impure, for the answer depends on the login, too.
@Pipe({ name: 'menuEntryFilter', pure: false })
export class MenuEntryFilterPipe implements PipeTransform {
  private readonly registry = inject(MenuRegistryService);
  private readonly userPermissionService = inject(UserPermissionService);

  transform(entries: readonly MenuEntry[], show: boolean): MenuEntry[] {
    return entries.filter(
      (entry) =>
        entry.show === show &&
        (!entry.permission || this.userPermissionService.hasPermission(entry.permission)) &&
        (entry.href === undefined || this.registry.has(entry.href)),
    );
  }
}
