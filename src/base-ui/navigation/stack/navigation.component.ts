import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  ComponentRef,
  computed,
  ElementRef,
  inject,
  input,
  OnDestroy,
  output,
  Signal,
  signal,
  Type,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { Logger, LogLevel, SecondTapService } from '@hb/base-ui/util';
import { AnimationService, TopBarTransition } from '../animation.service';
import type { BaseView } from '../base-view';
import { ComponentOutletDirective } from '../component-outlet.directive';
import { GenericComponentService, hostElement } from '../generic-component.service';
import { NavigationItem, TopBarItem } from '../navigation-item';
import { NavigationService } from '../navigation.service';
import { Bindings, InputsOf, setInputs } from '../set-inputs';
import { TOAST_CONTAINER } from '../toast-container-token';
import { TopBarComponent } from '../top-bar/top-bar.component';

type ViewHook =
  'onViewAppearStarts' | 'onViewAppears' | 'onViewDisappearStarts' | 'onViewDisappears';

/** The inputs of a screen. One that was found by its registered name takes any record. */
export type ScreenInputs<T extends BaseView> = BaseView extends T ? Bindings : InputsOf<T>;

const CURRENT_VIEW_DELAY = 300;

/** Holds screens on top of each other. Only the top one costs anything. */
@Component({
  selector: 'hbb-navigation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ComponentOutletDirective, TopBarComponent],
  templateUrl: './navigation.component.html',
  styleUrl: './navigation.component.scss',
  host: {
    '[class.hbb-navigation--transparent]': 'isTransparent()',
    '[class.hbb-navigation--moving]': 'animationInProgress()',
  },
})
export class NavigationComponent implements OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly changeDetectorRef = inject(ChangeDetectorRef);
  private readonly animationService = inject(AnimationService);
  private readonly genericComponentService = inject(GenericComponentService);
  private readonly navigationService = inject(NavigationService);
  private readonly secondTaps = inject(SecondTapService);
  protected readonly toastContainer = inject(TOAST_CONTAINER);

  /** The stack on which the screen around this one lies. */
  private readonly outerStack: NavigationComponent | null = inject(NavigationComponent, {
    optional: true,
    skipSelf: true,
  });
  /** Set by the tab page, for the stack that holds the screens of a tab. */
  readonly isTabSelected = signal(true);
  /** The screen that this stack is a part of. Set it before the first push. */
  owner?: BaseView;
  /** Whether the top screen shows, if only beneath a dialog. */
  readonly isInView: Signal<boolean> = computed(() =>
    this.outerStack
      ? this.outerStack.isInView() && this.outerStack.peekViewStack() === this.owner
      : this.isTabSelected(),
  );
  readonly hasToastContainer = input(true);
  readonly isTransparent = input(false);
  /** Back was pressed on the last screen. It stays, but whoever shows the stack may close it. */
  readonly onLastLeft = output<void>();

  private readonly container = viewChild.required('container', { read: ViewContainerRef });
  private readonly topBar = viewChild(TopBarComponent);

  private readonly entries = signal<readonly ComponentRef<BaseView>[]>([]);
  /** The element of each covered screen that had the focus. */
  private readonly focused = new WeakMap<ComponentRef<BaseView>, HTMLElement>();
  private readonly runningNavigations = signal(0);
  /** The item of the top screen; during a push or pop still that of the screen before. */
  private readonly shownItem = signal<Signal<NavigationItem>>(
    signal({ showApplicationBar: true, title: '' }),
  );

  /** The screens, bottom first. One that is being popped no longer counts. */
  readonly viewStack = computed(() => this.entries().map((entry) => entry.instance));
  readonly animationInProgress = computed(() => this.runningNavigations() > 0);
  readonly currentNavigationItem = computed(() => this.shownItem()());

  ngOnDestroy(): void {
    this.entries.set([]);
    this.navigationService.giveBackActionUp(this);
  }

  /** Resolves with the new screen once it is fully in view. Stays open when the push fails. */
  pushComponent<T extends BaseView>(
    type: Type<T>,
    inputs?: ScreenInputs<T> | null,
    animated = false,
  ): Promise<T> {
    return this.orLog('push', this.push(type, inputs as Bindings, animated));
  }

  /** The last screen stays, unless `force` is set: the promise of a refused pop stays open. */
  popComponent(animated = false, force = false): Promise<void> {
    this.secondTaps.shieldTappedPlace();
    const top = this.entries().at(-1);
    if (!top || (this.entries().length === 1 && !force)) {
      if (top) this.onLastLeft.emit();
      return new Promise(() => {});
    }
    return this.orLog('pop', this.pop(top, animated));
  }

  /** The n-th screen from the top. */
  peekViewStack(n = 1): BaseView | null {
    return this.viewStack().at(-n) ?? null;
  }

  /** The screens of one class, top first. */
  getStackComponentsOfType<T extends BaseView>(type: Type<T>): T[] {
    return this.viewStack()
      .filter((screen): screen is T => screen instanceof type)
      .reverse();
  }

  updateCompBindings(bindings: Bindings): void {
    const top = this.entries().at(-1);
    if (top) setInputs(top, bindings);
  }

  /** Removes a screen anywhere in the stack, without animation. */
  deleteComponent(screen: BaseView): boolean {
    return this.deleteComponentById(this.viewStack().indexOf(screen));
  }

  deleteComponentById(position: number): boolean {
    const entry = this.entries()[position];
    if (!entry) return false;
    const wasOnTop = this.isOnTop(entry);
    // A screen that is still sliding in does not count as visible yet.
    const wasInView = entry.instance.visible() || this.isShown(entry);
    if (wasInView) this.tell(entry, 'onViewDisappearStarts', 'onViewDisappears');
    this.entries.update((entries) => entries.filter((other) => other !== entry));
    entry.destroy();

    const top = this.entries().at(-1);
    if (wasOnTop && top) {
      this.genericComponentService.show(top);
      this.showTopItem();
      if (wasInView) this.tell(top, 'onViewAppearStarts', 'onViewAppears');
    }
    return true;
  }

  /** Gives the back action to the top screen again, once a view above the stack has closed. */
  refreshCurrentView(): void {
    const top = this.entries().at(-1);
    if (!top || this.entries().length < 2) return;
    setTimeout(() => {
      if (this.isOnTop(top)) this.navigationService.takeBackAction(this);
    }, CURRENT_VIEW_DELAY);
  }

  onTopBarItemClick(entry: TopBarItem): void {
    if (!this.animationInProgress()) entry.handler?.();
  }

  getElement(selector: string): HTMLElement | null {
    return this.host.nativeElement.querySelector(selector);
  }

  getElements(selector: string): NodeListOf<HTMLElement> {
    return this.host.nativeElement.querySelectorAll(selector);
  }

  private async push<T extends BaseView>(
    type: Type<T>,
    bindings: Bindings | null | undefined,
    animated: boolean,
  ): Promise<T> {
    const below = this.entries().at(-1);
    this.releaseFocus(below);
    this.secondTaps.shieldTappedPlace();
    const entry = this.genericComponentService.getComponentReference(type, this.container());
    setInputs(entry, bindings);
    entry.instance.navigationController = this;
    this.genericComponentService.styleHostElement(hostElement(entry));
    // Added last, the screen lies above the others.
    this.container().insert(entry.hostView);
    this.entries.update((entries) => [...entries, entry]);

    this.navigationService.takeBackAction(this);
    this.tell(entry, 'onViewAppearStarts');
    if (below) {
      this.tell(below, 'onViewDisappearStarts');
      this.genericComponentService.lock(below);
    }
    this.genericComponentService.show(entry);
    await this.whileNavigating(
      animated && this.slideIntoView(hostElement(entry)),
      this.changeTopBar(animated, TopBarTransition.PUSH_FADE_OUT, TopBarTransition.PUSH_FADE_IN),
    );

    // Another push, a pop or a deletion may have come in between.
    if (this.isShown(entry)) this.tell(entry, 'onViewAppears');
    if (below && this.isCovered(below)) {
      this.tell(below, 'onViewDisappears');
      this.genericComponentService.hide(below);
    }
    return entry.instance;
  }

  private async pop(entry: ComponentRef<BaseView>, animated: boolean): Promise<void> {
    this.tell(entry, 'onViewDisappearStarts');
    this.genericComponentService.lock(entry);
    this.entries.update((entries) => entries.filter((other) => other !== entry));
    const below = this.entries().at(-1);
    if (below) {
      this.tell(below, 'onViewAppearStarts');
      this.genericComponentService.show(below);
      // Keeps the screen from taking the second half of a double tap.
      this.genericComponentService.lock(below);
    }
    const removal = this.removeFromView(entry, animated).finally(() => {
      if (below && this.isOnTop(below)) this.genericComponentService.unlock(below);
    });
    await this.whileNavigating(
      removal,
      this.changeTopBar(animated, TopBarTransition.POP_FADE_OUT, TopBarTransition.POP_FADE_IN),
      // Or one press of the back button, which reaches several listeners, would go back twice.
      nextTurn(),
    );

    if (below && this.isShown(below)) {
      this.returnFocus(below);
      this.tell(below, 'onViewAppears');
    }
    this.tell(entry, 'onViewDisappears');
  }

  private releaseFocus(entry: ComponentRef<BaseView> | undefined): void {
    const { activeElement } = document;
    if (!(activeElement instanceof HTMLElement)) return;
    const isInside = entry && hostElement(entry).contains(activeElement);
    // A text field does not get the focus back, for it would bring the on-screen keyboard along.
    if (isInside && !activeElement.matches(':read-write')) this.focused.set(entry, activeElement);
    activeElement.blur(); // Closes the on-screen keyboard.
  }

  private returnFocus(entry: ComponentRef<BaseView>): void {
    if (hostElement(entry).contains(document.activeElement)) return;
    this.focused.get(entry)?.focus({ preventScroll: true });
  }

  /** Slides a screen in. Until it is there, it takes no taps: one may be half of a double tap. */
  private async slideIntoView(element: HTMLElement): Promise<void> {
    element.style.pointerEvents = 'none';
    await this.animationService.animatePush(element);
    element.style.pointerEvents = '';
  }

  private async removeFromView(entry: ComponentRef<BaseView>, animated: boolean): Promise<void> {
    if (animated) await this.animationService.animatePop(hostElement(entry));
    entry.destroy();
  }

  private async changeTopBar(
    animated: boolean,
    fadeOut: TopBarTransition,
    fadeIn: TopBarTransition,
  ): Promise<void> {
    if (animated) await this.topBar()?.fade(fadeOut);
    this.showTopItem();
    if (!animated) return;
    // Draws the new title and entries before they fade in.
    this.genericComponentService.attempt(() => this.changeDetectorRef.detectChanges());
    await this.topBar()?.fade(fadeIn);
  }

  /** Shows the title and the entries of the top screen. An empty stack keeps the last ones. */
  private showTopItem(): void {
    const top = this.entries().at(-1);
    if (top) this.shownItem.set(top.instance.navigationItem);
  }

  private async whileNavigating(...parts: readonly unknown[]): Promise<void> {
    this.runningNavigations.update((count) => count + 1);
    try {
      await Promise.all(parts);
    } finally {
      this.runningNavigations.update((count) => count - 1);
    }
  }

  private async orLog<T>(name: 'push' | 'pop', navigation: Promise<T>): Promise<T> {
    try {
      return await navigation;
    } catch (error) {
      const message = `Could not perform ${name} navigation`;
      Logger.log(LogLevel.ERROR, 'NavigationComponent', message, error);
      return new Promise(() => {});
    }
  }

  private isShown(entry: ComponentRef<BaseView>): boolean {
    return this.isInView() && this.isOnTop(entry);
  }

  private isOnTop(entry: ComponentRef<BaseView>): boolean {
    return this.entries().at(-1) === entry;
  }

  private isCovered(entry: ComponentRef<BaseView>): boolean {
    return this.entries().slice(0, -1).includes(entry);
  }

  private tell(entry: ComponentRef<BaseView>, ...hooks: readonly ViewHook[]): void {
    for (const hook of hooks) this.genericComponentService.attempt(() => entry.instance[hook]());
  }
}

function nextTurn(): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve));
}
