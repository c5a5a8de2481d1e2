import { inject, Injectable, signal } from '@angular/core';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { CommunicationService, createMessage } from '@hb/core/backend';
import { ErrorToastService } from '@hb/core/toasts';

const RUN = 'application/vnd.hearthbloom.scenario.scenario-manual-trigger-request-v1+json';
/** A scenario counts as running for so long after the answer, so that the sign is seen. In ms. */
const REST = 500;

/** Runs scenarios by hand. */
@Injectable({ providedIn: 'root' })
export class ScenarioRunService {
  private readonly communicationService = inject(CommunicationService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly running = signal<ReadonlySet<string>>(new Set());

  isRunning(uid: string): boolean {
    return this.running().has(uid);
  }

  /** Runs the scenario, once for two quick taps. A message tells when that fails or is not certain. */
  async run(uid: string): Promise<void> {
    if (this.isRunning(uid)) return;
    this.running.update((uids) => new Set([...uids, uid]));
    try {
      await this.communicationService.requestReply(createMessage(RUN, { uid }));
    } catch (error) {
      Logger.log(LogLevel.WARNING, 'ScenarioRunService', 'A scenario did not run:', error);
      this.errorToastService.showFailure(error, {
        refusal: [
          'SCENARIO_LIST.SCENARIO_MANUAL_TRIGGER_FAILED',
          'SCENARIO_LIST.SCENARIO_MANUAL_TRIGGER_FAILED_DESC',
        ],
        silence: 'SCENARIO_LIST.MAY_HAVE_RUN',
      });
    }
    setTimeout(
      () => this.running.update((uids) => new Set([...uids].filter((other) => other !== uid))),
      REST,
    );
  }
}
