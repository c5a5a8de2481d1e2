import { inject, Injectable } from '@angular/core';
import type { User } from './app-state';
import {
  AuthenticationSchemeType,
  type Permission,
  UserRole,
  userRolePermissions,
} from './permissions';
import { StoreService } from './store.service';

/** What the user may do, depending on the way of the login. */
@Injectable({ providedIn: 'root' })
export class UserPermissionService {
  readonly currentUserRole = inject(StoreService).signal(({ app }) =>
    this.determineCurrentUserRole(app.user),
  );
  readonly userRolePermissions = userRolePermissions;

  determineCurrentUserRole(user: User | null): UserRole | null {
    switch (user?.authentication?.schemeType) {
      case AuthenticationSchemeType.BEARER_TOKEN:
        return UserRole.TENANT;
      case AuthenticationSchemeType.FOREIGN_ACCESS_CODE:
        return UserRole.SUPPORT;
      default:
        return null;
    }
  }

  /** Reads a signal, so a template that asks follows the login. */
  hasPermission(permission: Permission): boolean {
    const role = this.currentUserRole();
    return role !== null && this.userRolePermissions[role][permission];
  }
}
