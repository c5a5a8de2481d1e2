/*
 * Puts the registered root screen of a tab on the tab's navigation stack, or a placeholder while
 * that screen cannot be had. Subclasses supply only names and keys, and `ngOnInit` starts the one
 * path that all of them share. After a failed start, each return of the network runs that path
 * again until the dashboard appears or the tab is destroyed.
 */
import { DestroyRef, Directive, inject, linkedSignal, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { first, fromEvent } from 'rxjs';
import { TabPageBase, type TabPageDescriptor } from '@hb/base-ui/navigation';
import { DashboardRegistryService } from '../../registry/registries';
import type { TabPage } from '../../store/app-constants';
import { EmptyDashboardComponent } from './empty-dashboard.component';

/** The base of the four tabs. Each begins with the dashboard that its domain has registered. */
@Directive()
export abstract class DashboardTabPageBase extends TabPageBase implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly registry = inject(DashboardRegistryService);
  private readonly translateService = inject(TranslateService);

  abstract readonly tabPageName: TabPage;
  protected abstract readonly titleKey: string;
  protected abstract readonly icon: string;
  /** The registered name of the root screen. */
  protected abstract readonly dashboard: string;

  /**
   * Computed on first read, by when the subclass has set `titleKey` and `icon`. A new title keeps
   * the `disabled` flag that was set before.
   */
  readonly tabPage = linkedSignal<string, TabPageDescriptor>({
    source: () => this.translateService.instant(this.titleKey),
    computation: (title, previous) => ({
      title,
      icon: this.icon,
      disabled: previous?.value.disabled ?? false,
    }),
  });

  ngOnInit(): void {
    void this.pushDashboard();
  }

  private async pushDashboard(): Promise<void> {
    const { dashboard, registry, titleKey } = this;
    const stack = this.navigationRef();
    // Asking `has` first spares an unknown name the FATAL entry that `loadComponent` would log.
    const screen = registry.has(dashboard) && (await registry.loadComponent(dashboard));
    if (screen) {
      await stack.pushComponent(screen);
      return;
    }
    const standIn = await stack.pushComponent(EmptyDashboardComponent, { titleKey });
    fromEvent(window, 'online')
      .pipe(first(), takeUntilDestroyed(this.destroyRef))
      .subscribe(async () => {
        await this.pushDashboard();
        // Removed only after the retry has pushed its page, be it the dashboard or a fresh
        // placeholder with its own wait for the network.
        stack.deleteComponent(standIn);
      });
  }
}
