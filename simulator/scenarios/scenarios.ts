/*
 * Holds the scenarios of a home, checks what is sent, and carries out their actions. New and
 * changed scenarios pass through `store`, which keeps known fields, refuses unknown names, works
 * out the status and ties assignments before it puts the result in place. When a device, an
 * assignment or a scenario goes away, `checkAll` updates the status of the scenarios that are
 * left. Actions start by hand in `runByHand` or by a key in `runByKey`, and both end in
 * `carryOut`.
 */
import { randomUUID } from 'node:crypto';
import { Collection } from '../home/collection';
import type { Home } from '../home/home';
import { checkLabel, Refusal, type Item } from '../home/records';
import { recipientsOf } from '../users/recipients-domain';
import { Assignments } from './assignments';
import { furnishScenarios } from './furnish';
import { keepTask } from './keep-task';
import { allTasks, type Scenario, type Task, type TaskConfiguration } from './records';
import { after, holds } from './run';
import { taskTypes, type TaskKind } from './task-types';

/** The scenarios of the home. */
export class Scenarios extends Collection<Scenario> {
  readonly assignments: Assignments;
  /** Devices that a scenario has changed for a while, by item: what they go back to, and when. */
  readonly returns = new Map<string, { value: unknown; timer?: NodeJS.Timeout }>();

  /**
   * The furnished scenarios are in the collection before `store` runs over them, so each finds
   * itself there: its task uids are known, and a name that is gone gives the status INVALID
   * instead of a refusal. `assignments` has to exist by then, because `store` looks names up in it
   * and ties tasks to it.
   */
  constructor(readonly home: Home) {
    super('scenario', furnishScenarios());
    this.assignments = new Assignments(home);
    for (const scenario of this.list()) this.store(scenario);
    home.things.listeners.push((item) => this.runByKey(item));
    home.things.removalListeners.push(() => this.checkAll());
  }

  add(scenario: Scenario): Scenario {
    if (this.has(scenario.uid)) {
      throw new Refusal(409, `${scenario.uid} is there already`);
    }
    const added = this.store({ ...scenario, uid: scenario.uid ?? `scenario:${randomUUID()}` });
    this.home.announce('scenario.scenario-added-event-v1', { scenario: added });
    return added;
  }

  change(scenario: Scenario): Scenario {
    // Called for its refusal: a change with an unknown uid must not create a scenario.
    this.get(scenario.uid);
    const changed = this.store(scenario);
    this.home.announce('scenario.scenario-updated-event-v1', { scenario: changed });
    return changed;
  }

  override remove(uid: string): void {
    super.remove(uid);
    this.home.announce('scenario.scenario-removed-event-v1', uid);
    // Others may name this scenario: without `scenario:presence`, the `all-gone` one becomes
    // INVALID.
    this.checkAll();
  }

  setLabel(uid: string, label: string): void {
    this.put({ ...this.get(uid), label: checkLabel(label) });
    this.home.announce('scenario.scenario-label-changed-event-v1', { uid, label });
  }

  setActive(uid: string, active: boolean): void {
    this.put({ ...this.get(uid), active });
    this.home.announce('scenario.scenario-active-changed-event-v1', { uid, active });
  }

  /** Runs a scenario that people may start, whatever its conditions say. */
  runByHand(uid: string): void {
    const scenario = this.get(uid);
    if (!scenario.triggers.some(({ category }) => category === 'MANUAL')) {
      throw new Refusal(409, `${scenario.label} is not run by hand`);
    }
    this.carryOut(scenario);
  }

  removeAssignment(uid: string): void {
    this.assignments.remove(uid);
    this.checkAll();
  }

  /** Marks scenarios that name something that is gone as defective. */
  private checkAll(): void {
    for (const scenario of this.list()) {
      const { uid } = scenario;
      const status = this.findStatus(scenario);
      if (status === scenario.status) continue;
      this.put({ ...scenario, status });
      this.home.announce('scenario.scenario-status-changed-event-v1', { uid, status });
    }
  }

  /** Stores the known fields of a scenario, and gives its new tasks uids. */
  private store({ uid, label, active, properties, triggers, actions }: Scenario): Scenario {
    const stored = this.find(uid);
    // Empty for a new scenario, so each of its tasks gets a random uid. If two sent tasks share a
    // known uid, the first takes it, `delete` then returns false for the second, and that one gets
    // a new uid.
    const known = new Set(stored && allTasks(stored).map((task) => task.uid));
    const keep = (kind: TaskKind) => (task: Task) => {
      // Each known uid serves one task.
      return keepTask(task, kind, known.delete(task.uid) ? task.uid : randomUUID());
    };
    const { scenarioTemplate, iconId, color } = properties;
    const scenario: Scenario = {
      uid,
      label: checkLabel(label),
      active: active === true,
      status: 'VALID',
      properties: { scenarioTemplate, iconId, color },
      triggers: triggers.map((trigger) => ({
        ...keep('trigger')(trigger),
        conditions: (trigger.conditions ?? []).map(keep('condition')),
      })),
      actions: actions.map(keep('action')),
    };
    // A refusal here comes before `tie` and `put`, so it leaves assignments and scenarios as they
    // were. Names that pass although they are gone make the status INVALID in the next step.
    this.checkNames(scenario, stored);
    scenario.status = this.findStatus(scenario);
    this.assignments.tie(allTasks(scenario));
    return this.put(scenario);
  }

  /**
   * Phones in `recipients` do not count here, as `findNames` leaves them out: a message to a phone
   * that is gone keeps its scenario VALID.
   */
  private findStatus(scenario: Scenario): Scenario['status'] {
    const names = allTasks(scenario).flatMap(findNames);
    return names.every((uid) => this.isThere(uid)) ? 'VALID' : 'INVALID';
  }

  /** Refuses unknown uids in a scenario. Something that is gone may stay if it was named before. */
  private checkNames(scenario: Scenario, stored?: Scenario): void {
    const { things } = this.home;
    const listNames = (task: Task) => [
      ...findNames(task),
      ...(task.configuration.recipients ?? []),
    ];
    const known = new Set(stored && allTasks(stored).flatMap(listNames));
    for (const task of allTasks(scenario)) {
      const { category, configuration } = task;
      const isUnknown = (uid: string) =>
        !known.has(uid) && !this.isThere(uid) && !recipientsOf(this.home).has(uid);
      const unknown = listNames(task).find(isUnknown);
      if (unknown) throw new Refusal(400, `${category}: there is no ${unknown}`);
      const { item } = configuration;
      // `hasItem` guards `getItem`, for a device that is gone may still be named.
      if (item && things.hasItem(item) && things.getItem(item).category !== category) {
        throw new Refusal(400, `${category}: ${item} is of another kind`);
      }
    }
  }

  private isThere(uid: string): boolean {
    return this.home.things.hasItem(uid) || this.assignments.has(uid) || this.has(uid);
  }

  private runByKey({ category, state, uid }: Item): void {
    const value = state.value as { pushed?: boolean; pushType?: string };
    if (category !== 'KEY' || !value.pushed) return;
    const starts = ({ category, configuration, conditions = [] }: Task) =>
      category === 'KEY' &&
      configuration.item === uid &&
      configuration.pushType === value.pushType &&
      conditions.every((condition) => holds(this.home, condition));
    // With `some`, a scenario runs once even if several of its triggers fit the key.
    for (const scenario of this.list()) {
      if (scenario.active && scenario.triggers.some(starts)) this.carryOut(scenario);
    }
  }

  private carryOut({ actions }: Scenario): void {
    for (const action of actions) {
      const { category, configuration, delayedExecution } = action;
      const { perform } = taskTypes.action[category];
      // `after` swallows a `Refusal`, so one device out of reach does not stop the actions behind
      // it. A delayed action does not hold them up either.
      after(delayedExecution, () =>
        perform?.(this, configuration as Required<TaskConfiguration>, action),
      );
    }
  }
}

/** The devices, presences and scenarios that a task names. */
function findNames({ configuration }: Task): string[] {
  const { item = [], items, geofenceAssignmentUID = [], scenario = [] } = configuration;
  // `flat` removes the empty arrays that stand for absent fields: a task with just the `item` 'a'
  // gives ['a', [], [], []] and then ['a'].
  return [item, items ?? [], geofenceAssignmentUID, scenario].flat();
}
