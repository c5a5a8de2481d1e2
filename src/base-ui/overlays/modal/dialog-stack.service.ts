import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { OpenModals } from '@hb/base-ui/navigation';
import { SecondTapService } from '@hb/base-ui/util';

export interface Dialog {
  readonly host: HTMLElement;
  /** The dialog with the highest level is on top; of equal ones, the newest. */
  readonly level: number;
  /** The element that gets the focus back when the dialog closes. */
  opener: Element | null;
}

/** The button that leaves a dialog without a choice: it, or an element around it, is marked so. */
const WAY_OUT = 'button[data-way-out], [data-way-out] button';

/**
 * The dialogs that are open, also those that belong to a screen. No touch, key or screen reader gets
 * past the one on top, and the escape key takes its way out.
 */
@Injectable({ providedIn: 'root' })
export class DialogStackService {
  private readonly openModals = inject(OpenModals);
  private readonly secondTaps = inject(SecondTapService);
  /** The one on top is the last. */
  private dialogs: readonly Dialog[] = [];
  private outOfReach: readonly HTMLElement[] = [];

  constructor() {
    fromEvent<KeyboardEvent>(document, 'keydown')
      .pipe(takeUntilDestroyed())
      .subscribe(({ key, repeat }) => key === 'Escape' && !repeat && this.leaveTop());
  }

  /** Adds a dialog. Call `takeFocus` once it is drawn. */
  open(host: HTMLElement, level = 0): Dialog {
    // A dialog within another one, as on a screen in a modal, lies above that.
    const around = this.dialogs.filter((other) => other.host.contains(host));
    const dialog = {
      host,
      level: Math.max(level, ...around.map((other) => other.level)),
      opener: document.activeElement,
    };
    this.set([...this.dialogs, dialog]);
    return dialog;
  }

  /** Removes a dialog, and gives the focus back to where it was. */
  close(dialog: Dialog): void {
    const { activeElement } = document;
    const isFocusFree = activeElement === document.body || dialog.host.contains(activeElement);
    this.set(this.dialogs.filter((other) => other !== dialog));
    for (const other of this.dialogs) {
      if (dialog.host.contains(other.opener)) other.opener = dialog.opener;
    }
    if (isFocusFree) this.returnFocus(dialog.opener);
  }

  /** Moves the focus in, unless the dialog has done so itself, and names it by its heading. */
  takeFocus({ host }: Dialog): void {
    const heading = host.querySelector('h1, h2, h3');
    if (heading) host.ariaLabelledByElements = [heading];
    if (!host.contains(document.activeElement)) host.focus();
  }

  /** Gives the focus to the opener, or to the top dialog when the opener is out of reach. */
  private returnFocus(opener: Element | null): void {
    const top = this.top()?.host;
    const target = top && !top.contains(opener) ? top : opener;
    if (target instanceof HTMLElement) target.focus({ preventScroll: true });
  }

  private set(dialogs: readonly Dialog[]): void {
    this.dialogs = [...dialogs].sort((a, b) => a.level - b.level);
    for (const element of this.outOfReach) element.inert = false;
    this.openModals.dialogs.set(this.dialogs.map(({ host }) => host));
    const top = this.top();
    this.outOfReach = top ? surroundings(top.host).filter(({ inert }) => !inert) : [];
    for (const element of this.outOfReach) element.inert = true;
    this.secondTaps.shieldTappedPlace();
  }

  /** Presses the way out of the top dialog. Ways out on its covered pages are not visible. */
  private leaveTop(): void {
    const ways = this.top()?.host.querySelectorAll<HTMLButtonElement>(WAY_OUT) ?? [];
    [...ways].findLast((way) => !way.disabled && isVisible(way))?.click();
  }

  private top(): Dialog | undefined {
    return this.dialogs.at(-1);
  }
}

function isVisible(element: HTMLElement): boolean {
  return element.getClientRects().length > 0 && getComputedStyle(element).visibility === 'visible';
}

/** The elements that together hold all that lies outside an element. */
function surroundings(element: HTMLElement): HTMLElement[] {
  const parent = element.parentElement;
  if (!parent) return [];
  const others = [...parent.children].filter((child) => child !== element);
  return [
    ...others.filter((other): other is HTMLElement => other instanceof HTMLElement),
    ...surroundings(parent),
  ];
}
