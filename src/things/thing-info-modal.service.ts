import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ModalService } from '@hb/base-ui/overlays';
import { AlertModalComponent } from '@hb/controls';
import type { ThingInfoModal } from '@hb/things/data';

/** Explains a value, or why a thing cannot be used now. */
@Injectable({ providedIn: 'root' })
export class ThingInfoModalService {
  private readonly modalService = inject(ModalService);
  private readonly translateService = inject(TranslateService);

  openThingInfoModal({ title, message, button }: ThingInfoModal): void {
    const modal = this.modalService.create(AlertModalComponent, {
      type: 'information',
      title: this.translateService.instant(title),
      message: this.translateService.instant(message),
      buttons: [{ caption: this.translateService.instant(button), handler: () => modal.close() }],
    });
  }
}
