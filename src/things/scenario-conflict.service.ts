import { inject, Injectable, signal } from '@angular/core';
import { NavigationService } from '@hb/base-ui/navigation';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { AlertService, type Question } from '@hb/controls';

const UNKNOWN: Question = {
  title: 'THING_DETAILS.SCENARIOS_UNKNOWN.TITLE',
  message: 'THING_DETAILS.SCENARIOS_UNKNOWN.MESSAGE',
  confirm: 'THING_DETAILS.SCENARIOS_UNKNOWN.CLOSE',
};

/** Prevents changes to a thing that a scenario needs as it is. */
@Injectable({ providedIn: 'root' })
export class ScenarioConflictService {
  private readonly alertService = inject(AlertService);
  private readonly navigationService = inject(NavigationService);

  /** The thing whose scenarios are being looked for, which can take some seconds. */
  readonly checkedThingUID = signal<string | undefined>(undefined);

  /**
   * Whether the thing may be changed. If not, the user is told why: a scenario needs it, or that
   * cannot be found out now. Also false, without a word, when the user has gone to another screen
   * or thing meanwhile.
   */
  async isFree(
    thingUID: string,
    isInUse: () => Promise<boolean>,
    conflict: Question,
  ): Promise<boolean> {
    if (this.checkedThingUID() === thingUID) return false;
    const screen = this.navigationService.currentView();
    this.checkedThingUID.set(thingUID);
    const obstacle = await isInUse().then(
      (isNeeded) => isNeeded && conflict,
      (error: unknown) => {
        const text = 'Could not find out whether a scenario needs a thing:';
        Logger.log(LogLevel.WARNING, 'ScenarioConflictService', text, error);
        return UNKNOWN;
      },
    );
    if (this.checkedThingUID() !== thingUID) return false;
    this.checkedThingUID.set(undefined);
    if (this.navigationService.currentView() !== screen) return false;
    if (!obstacle) return true;
    await this.alertService.ask(obstacle);
    return false;
  }
}
