import { randomUUID } from 'node:crypto';
import type { Home } from '../home/home';
import { checkLabel, Refusal, type Item } from '../home/records';
import { Assignments } from './assignments';
import { furnishScenarios } from './furnish';
import { keepTask } from './keep-task';
import { allTasks, type Scenario, type Task } from './records';
import { carryOut } from './run';

/** Tasks that concern no device. */
const free = new Set([
  ...['MANUAL', 'TIME', 'TIME_SPAN', 'INACTIVITY', 'ASTRO_TIME', 'ASTRO_TIME_SPAN', 'USER_DEVICE'],
  ...['GEOLOCATION', 'NOBODY_HOME', 'SCENARIO_ACTIVATION', 'PUSH_MESSAGE'],
]);

/** What the home does by itself. Times and presence start nothing here, but keys do. */
export class Scenarios {
  modelDate = '';
  readonly assignments = new Assignments();
  private readonly scenarios = new Map<string, Scenario>();

  constructor(private readonly home: Home) {
    for (const scenario of furnishScenarios()) {
      this.scenarios.set(scenario.uid, scenario);
      this.store(scenario);
    }
    home.things.listeners.push((item) => this.runByKey(item));
    home.things.removalListeners.push(() => this.checkAll());
  }

  list(): Scenario[] {
    return [...this.scenarios.values()];
  }

  get(uid: string): Scenario {
    const scenario = this.scenarios.get(uid);
    if (!scenario) throw new Refusal(404, `there is no scenario ${uid}`);
    return scenario;
  }

  add(scenario: Scenario): Scenario {
    if (scenario.uid != null && this.scenarios.has(scenario.uid)) {
      throw new Refusal(409, `${scenario.uid} is there already`);
    }
    const added = this.store({ ...scenario, uid: scenario.uid ?? `scenario:${randomUUID()}` });
    this.home.announce('scenario.scenario-added-event-v1', { scenario: added });
    return added;
  }

  change(scenario: Scenario): Scenario {
    this.get(scenario.uid);
    const changed = this.store(scenario);
    this.home.announce('scenario.scenario-updated-event-v1', { scenario: changed });
    return changed;
  }

  remove(uid: string): void {
    this.get(uid);
    this.scenarios.delete(uid);
    this.touch();
    this.home.announce('scenario.scenario-removed-event-v1', uid);
  }

  setLabel(uid: string, label: string): void {
    this.scenarios.set(uid, { ...this.get(uid), label: checkLabel(label) });
    this.touch();
    this.home.announce('scenario.scenario-label-changed-event-v1', { uid, label });
  }

  setActive(uid: string, active: boolean): void {
    this.scenarios.set(uid, { ...this.get(uid), active });
    this.touch();
    this.home.announce('scenario.scenario-active-changed-event-v1', { uid, active });
  }

  /** Starts what a person may start. */
  runByHand(uid: string): void {
    const scenario = this.get(uid);
    if (!scenario.triggers.some(({ category }) => category === 'MANUAL')) {
      throw new Refusal(409, `${scenario.label} is not run by hand`);
    }
    carryOut(this.home, this, scenario);
  }

  removeAssignment(uid: string): void {
    this.assignments.remove(uid);
    this.checkAll();
  }

  /** Scenarios that name something which has gone are defective from now on. */
  private checkAll(): void {
    for (const scenario of this.list()) {
      const { uid } = scenario;
      const status = this.findStatus(scenario);
      if (status === scenario.status) continue;
      this.scenarios.set(uid, { ...scenario, status });
      this.touch();
      this.home.announce('scenario.scenario-status-changed-event-v1', { uid, status });
    }
  }

  /** Keeps what it knows of a scenario and nothing else, and names its new tasks. */
  private store({ uid, label, active, properties, triggers, actions }: Scenario): Scenario {
    const stored = this.scenarios.get(uid);
    const known = new Set(stored && allTasks(stored).map((task) => task.uid));
    // Each known uid serves one task.
    const keep = (task: Task) => keepTask(task, known.delete(task.uid) ? task.uid : randomUUID());
    const { scenarioTemplate, iconId, color } = properties;
    const scenario: Scenario = {
      uid,
      label: checkLabel(label),
      active: active === true,
      status: 'VALID',
      properties: { scenarioTemplate, iconId, color },
      triggers: triggers.map((trigger) => ({
        ...keep(trigger),
        conditions: (trigger.conditions ?? []).map(keep),
      })),
      actions: actions.map(keep),
    };
    scenario.status = this.findStatus(scenario);
    this.scenarios.set(uid, scenario);
    this.assignments.tie(allTasks(scenario));
    this.touch();
    return scenario;
  }

  private findStatus(scenario: Scenario): Scenario['status'] {
    const isSound = allTasks(scenario).every(({ category, configuration }) => {
      const { item, items = [], geofenceAssignmentUID } = configuration;
      const named = item ? [item] : items;
      return (
        (named.length > 0 || free.has(category)) &&
        named.every((uid) => this.home.things.hasItem(uid)) &&
        (geofenceAssignmentUID == null || this.assignments.has(geofenceAssignmentUID))
      );
    });
    return isSound ? 'VALID' : 'INVALID';
  }

  private runByKey({ category, state, uid }: Item): void {
    const value = state.value as { pushed?: boolean; pushType?: string };
    if (category !== 'KEY' || !value.pushed) return;
    const isPressed = ({ category, configuration, conditions }: Task) =>
      category === 'KEY' &&
      configuration.item === uid &&
      configuration.pushType === value.pushType &&
      !conditions?.length;
    for (const scenario of this.list()) {
      if (scenario.active && scenario.triggers.some(isPressed)) carryOut(this.home, this, scenario);
    }
  }

  private touch(): void {
    this.modelDate = new Date().toISOString();
  }
}
