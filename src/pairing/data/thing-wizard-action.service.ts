import { Injectable } from '@angular/core';
import { type Observable, Subject } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { type ThingWizardAction, ThingWizardActionType } from './thing-wizard-action';

const types = new Set<string>(Object.values(ThingWizardActionType));

/** The bus on which the pages and services of the wizard talk to each other. It has no memory. */
@Injectable({ providedIn: 'root' })
export class ThingWizardActionService {
  private readonly actions = new Subject<ThingWizardAction>();

  getThingWizardAction(): Observable<ThingWizardAction> {
    return this.actions.asObservable();
  }

  /** Returns when every receiver has handled the action. */
  sendThingWizardAction(action: ThingWizardAction): void {
    if (types.has(action?.type)) this.actions.next(action);
    else {
      // Not the whole action, for it may hold what the user has typed.
      const tag = 'ThingWizardActionService';
      Logger.log(LogLevel.WARNING, tag, 'cannot handle thing wizard action:', action?.type);
    }
  }
}
