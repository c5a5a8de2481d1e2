/*
 * Turns a task into a title, details and sometimes a count, for the categories listed in
 * `descriptions`. `describe` looks up the function for the category, lets it word the task from
 * its configuration and the store, and fills the gaps with the name of the type and the caller's
 * text. Whatever a task refers to may not have loaded yet, so a place or scenario is called
 * missing only once the matching flag says that its list is known.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { translateIfKey } from '@hb/base-ui/util';
import { StoreService } from '@hb/core/store';
import {
  type GeofenceAssignment,
  GeofenceStateBehaviour,
  getAssignmentOfTask,
  ScenarioService,
  type ScenarioTask,
  ScenarioTaskKind,
  ScenarioTaskTextService,
  selectScenarios,
} from '@hb/scenarios/data';
import { describeGeofence, selectGeofences } from '@hb/users/data';
import type { TaskTexts } from './task-texts';
import { ScenarioTimePeriodService, type TimePeriod } from './time-period.service';

/** A task that gets no title here bears the name of its type. */
type Describe = (task: ScenarioTask, kind: ScenarioTaskKind) => Partial<TaskTexts>;

/**
 * Puts tasks into words that concern no device: times, presence, messages and other scenarios. Read it
 * in a `computed()`: it follows what the tasks name.
 */
@Injectable({ providedIn: 'root' })
export class PlainTaskTextService {
  private readonly scenarioService = inject(ScenarioService);
  private readonly taskTextService = inject(ScenarioTaskTextService);
  private readonly timePeriodService = inject(ScenarioTimePeriodService);
  private readonly translateService = inject(TranslateService);

  private readonly store = inject(StoreService);
  private readonly assignments = this.store.signal((state) => selectScenarios(state).assignments);
  private readonly areAssignmentsKnown = this.store.signal(
    (state) => selectScenarios(state).areAssignmentsKnown,
  );
  private readonly areScenariosKnown = this.store.signal(
    (state) => selectScenarios(state).hasLoaded,
  );
  private readonly geofences = this.store.signal((state) => selectGeofences(state).map);
  private readonly areGeofencesKnown = this.store.signal(
    (state) => !!selectGeofences(state).hasLoaded,
  );
  /**
   * Undefined while no scenario is open, which counts as no.
   */
  private readonly isRunByHand = this.store.signal((state) =>
    selectScenarios(state).currentScenario?.triggers?.some(({ category }) => category === 'MANUAL'),
  );

  /**
   * This and `describePresence` are fields that `descriptions` reads while it is being
   * initialized, so both must stay above it.
   */
  private readonly describeTime: Describe = ({ configuration }) => ({
    details: this.timePeriodService.getTimePeriodText((configuration ?? {}) as TimePeriod),
  });

  /**
   * Goes from the task to its assignment and from there to the place. If the place isn't found,
   * the details are either the notice that it is missing or, while data may still arrive, empty.
   * The count of devices is given in both cases, and is 0 without an assignment.
   */
  private readonly describePresence: Describe = (task, kind) => {
    const assignment = getAssignmentOfTask(task, this.assignments());
    const place = this.geofences().get(assignment?.geofenceUID ?? '');
    const count = assignment?.deviceUUIDs.length ?? 0;
    if (!place) {
      const isMissing = this.isPlaceMissing(task, assignment);
      return {
        details: isMissing ? this.text('SCENARIO_TASK_LIST_ITEM.MISSING_PLACE') : '',
        count,
      };
    }
    // Any other behaviour is worded as outside or left.
    const isInside =
      assignment?.geofenceStateBehaviour === GeofenceStateBehaviour.SOMEBODY_ENTERED_FENCE;
    return { details: `${describeGeofence(place)} ${this.describeWay(isInside, kind)}`, count };
  };

  /** By category. `ThingTaskTextService` describes all others. */
  private readonly descriptions: Readonly<Record<string, Describe>> = {
    TIME: this.describeTime,
    TIME_SPAN: this.describeTime,
    ASTRO_TIME: ({ configuration }) => this.describeSun('ASTRO_TIME', configuration?.['astroTime']),
    ASTRO_TIME_SPAN: ({ configuration }) =>
      this.describeSun('ASTRO_TIME_SPAN', configuration?.['astroTimeSpan']),
    MANUAL: () => ({
      details: this.isRunByHand() ? this.text('SCENARIO_TASK_MANUAL_LIST_ITEM.ACTIVE') : '',
    }),
    GEOLOCATION: this.describePresence,
    NOBODY_HOME: this.describePresence,
    PUSH_MESSAGE: ({ configuration }) => ({
      // A template proposes its text as a translation key.
      details: translateIfKey(this.translateService, configuration?.['message'] as string),
      count: configuration?.recipients?.length ?? 0,
    }),
    SCENARIO_ACTIVATION: ({ configuration }) => this.describeActivation(configuration ?? {}),
  };

  /** Describes a task that concerns no device. Undefined for all others. */
  describe(
    task: ScenarioTask,
    kind: ScenarioTaskKind,
    additionalText: string,
  ): TaskTexts | undefined {
    // A category that isn't in the table yields undefined here, and the last line passes that on
    // instead of a text with only a title.
    const texts = this.descriptions[task.category ?? '']?.(task, kind);
    const title = this.taskTextService.getScenarioTaskTypeText(task.category, kind);
    // The order matters: a title from the description, such as the label of a scenario, replaces
    // the name of the type. Empty details give way to the additional text.
    return texts && { title, ...texts, details: texts.details || additionalText };
  }

  /**
   * The type and the moment form the translation key: type ASTRO_TIME with moment X gives
   * SCENARIO_TASK_LIST_ITEM.ASTRO_TIME.X. Without a moment there is no key to look up, so the
   * details stay empty.
   */
  private describeSun(type: string, moment: unknown): Partial<TaskTexts> {
    return {
      details: moment == null ? '' : this.text(`SCENARIO_TASK_LIST_ITEM.${type}.${moment}`),
    };
  }

  /** Itself, or the assignment that ties the task to it. */
  private isPlaceMissing(
    { configuration }: ScenarioTask,
    assignment: GeofenceAssignment | undefined,
  ): boolean {
    // With an assignment, only its place can be missing, so the list of places must have loaded.
    // Without one, the task must name an assignment and the assignments must be known; a task that
    // names none isn't reported.
    if (assignment) return this.areGeofencesKnown();
    return this.areAssignmentsKnown() && Boolean(configuration?.geofenceAssignmentUID);
  }

  /**
   * A condition asks for a state, being inside or outside. Other kinds are worded as the event of
   * entering or leaving.
   */
  private describeWay(isInside: boolean, kind: ScenarioTaskKind): string {
    const [inside, outside] =
      kind === ScenarioTaskKind.SCENARIO_CONDITION
        ? ['SCENARIO_TASK_LIST_ITEM.GEOFENCE_INSIDE', 'SCENARIO_TASK_LIST_ITEM.GEOFENCE_OUTSIDE']
        : ['SCENARIO_TASK_LIST_ITEM.GEOFENCE_ENTERED', 'SCENARIO_TASK_LIST_ITEM.GEOFENCE_LEFT'];
    return this.text(isInside ? inside : outside);
  }

  private describeActivation({ value, scenario: uid }: Readonly<Record<string, unknown>>) {
    // The service hands out a signal, which is read at once so that a surrounding `computed()`
    // follows changes of that scenario.
    const target = typeof uid === 'string' ? this.scenarioService.scenario(uid)() : undefined;
    if (uid && !target && this.areScenariosKnown()) {
      return { details: this.text('SCENARIO_TASK_LIST_ITEM.GONE_SCENARIO'), count: 0 };
    }
    // Without a target, the title is left out and `describe` uses the name of the type. Only a
    // value of exactly true reads as active, so a missing one reads as inactive.
    return {
      ...(target && { title: this.scenarioService.getScenarioLabel(target) }),
      details: this.text(
        value === true
          ? 'SCENARIO_TASK_SCENARIO_ACTIVATION_LIST_ITEM.ACTIVE'
          : 'SCENARIO_TASK_SCENARIO_ACTIVATION_LIST_ITEM.INACTIVE',
      ),
    };
  }

  private text(key: string): string {
    return this.translateService.instant(key);
  }
}
