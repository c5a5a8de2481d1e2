import { inject, Injectable } from '@angular/core';
import type { BaseView } from '@hb/base-ui/navigation';
import { ModalService } from '@hb/base-ui/overlays';
import { LocalConfigurationService } from '../database/local-configuration.service';

const DELAY = 1000;

/** Explains pages by themselves when somebody comes to them for the first time. */
@Injectable({ providedIn: 'root' })
export class FirstVisitHelpService {
  private readonly localConfigurationService = inject(LocalConfigurationService);
  private readonly modalService = inject(ModalService);
  private timer?: ReturnType<typeof setTimeout>;

  /**
   * Call it each time that the page has appeared. Opens the help the first time, and remembers that
   * under the key. When the storage cannot be read, the help stays closed.
   */
  async offer(page: BaseView, key: string, openHelp: () => void): Promise<void> {
    const reading = this.localConfigurationService.readContent<boolean>(key);
    const wasShown = await reading.catch(() => true);
    if (wasShown) return;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      // When the user has left the page meanwhile, the help comes at the next visit.
      if (!page.visible() || this.modalService.modalStackCount > 0) return;
      this.localConfigurationService.writeContent(key, true);
      openHelp();
    }, DELAY);
  }
}
