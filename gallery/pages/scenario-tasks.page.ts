/*
 * Shows scenario task rows grouped into triggers, conditions and actions. The tasks come from the
 * simulated scenarios, and the things of the simulated home are put into the store when the page
 * is constructed, before its rows are drawn.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { StoreService } from '@hb/core/store';
import { type ScenarioTask, ScenarioTaskKind } from '@hb/scenarios/data';
import { addThing, type Thing } from '@hb/things/data';
import { furnishScenarios } from '../../simulator/scenarios/furnish';
import { furnish } from '../../simulator/things/furnish';
import { transferToScenarioWebModel } from '../../src/scenarios/data/scenario-transfer';
import { ScenarioTaskRowComponent } from '../../src/scenarios/tasks/scenario-task-row.component';
import { StateComponent } from '../state.component';

const { SCENARIO_ACTION, SCENARIO_CONDITION, SCENARIO_TRIGGER } = ScenarioTaskKind;

/** One task of each type, from the scenarios of the simulated home. */
function collectTasks(): Record<ScenarioTaskKind, ScenarioTask[]> {
  const scenarios = furnishScenarios().map((scenario) => transferToScenarioWebModel(scenario, '')!);
  const triggers = scenarios.flatMap((scenario) => scenario.triggers ?? []);
  // A map keeps the last task of a category, but at the place where the category first came up:
  // A1, B1, A2 gives A2, B1.
  const oneOfEach = (tasks: readonly ScenarioTask[]) => [
    ...new Map(tasks.map((task) => [task.category, task])).values(),
  ];
  // The template looks these lists up by kind, so the keys must equal the enum's values.
  // Conditions are gathered from the triggers, as they hang on those and not on the scenario.
  return {
    SCENARIO_TRIGGER: oneOfEach(triggers),
    SCENARIO_CONDITION: oneOfEach(triggers.flatMap(({ conditions }) => conditions ?? [])),
    SCENARIO_ACTION: oneOfEach(scenarios.flatMap(({ actions }) => actions ?? [])),
  };
}

@Component({
  selector: 'hb-scenario-tasks-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ScenarioTaskRowComponent, StateComponent],
  template: `
    @for (kind of kinds; track kind) {
      <hb-gallery-state [label]="kind">
        <div>
          @for (task of tasks[kind]; track task) {
            <hb-scenario-task-row [task]="task" [taskType]="kind" />
          }
        </div>
      </hb-gallery-state>
    }
  `,
  styles: `
    div {
      width: 360px;
    }
  `,
})
export class ScenarioTasksPage {
  protected readonly kinds = [SCENARIO_TRIGGER, SCENARIO_CONDITION, SCENARIO_ACTION];
  protected readonly tasks = collectTasks();

  constructor() {
    // The simulator has the items as a list, and the store gets them as an object keyed by uid. If
    // two items shared a uid, the later one would win.
    const things = furnish().things.map(({ items, ...thing }) => ({
      ...thing,
      items: Object.fromEntries(items.map((item) => [item.uid, item])),
    }));
    inject(StoreService).dispatch(...things.map((thing) => addThing(thing as unknown as Thing)));
  }
}
