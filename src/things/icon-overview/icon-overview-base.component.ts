import { computed, Directive, inject, input, linkedSignal, signal } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { StatusNavigationComponent } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';

/**
 * The base of the pages on which users choose an icon. A tap marks one, hands it to `iconSelected` and,
 * as soon as the mark was seen, leaves the page. The template holds an `hb-icon-grid`.
 */
@Directive()
export abstract class IconOverviewBaseComponent extends StatusNavigationComponent {
  override readonly backIgnoresModals = signal(true);
  override readonly isChoiceForScreenBelow = true;

  protected readonly globals = inject(ENVIRONMENT).globals;
  override readonly title = translate('ICON-OVERVIEW.NAVIGATION');

  /** The current icon. It stands first, if it is one of those to choose from. */
  readonly currentIconId = input<string | null>(null);
  /** Called with the chosen icon, unless it is the current one. */
  readonly iconSelected = input<(iconId: string) => void>();

  protected abstract readonly icons: readonly string[];
  protected readonly availableIcons = computed(() => {
    const current = this.currentIconId();
    if (current === null || !this.icons.includes(current)) return this.icons;
    return [current, ...this.icons.filter((id) => id !== current)];
  });
  protected readonly selectedIndex = linkedSignal<number | null>(() =>
    this.availableIcons()[0] === this.currentIconId() ? 0 : null,
  );
  private isChosen = false;

  protected clickedIcon(index: number): void {
    if (this.isChosen) return;
    this.isChosen = true;
    const iconId = this.availableIcons()[index];
    this.selectedIndex.set(index);
    if (iconId !== this.currentIconId()) this.iconSelected()?.(iconId);
    setTimeout(() => this.closePage(), this.globals.userActionVisualFeedbackTimeMs);
  }
}
