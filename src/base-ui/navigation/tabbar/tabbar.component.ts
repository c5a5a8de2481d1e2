import {
  ChangeDetectionStrategy,
  Component,
  ComponentRef,
  inject,
  signal,
  Type,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { AnimationService, TransitionDirection } from '../animation.service';
import { GenericComponentService, hostElement } from '../generic-component.service';
import { TabPageBase } from './tab-page-base';
import { TabbarService } from './tabbar.service';

const NO_TAB = -1;

/** Switches between the tab pages. Each one initialises when it is selected for the first time. */
@Component({
  selector: 'hbb-tabbar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './tabbar.component.html',
  styleUrl: './tabbar.component.scss',
})
export class TabbarComponent {
  private readonly animationService = inject(AnimationService);
  private readonly genericComponentService = inject(GenericComponentService);
  private readonly tabbarService = inject(TabbarService);
  private readonly container = viewChild.required('container', { read: ViewContainerRef });

  private readonly pages = signal<readonly ComponentRef<TabPageBase>[]>([]);
  private readonly selected = signal(NO_TAB);
  readonly tabPages = this.pages.asReadonly();
  /** -1 while no tab is selected. */
  readonly selectedIndex = this.selected.asReadonly();

  /** Creates the pages. They stay until they are cleared, also when more are registered. */
  registerComponents(types: readonly Type<TabPageBase>[]): void {
    if (this.pages().length === 0) this.pages.set(types.map((type) => this.createPage(type)));
  }

  clearComponents(): void {
    this.pages().forEach((page) => page.destroy());
    this.pages.set([]);
    this.selected.set(NO_TAB);
  }

  /** Selects a tab. The selected one is brought back to its start, if its page allows that. */
  setActiveTabPage(position: number | null, animated = false): void {
    const page = this.pages()[position ?? NO_TAB]?.instance;
    if (position == null || !page) return;
    if (position !== this.selected()) {
      if (!page.tabPage().disabled) void this.switchTo(position, animated);
    } else if (page.allowTabReset()) {
      this.resetTabPage(position);
    } else {
      page.tabResetSubstitute();
    }
  }

  /** Replaces a page, with all its screens, by a fresh one. */
  resetTabPage(position: number): TabPageBase | undefined {
    const old = this.pages()[position];
    if (!old) return undefined;
    const fresh = this.createPage(old.componentType);
    this.pages.update((pages) => pages.map((page) => (page === old ? fresh : page)));
    old.destroy();
    if (position === this.selected()) this.bringIntoView(fresh);
    return fresh.instance;
  }

  setTabDisabled(position: number, disabled: boolean): void {
    this.pages()[position]?.instance.tabPage.update((tabPage) => ({ ...tabPage, disabled }));
  }

  /** Creates a page that waits out of sight: nothing in it runs before its first selection. */
  private createPage(type: Type<TabPageBase>): ComponentRef<TabPageBase> {
    const page = this.genericComponentService.getComponentReference(type, this.container());
    this.genericComponentService.styleHostElement(hostElement(page));
    this.container().insert(page.hostView); // Attaches the page, so it is hidden next.
    this.genericComponentService.hide(page);
    return page;
  }

  private async switchTo(position: number, animated: boolean): Promise<void> {
    const previous = this.selected();
    const page = this.pages()[position];
    this.selected.set(position);
    if (previous === NO_TAB) {
      this.genericComponentService.show(page);
      return;
    }
    this.bringIntoView(page);
    if (animated) {
      const { ENTER_LEFT, ENTER_RIGHT } = TransitionDirection;
      await this.animationService.performTransition(
        position > previous ? ENTER_RIGHT : ENTER_LEFT,
        hostElement(page),
        hostElement(this.pages()[previous]),
      );
    }
    // Another tab may have been selected during the slide, even the one that was leaving.
    this.pages().forEach((other, index) => {
      if (index !== this.selected()) this.genericComponentService.hide(other);
    });
  }

  /** Tells the screens of the page before they are drawn, so that they can still change. */
  private bringIntoView(page: ComponentRef<TabPageBase>): void {
    this.tabbarService.currentTabPage$.next(page.instance);
    this.genericComponentService.show(page);
  }
}
