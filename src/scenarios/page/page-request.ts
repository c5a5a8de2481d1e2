import type { Type } from '@angular/core';
import type { BaseView, Bindings } from '@hb/base-ui/navigation';
import type { ScenarioTask, ScenarioTaskKind, ScenarioTrigger } from '@hb/scenarios/data';

/** A page on which users choose something, and what it gets. */
export interface PageRequest {
  readonly component: Type<BaseView>;
  readonly config: Bindings;
}

/** A task that the user wants to make or to change. */
export interface TaskRequest {
  readonly taskCategory: ScenarioTaskKind;
  /** The type of the task. Without it, the user chooses. */
  readonly entryPoint?: string;
  /** The task to change. */
  readonly previousValue?: ScenarioTask;
  /** For a condition, its trigger. */
  readonly parentTrigger?: ScenarioTrigger;
}
