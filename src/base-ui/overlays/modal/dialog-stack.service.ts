import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { OpenModals } from '@hb/base-ui/navigation';
import { SecondTapService } from '@hb/base-ui/util';

export interface Dialog {
  readonly host: HTMLElement;
  /** The highest one is on top; of equal ones the newest. */
  readonly level: number;
  /** Gets the focus back. */
  opener: Element | null;
}

/** What a dialog offers to leave it without a choice is marked with this attribute, or lies within it. */
const WAY_OUT = 'button[data-way-out], [data-way-out] button';

/**
 * The dialogs that are open, also those that belong to a screen. No touch, key or screen reader gets
 * past the one on top, and the escape key takes its way out.
 */
@Injectable({ providedIn: 'root' })
export class DialogStackService {
  private readonly openModals = inject(OpenModals);
  private readonly secondTaps = inject(SecondTapService);
  private dialogs: readonly Dialog[] = [];
  private outOfReach: readonly HTMLElement[] = [];

  constructor() {
    fromEvent<KeyboardEvent>(document, 'keydown')
      .pipe(takeUntilDestroyed())
      .subscribe(({ key, repeat }) => key === 'Escape' && !repeat && this.leaveTop());
  }

  /** The focus goes into the dialog once it is drawn: see `takeFocus`. */
  open(host: HTMLElement, level = 0): Dialog {
    // One on a screen that is in a dialog itself lies above that.
    const around = this.dialogs.filter((other) => other.host.contains(host));
    const dialog = {
      host,
      level: Math.max(level, ...around.map((other) => other.level)),
      opener: document.activeElement,
    };
    this.set([...this.dialogs, dialog]);
    return dialog;
  }

  /** Also gives the focus back to where it was. */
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

  /** To the opener, unless another dialog keeps it out of reach. */
  private returnFocus(opener: Element | null): void {
    const top = this.top()?.host;
    const target = top && !top.contains(opener) ? top : opener;
    if (target instanceof HTMLElement) target.focus({ preventScroll: true });
  }

  private set(dialogs: readonly Dialog[]): void {
    this.dialogs = dialogs;
    for (const element of this.outOfReach) element.inert = false;
    const top = this.top();
    this.openModals.top.set(top?.host);
    this.outOfReach = top ? surroundings(top.host).filter(({ inert }) => !inert) : [];
    for (const element of this.outOfReach) element.inert = true;
    this.secondTaps.shieldTappedPlace();
  }

  /** Pages of the dialog that others cover are not drawn. */
  private leaveTop(): void {
    const ways = this.top()?.host.querySelectorAll<HTMLButtonElement>(WAY_OUT) ?? [];
    [...ways].findLast((way) => !way.disabled && isVisible(way))?.click();
  }

  private top(): Dialog | undefined {
    const level = Math.max(...this.dialogs.map((dialog) => dialog.level));
    return this.dialogs.findLast((dialog) => dialog.level === level);
  }
}

function isVisible(element: HTMLElement): boolean {
  return element.getClientRects().length > 0 && getComputedStyle(element).visibility === 'visible';
}

/** All that lies outside an element. */
function surroundings(element: HTMLElement): HTMLElement[] {
  const parent = element.parentElement;
  if (!parent) return [];
  const others = [...parent.children].filter((child) => child !== element);
  return [
    ...others.filter((other): other is HTMLElement => other instanceof HTMLElement),
    ...surroundings(parent),
  ];
}
