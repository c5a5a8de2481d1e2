/*
 * Checks which menu entries pass the filter, depending on how the user has logged in and which
 * components are registered. It runs over the entries of the real menu groups, so changes to those
 * can affect the results.
 */
import { TestBed } from '@angular/core/testing';
import { BaseView } from '@hb/base-ui/navigation';
import { MenuRegistryService } from '@hb/core/registry';
import {
  AuthenticationSchemeType,
  Permission,
  StoreService,
  UserPermissionService,
} from '@hb/core/store';
import { MenuEntryId, menuGroups } from '@hb/menu/data';
import { MenuEntryFilterPipe } from './menu-entry-filter.pipe';

it.each([
  ['BEARER_TOKEN', true, false],
  ['FOREIGN_ACCESS_CODE', true, true],
  ['OTHER', false, false],
])('with the login %s, backups show: %s, things can be frozen: %s', (scheme, backups, freeze) => {
  const schemeType = scheme as AuthenticationSchemeType;
  const user = { uuid: 'u1', authentication: { schemeType } };
  TestBed.inject(StoreService).dispatch({ type: 'GET_USER_INFO_FINISHED', payload: user });
  const registry = TestBed.inject(MenuRegistryService);
  // Made by hand and not by a template, so it needs an injection context for its dependencies.
  const filter = TestBed.runInInjectionContext(() => new MenuEntryFilterPipe());
  const entries = menuGroups.flatMap(({ items }) => items);

  // Nothing is registered yet, so no entry passes, whatever the login.
  expect(filter.transform(entries, true)).toEqual([]);
  for (const name of ['BackupOverviewComponent', 'SettingsComponent']) {
    registry.registerComponent(name, BaseView as never);
  }
  const shown = filter.transform(entries, true).map(({ id }) => id);
  expect(shown.includes(MenuEntryId.BACKUP)).toBe(backups);
  // With false, just the settings entry comes back, although the backup page is registered too.
  expect(filter.transform(entries, false).map(({ id }) => id)).toEqual([MenuEntryId.SETTINGS]);
  const permissions = TestBed.inject(UserPermissionService);
  expect(permissions.hasPermission(Permission.CHANGE_THING_DELETABLE)).toBe(freeze);
});
