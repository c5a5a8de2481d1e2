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

  /**
   * Whether a scenario has a page. Not while the gateway is still preparing it, nor when a newer
   * version of the app has made it from a template that is unknown here.
   */
  canOpen(scenario: Scenario): boolean {
    const isReady = [ScenarioStatus.VALID, ScenarioStatus.INVALID].some(
      (status) => status === scenario.status,
    );
    return isReady && getScenarioTemplate(scenario) !== undefined;
  }

  /**
   * Shows a scenario on the page that is the last step of its template. Unsaved changes are still
   * there when the page opens again.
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
    // The page reads the step and the open scenario as soon as it is on the stack.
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
