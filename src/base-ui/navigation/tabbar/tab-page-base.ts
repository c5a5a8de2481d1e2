import { Directive, ElementRef, inject, viewChild, WritableSignal } from '@angular/core';
import { NavigationComponent } from '../stack/navigation.component';
import { SubscriptionHolder } from '../subscription-holder';
import { TabbarService } from './tabbar.service';

export interface TabPageDescriptor {
  readonly title: string;
  /** The symbol of the icon sheet, such as "#thing". */
  readonly icon: string;
  readonly disabled: boolean;
}

/** The base of the tab pages. The stack in its template holds the screens of the tab. */
@Directive()
export abstract class TabPageBase extends SubscriptionHolder {
  readonly elementRef = inject<ElementRef<HTMLElement>>(ElementRef);

  abstract readonly tabPage: WritableSignal<TabPageDescriptor>;
  readonly navigationRef = viewChild.required(NavigationComponent);

  constructor() {
    super();
    const selectedPage$ = inject(TabbarService).currentTabPage$;
    this.subscriptions.push(selectedPage$.subscribe((page) => this.notifyScreen(page === this)));
  }

  /** Whether a tap on the selected tab may replace this page by a new one. */
  allowTabReset(): boolean {
    return true;
  }

  /** Called for a tap on the selected tab when `allowTabReset` is false. */
  tabResetSubstitute(): void {}

  private notifyScreen(selected: boolean): void {
    const stack = this.navigationRef();
    stack.isTabSelected.set(selected);
    const screen = stack.peekViewStack();
    if (!screen) return;
    if (selected) {
      screen.onViewAppearStarts();
      screen.onViewAppears();
    } else {
      screen.onViewDisappearStarts();
      screen.onViewDisappears();
    }
  }
}
