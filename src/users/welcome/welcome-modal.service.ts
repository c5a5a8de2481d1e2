import { inject, Injectable } from '@angular/core';
import { defer, type Observable, switchMap } from 'rxjs';
import { ModalService } from '@hb/base-ui/overlays';
import { OutletModalComponent } from '@hb/controls';

/** Greets the user before anything else. */
@Injectable({ providedIn: 'root' })
export class WelcomeModalService {
  private readonly modalService = inject(ModalService);

  /** Emits once the greeting is closed. */
  showWelcomeModal(): Observable<void> {
    return defer(() => import('./welcome.component')).pipe(
      switchMap(({ WelcomeComponent }) =>
        this.modalService.ask<void, OutletModalComponent>(OutletModalComponent, (answer) => ({
          componentType: WelcomeComponent,
          params: { onFinishHandler: answer },
        })),
      ),
    );
  }
}
