import { computed, inject, Injectable, signal, Type } from '@angular/core';
import { Subject } from 'rxjs';
import type { BaseView } from './base-view';
import { OpenModals } from './open-modals';
import type { NavigationComponent, ScreenInputs } from './stack/navigation.component';

/** Knows the screen in view, which all stacks share, and carries out the back action. */
@Injectable({ providedIn: 'root' })
export class NavigationService {
  private readonly openModals = inject(OpenModals);

  /** All stacks with screens, the one that got the latest at the end. */
  private readonly stacks = signal<readonly NavigationComponent[]>([]);
  private readonly stacksInView = computed(() =>
    this.stacks().filter((stack) => stack.isInView() && stack.viewStack().length > 0),
  );

  /**
   * The screen that takes the back action. While a dialog with a stack is open, those beneath it
   * wait for their turn. A screen with a stack of its own leaves the action to that one.
   */
  readonly currentView = computed(() => {
    const dialogs = this.openModals.dialogs();
    const levelOf = ({ elementRef }: BaseView) =>
      dialogs.findLastIndex((dialog) => dialog.contains(elementRef.nativeElement));
    const views = this.stacksInView().flatMap((stack) => stack.viewStack().slice(-1));
    const highest = Math.max(...views.map(levelOf));
    const owners = this.stacksInView().map(({ owner }) => owner);
    return views.findLast((view) => levelOf(view) === highest && !owners.includes(view));
  });
  /** Emits for every back action, also for those that are refused. */
  readonly goBackStream = new Subject<void>();

  /** How many back actions lead to the tab's root screen, with nothing over it or begun on it. */
  readonly stepsBack = computed(() => {
    const stacks = this.stacksInView();
    if (stacks.length === 0) return 0;
    const steps = stacks.map((stack) => {
      const views = stack.viewStack();
      // From the first page of a stack within a screen, back leaves the screen.
      return views.length - 1 + views.at(-1)!.ownStepsBack();
    });
    return steps.reduce((sum, count) => sum + count, this.openModals.count());
  });

  /** For a stack that gets a screen. */
  takeBackAction(stack: NavigationComponent): void {
    this.stacks.update((stacks) => [...stacks.filter((other) => other !== stack), stack]);
  }

  /** For a stack that has gone. */
  giveBackActionUp(stack: NavigationComponent): void {
    this.stacks.update((stacks) => stacks.filter((other) => other !== stack));
  }

  /** Pushes onto the stack of the current view, if there is one. */
  pushView<T extends BaseView>(
    type: Type<T>,
    inputs?: ScreenInputs<T> | null,
    animated?: boolean,
  ): Promise<T> | undefined {
    return this.currentView()?.navigationController?.pushComponent(type, inputs, animated);
  }

  goBack(animated = true): void {
    const { stepsBack } = this;
    const before = stepsBack();
    this.goBackStream.next();
    // Something has ended by itself, such as the sorting of a list. The press was for that alone.
    if (stepsBack() < before) return;
    const view = this.currentView();
    const stack = view?.navigationController;
    if (!view?.backAllowed() || !stack || stack.animationInProgress()) return;
    const dialog = this.openModals.top();
    const isInDialog = dialog?.contains(view.elementRef.nativeElement);
    // A dialog over a screen keeps the back action from it, also when both are in a modal.
    if (dialog && !(isInDialog && view.backIgnoresModals())) return;
    // A stack within a screen keeps its last page, so that back means the screen.
    const target = stack.viewStack().length > 1 ? view : (stack.owner ?? view);
    target.navigateBack(animated);
  }
}
