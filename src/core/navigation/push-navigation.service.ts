import { inject, Injectable } from '@angular/core';
import { type Observable, Subject } from 'rxjs';
import { TabPage } from '../store/app-constants';
import { TabChangeService } from './tab-change.service';
import { TabbarRegistrationService } from './tabbar-registration.service';

const TARGET_DELAY = 500;

/** Where a push message leads. */
export interface PushNavigationTarget {
  readonly tabPageName: TabPage;
  /** The uid of a thing, where the tab is that of things. */
  readonly subPage?: string;
  /** "IMAGE_GALLERY" opens the pictures of the thing. */
  readonly specificTarget?: string;
}

/** Leads to what a push message is about. */
@Injectable({ providedIn: 'root' })
export class PushNavigationService {
  private readonly tabChangeService = inject(TabChangeService);
  private readonly tabbarRegistrationService = inject(TabbarRegistrationService);
  private readonly target$ = new Subject<PushNavigationTarget>();

  /** Takes the additional data of a message, which may be about anything. */
  async setPushNavigation(data: unknown): Promise<void> {
    const { tabPageName, subPage, specificTarget } = data as Partial<PushNavigationTarget>;
    if (!tabPageName || !Object.values(TabPage).includes(tabPageName)) return;
    this.tabChangeService.navigateToTab(tabPageName, true);
    if (!(await this.tabbarRegistrationService.whenTabShown(tabPageName, TARGET_DELAY))) return;
    this.target$.next({
      tabPageName,
      ...(subPage != null && { subPage }),
      ...(specificTarget != null && { specificTarget }),
    });
  }

  /** The root screen of the tab acts on the target. Who subscribes later misses it. */
  getPushNavigation(): Observable<PushNavigationTarget> {
    return this.target$;
  }
}
