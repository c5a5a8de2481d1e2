import { PathLocationStrategy } from '@angular/common';
import { DOCUMENT, effect, inject, Injectable, untracked } from '@angular/core';
import { NavigationService } from '@hb/base-ui/navigation';

/** How many steps back an entry of the browser's history stands for. */
interface EntryState {
  readonly stepsBack?: number;
}

/**
 * Makes a browser's back button the phone's back key. The browser's history gets one more entry for
 * each step that the app can go back, all with the same address: leaving one is a press of the key.
 */
@Injectable({ providedIn: 'root' })
export class BrowserHistoryService {
  private readonly document = inject(DOCUMENT);
  private readonly navigationService = inject(NavigationService);
  private readonly window = this.document.defaultView!;
  private readonly history = this.window.history;

  /** The `stepsBack` of the entry where the browser stands, which a reload keeps. */
  private position = (this.history.state as EntryState | null)?.stepsBack ?? 0;
  /** Whether the browser is still on its way to the entry that the app has asked for. */
  private isMoving = false;

  constructor() {
    this.history.replaceState(this.stateOf(this.position), '');
    this.window.addEventListener('popstate', (event) => this.arrive(event));
    effect(() => {
      this.navigationService.stepsBack();
      untracked(() => this.followApp());
    });
  }

  private arrive(event: PopStateEvent): void {
    const { stepsBack: arrival } = (event.state ?? {}) as EntryState;
    if (arrival === undefined) return;
    const left = this.position;
    const wasPressed = !this.isMoving && arrival < this.navigationService.stepsBack();
    this.position = arrival;
    this.isMoving = false;
    if (wasPressed) {
      this.document.dispatchEvent(new Event('backbutton'));
      // A screen that stays gets its entry back. A new one in its place could be passed over by the
      // browser, which trusts only entries that follow from a tap.
      this.moveTo(Math.min(left, this.navigationService.stepsBack()));
    }
    this.followApp();
  }

  private followApp(): void {
    if (this.isMoving) return;
    const stepsBack = this.navigationService.stepsBack();
    while (this.position < stepsBack) {
      this.position++;
      this.history.pushState(this.stateOf(this.position), '');
    }
    this.moveTo(stepsBack);
  }

  private moveTo(position: number): void {
    if (position === this.position) return;
    this.isMoving = true;
    this.history.go(position - this.position);
  }

  private stateOf(stepsBack: number): EntryState {
    return { ...this.history.state, stepsBack };
  }
}

/** Keeps the router out of this history: it would take each entry for a page to go to. */
@Injectable()
export class StartAddressStrategy extends PathLocationStrategy {
  override onPopState(): void {
    // The router only reads the address that the app starts with.
  }
}
