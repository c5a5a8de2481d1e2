import { inject, Injectable } from '@angular/core';
import { AlertService } from '@hb/controls';
import {
  getInfoModal,
  type Thing,
  type ThingInfoModal,
  ThingViewConfigService,
} from '@hb/things/data';

/** Explains what a thing shows, or why it cannot be used now. */
@Injectable({ providedIn: 'root' })
export class ThingInfoModalService {
  private readonly alertService = inject(AlertService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  /** Says why a thing cannot be opened now. Answers false, and does nothing, when it can. */
  explainStatus(thing: Thing): boolean {
    const modal = getInfoModal(this.viewConfigService.getThingUIStatus(thing));
    if (modal) this.openThingInfoModal(modal);
    return modal !== undefined;
  }

  openThingInfoModal({ title, message, button }: ThingInfoModal): void {
    void this.alertService.ask({ title, message, confirm: button });
  }
}
