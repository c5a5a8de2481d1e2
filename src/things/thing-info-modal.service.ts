import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ModalService } from '@hb/base-ui/overlays';
import { AlertModalComponent } from '@hb/controls';
import {
  getInfoModal,
  type Thing,
  type ThingInfoModal,
  ThingViewConfigService,
} from '@hb/things/data';

/** Explains what a thing shows, or why it cannot be used now. */
@Injectable({ providedIn: 'root' })
export class ThingInfoModalService {
  private readonly modalService = inject(ModalService);
  private readonly translateService = inject(TranslateService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  /** Says why a thing cannot be opened now. Answers false, and does nothing, when it can. */
  explainStatus(thing: Thing): boolean {
    const modal = getInfoModal(this.viewConfigService.getThingUIStatus(thing));
    if (modal) this.openThingInfoModal(modal);
    return modal !== undefined;
  }

  openThingInfoModal({ title, message, button }: ThingInfoModal): void {
    const modal = this.modalService.create(AlertModalComponent, {
      type: 'information',
      title: this.translateService.instant(title),
      message: this.translateService.instant(message),
      buttons: [{ caption: this.translateService.instant(button), handler: () => modal.close() }],
    });
  }
}
