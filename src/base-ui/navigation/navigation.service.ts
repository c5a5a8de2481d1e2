import { computed, inject, Injectable, signal, Type } from '@angular/core';
import { Subject } from 'rxjs';
import type { BaseView } from './base-view';
import { OpenModals } from './open-modals';
import type { ScreenInputs } from './stack/navigation.component';

/** Knows the screen in view, which all stacks share, and carries out the back action. */
@Injectable({ providedIn: 'root' })
export class NavigationService {
  private readonly openModals = inject(OpenModals);

  /** The top screen of the stack that was used last. */
  readonly currentView = signal<BaseView | undefined>(undefined);
  /** Emits for every back action, also for those that are refused. */
  readonly goBackStream = new Subject<void>();

  /** How many back actions lead to the tab's root screen, with nothing over it or begun on it. */
  readonly stepsBack = computed(() => {
    let view = this.currentView();
    let steps = view?.navigationController ? this.openModals.count() : 0;
    // From the first page of a stack within a screen, back leaves the screen.
    for (; view?.navigationController; view = view.navigationController.owner) {
      steps += Math.max(0, view.navigationController.viewStack().length - 1);
      if (view.answersBack()) steps++;
    }
    return steps;
  });

  /** Pushes onto the stack of the current view, if there is one. */
  pushView<T extends BaseView>(
    type: Type<T>,
    inputs?: ScreenInputs<T> | null,
    animated?: boolean,
  ): Promise<T> | undefined {
    return this.currentView()?.navigationController?.pushComponent(type, inputs, animated);
  }

  goBack(animated = true): void {
    this.goBackStream.next();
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
