import { DestroyRef, inject } from '@angular/core';
import { NavigationService } from './navigation.service';

/**
 * For a dialog with a stack of its own, which takes the back action: called while the dialog is
 * created, it gives the action back to the screen below once the dialog has closed.
 */
export function returnBackAction(): void {
  const { currentView } = inject(NavigationService);
  const previousView = currentView();
  inject(DestroyRef).onDestroy(() => {
    // The dialog may have removed the screen that was current, or pushed another above it.
    const top = previousView?.navigationController?.peekViewStack();
    currentView.set(top ?? previousView);
  });
}
