import { Directive, ElementRef, inject, Signal, signal } from '@angular/core';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { NavigationItem } from './navigation-item';
import type { NavigationComponent } from './stack/navigation.component';
import { SubscriptionHolder } from './subscription-holder';

/** The base of every screen that can be pushed onto a navigation stack. */
@Directive()
export abstract class BaseView extends SubscriptionHolder {
  readonly elementRef = inject<ElementRef<HTMLElement>>(ElementRef);

  readonly visible = signal(false);
  /** While false, the back action leaves this screen alone. */
  readonly backAllowed = signal(true);
  /** For screens in a modal, which the back action usually does not reach: while true, it does. */
  readonly backIgnoresModals = signal(false);
  /** For screens that back never leaves, such as a tab's first: how many times it does something. */
  readonly ownStepsBack: Signal<number> = signal(0);

  /** Whether people only choose something here for the screen below. Both then close together. */
  readonly isChoiceForScreenBelow: boolean = false;

  /** What the top bar shows while this screen is on top. It follows every change. */
  readonly navigationItem: Signal<NavigationItem> = signal({
    showApplicationBar: false,
    title: '',
  });

  /** The stack that holds this screen. It is there before the first drawing, not at construction. */
  navigationController?: NavigationComponent;

  /** Comes before the first drawing too, when the screen is new. */
  onViewAppearStarts(): void {
    this.log('onViewAppearStarts');
  }

  onViewAppears(): void {
    this.visible.set(true);
  }

  onViewDisappearStarts(): void {
    this.log('onViewDisappearStarts');
  }

  /** When the screen was popped, this is called after its destruction. */
  onViewDisappears(): void {
    this.visible.set(false);
  }

  /** The screen's answer to the back action. */
  navigateBack(animated = true): void {
    void this.navigationController?.popComponent(animated);
  }

  /**
   * Closes this screen, wherever it lies on its stack, and a choice that it has opened. All others
   * stay. For answers that come late, when the user may be elsewhere. It asks nothing.
   */
  closePage(): void {
    const stack = this.navigationController;
    const above = stack?.viewStack().find((_, index, screens) => screens[index - 1] === this);
    if (above?.isChoiceForScreenBelow) stack?.deleteComponent(above);
    if (stack?.peekViewStack() === this) void stack.popComponent(true);
    else stack?.deleteComponent(this);
  }

  /** Styles an element of the stack around this screen; an absent value clears the property. */
  setNavigationElementStyles(
    selector: string,
    styles: Readonly<Record<string, string | null | undefined>>,
  ): void {
    const element = this.navigationController?.getElement(selector);
    if (!element) return;
    const cleared = Object.entries(styles).map(([name, value]) => [name, value ?? '']);
    Object.assign(element.style, Object.fromEntries(cleared));
  }

  private log(event: string): void {
    Logger.log(LogLevel.VERBOSE, this.elementRef.nativeElement.localName, event);
  }
}
