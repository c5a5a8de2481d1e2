import { inject, Injectable } from '@angular/core';
import { type Observable, Subject } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { WebPageService } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';
import { deviceSupportLinks } from './device-support-links';
import { type ThingWizardAction, ThingWizardActionType } from './thing-wizard-action';

const types = new Set<string>(Object.values(ThingWizardActionType));

/** The bus between the pages and services of a wizard. Late subscribers miss earlier actions. */
@Injectable()
export class ThingWizardActionService {
  private readonly supportUrl = inject(ENVIRONMENT).supportUrl;
  private readonly webPageService = inject(WebPageService);
  private readonly actions = new Subject<ThingWizardAction>();

  getThingWizardAction(): Observable<ThingWizardAction> {
    return this.actions.asObservable();
  }

  /** Returns when every receiver has handled the action. */
  sendThingWizardAction(action: ThingWizardAction): void {
    if (action?.type === 'thingTypeSelected' && action.params.isInstallationWizard) {
      this.openDeviceInformation(action.params.thingTypeUID);
    } else if (types.has(action?.type)) this.actions.next(action);
    else {
      // Not the whole action, for it may hold what the user has typed.
      const tag = 'ThingWizardActionService';
      Logger.log(LogLevel.WARNING, tag, 'cannot handle thing wizard action:', action?.type);
    }
  }

  private openDeviceInformation(thingTypeUID: string): void {
    const path = deviceSupportLinks[thingTypeUID];
    if (path) this.webPageService.open(this.supportUrl + path);
  }
}
