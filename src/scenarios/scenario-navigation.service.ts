import { inject, Injectable, type Type } from '@angular/core';
import type { BaseView, NavigationComponent } from '@hb/base-ui/navigation';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { RegistryService } from '@hb/core/registry';
import {
  getScenarioTemplate,
  OpenScenarioService,
  type Scenario,
  ScenarioActions,
  ScenarioStatus,
} from '@hb/scenarios/data';

/** Opens the pages of scenarios. */
@Injectable({ providedIn: 'root' })
export class ScenarioNavigationService {
  private readonly openScenarioService = inject(OpenScenarioService);
  private readonly registry = inject(RegistryService);
  private readonly scenarioActions = inject(ScenarioActions);

  /** Not while the gateway is still preparing it, nor when a newer app has made it in its own way. */
  canOpen(scenario: Scenario): boolean {
    const isReady = [ScenarioStatus.VALID, ScenarioStatus.INVALID].some(
      (status) => status === scenario.status,
    );
    return isReady && getScenarioTemplate(scenario) !== undefined;
  }

  /**
   * Shows the last step of its template. Takes a scenario as it is in the store, but for what users have
   * changed and neither saved nor dropped: that is still there when its page has to open again.
   */
  async openScenarioDetail(
    scenario: Scenario,
    stack: NavigationComponent,
    animated = true,
  ): Promise<void> {
    if (!this.canOpen(scenario)) {
      const { scenarioTemplate, status } = scenario;
      const text = 'A scenario cannot be opened:';
      Logger.log(LogLevel.ERROR, 'ScenarioNavigationService', text, scenarioTemplate, status);
      return;
    }
    const steps = getScenarioTemplate(scenario)!.templateComponents;
    const page = await this.registry.loadComponent(steps.at(-1)!.componentName);
    if (!page) return;
    // The stack draws a page at once.
    this.scenarioActions.setStepId(steps.length - 1);
    if (!this.isChanged(scenario)) this.scenarioActions.setCurrentScenario(scenario);
    const inputs = { scenarioUID: scenario.uid, scenarioTemplateComponent: steps.at(-1) };
    await stack.pushComponent(page as Type<BaseView>, inputs, animated);
  }

  private isChanged({ uid }: Scenario): boolean {
    return (
      this.openScenarioService.scenario()?.uid === uid && this.openScenarioService.hasChanges()
    );
  }
}
