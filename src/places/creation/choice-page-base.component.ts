import { Directive, signal } from '@angular/core';
import { StatusNavigationComponent } from '@hb/core/navigation';

/** The base of pages that close when the user has chosen something. */
@Directive()
export abstract class ChoicePageBaseComponent extends StatusNavigationComponent {
  override readonly backIgnoresModals = signal(true);

  private isChosen = false;

  /** Hands over the choice and closes the page. A quick second tap must not close the one below. */
  protected choose(handOver: () => void): void {
    if (this.isChosen) return;
    this.isChosen = true;
    handOver();
    this.navigateBack();
  }
}
