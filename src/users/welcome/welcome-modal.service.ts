import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ScreenOpener } from '@hb/core/registry';

/** Greets the user before anything else. */
@Injectable({ providedIn: 'root' })
export class WelcomeModalService {
  private readonly screenOpener = inject(ScreenOpener);

  /** Emits once the greeting is closed. */
  showWelcomeModal(): Observable<void> {
    return this.screenOpener.askScreen(() =>
      import('./welcome.component').then((m) => m.WelcomeComponent),
    );
  }
}
