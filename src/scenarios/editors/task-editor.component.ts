/*
 * Shows and saves the settings of one task, driven by its entry in `taskEditors`. The controls
 * write single fields into a draft in the store. `sources` joins that draft with the editor, the
 * stored task and the range of the devices, and the functions of `task-draft` derive from it what
 * is shown and whether it can be saved. Saving goes one of two ways: most tasks get a
 * configuration, while presence tasks get an assignment of place and phones. As the draft is in
 * the store, it outlives this component.
 */
import { ChangeDetectionStrategy, Component, computed, inject, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ArrayUtils, isEqual, NumberUtils } from '@hb/base-ui/util';
import { RadiobuttonComponent, SelectTimeComponent, SwitchComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import {
  assign,
  createGeofenceAssignmentUID,
  type GeofenceAssignment,
  getAssignmentOfTask,
  selectScenarios,
  type TaskConfiguration,
  type TaskDraft,
  type TaskDuration,
} from '@hb/scenarios/data';
import { getItemsOfThing, itemUIDtoThingUID } from '@hb/things/data';
import { ScenarioTaskControlBaseComponent } from '../task-creation/scenario-task-control-base.component';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';
import {
  type BackAfter,
  BackAfterFieldComponent,
  isTimeMissing,
} from './back-after-field.component';
import { ScenarioActionInitialStateModalComponent } from './initial-state-explanation.component';
import { addOption, getShutterLevel, levels } from './level';
import { LevelFieldComponent } from './level-field.component';
import { OptionBoxesComponent } from './option-boxes.component';
import { PickFieldComponent } from './pick-field.component';
import { PickOptionsService } from './pick-options.service';
import type { PickOption } from './pick-page.component';
import { isComplete, isWindowWrong, readFields, type TaskSources } from './task-draft';
import { type PickRow, taskEditors } from './task-editors';
import { WeekdayChoiceComponent } from './weekday-choice.component';

/**
 * Counts in the unit of the editor: 5 minutes for a switch, but 5 hours for a shutter.
 */
const USUAL_TIME = 5;

/** The last page for most tasks, where the user sets what a task means. `taskEditors` tells what is on it. */
@Component({
  selector: 'hb-task-editor',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BackAfterFieldComponent,
    LevelFieldComponent,
    OptionBoxesComponent,
    PickFieldComponent,
    RadiobuttonComponent,
    ScenarioTaskExplanationComponent,
    SelectTimeComponent,
    StepButtonComponent,
    StepPageComponent,
    SwitchComponent,
    TranslatePipe,
    WeekdayChoiceComponent,
  ],
  templateUrl: './task-editor.component.html',
  styleUrl: './task-editor.component.scss',
})
export class TaskEditorComponent extends ScenarioTaskControlBaseComponent {
  private readonly pickOptionsService = inject(PickOptionsService);
  private readonly assignments = this.store.signal((state) => selectScenarios(state).assignments);

  protected readonly groupName = NumberUtils.uuidv4();
  /**
   * Needs a category that `taskEditors` knows, as the lookup of the type would throw without one.
   * Being computed, it is first read when the inputs are set.
   */
  protected readonly editor = computed(
    () => taskEditors[this.taskCategory() ?? ''][this.taskType() ?? ''],
  );

  private readonly itemUIDs = computed(() => Object.keys(this.thingItemUIDs() ?? {}));
  /** The devices of the chosen items. They change with each of their reports. */
  private readonly things = computed(() =>
    this.itemUIDs().flatMap((uid) => this.thingService.thing(itemUIDtoThingUID(uid))() ?? []),
  );
  /**
   * Compared by content, because the devices change with each report. Without `isEqual`, each
   * report would renew all that depends on the range, even if it stayed the same.
   */
  protected readonly level = computed(
    () => {
      // Editors without a level fall through to the shutter's range. That has no effect on their
      // fields, since `readFields` fits a value only if the editor names a level.
      const { level = 'SHUTTER' } = this.editor();
      if (level === 'ENERGY_CURRENT') {
        // The stored value is handed over as an option, so that one outside the usual choices can
        // still be shown.
        return addOption(levels[level], this.storedConfiguration()?.['value']);
      }
      // Returns before the devices are read, so only the shutter's range depends on them. Chosen
      // items that no longer exist are left out below.
      if (level !== 'SHUTTER') return levels[level];
      const items = this.things().flatMap((thing) => getItemsOfThing(thing));
      return getShutterLevel(
        this.itemUIDs().flatMap((uid) => items.find((item) => item.uid === uid) ?? []),
      );
    },
    { equal: isEqual },
  );
  /** The rows that open a page, with what there is to choose. */
  protected readonly picks = computed(() => {
    // Each row gets its own computed options, compared by content, so a report of a device does
    // not renew rows whose options stay equal.
    const { picks = [], texts } = this.editor();
    return picks.map((pick) => ({
      ...pick,
      options: computed(() => this.findOptions(pick, texts), { equal: isEqual }),
    }));
  });

  /** Which place and phones the edited task watches. The gateway may tell it only after this page is open. */
  private readonly assignment = computed(() => {
    // Undefined for a new task, and also until the assignment has arrived. `sources` follows when
    // it does.
    const task = this.previousOfType();
    return task && getAssignmentOfTask(task, this.assignments());
  });
  /**
   * Drafts are kept by type, so what was set for one type does not show up in another.
   */
  private readonly draft = computed(
    () => this.taskCreationState().drafts?.[this.taskType() ?? ''] ?? {},
  );
  /**
   * The configuration of a presence task only names its assignment, so the assignment is what
   * counts as stored there.
   */
  private readonly sources = computed((): TaskSources => ({
    editor: this.editor(),
    stored: this.editor().isPresence
      ? (this.assignment() as TaskDraft | undefined)
      : this.previousOfType()?.configuration,
    draft: this.draft(),
    level: this.level(),
  }));

  protected readonly fields = computed((): TaskDraft => {
    const fields = readFields(this.sources());
    const tones = this.picks()
      .find(({ kind }) => kind === 'TONE')
      ?.options();
    // A tone of 0 counts as not chosen. Only a new task then gets the first tone of the list, or 0
    // while the list is empty. An edited task stays without one until the user picks it.
    const isOpen = !fields['tone'] && !this.storedConfiguration();
    return tones && isOpen ? { ...fields, tone: tones[0]?.value ?? 0 } : fields;
  });
  protected readonly days = computed(() => (this.fields()['days'] ?? []) as readonly number[]);
  protected readonly isWindowWrong = computed(() => isWindowWrong(this.sources()));
  protected readonly isComplete = computed(() => {
    const fields = this.fields();
    // Somebody else may have deleted what was chosen.
    const choices = this.picks().filter(({ kind }) => kind === 'PLACE' || kind === 'SCENARIO');
    // Holds for editors without such rows too, as `every` is true for an empty list.
    const areThere = choices.every(({ field, options }) =>
      options().some(({ value }) => value === fields[field]),
    );
    const backAfter = this.backAfter();
    return isComplete(this.sources()) && areThere && (!backAfter || !isTimeMissing(backAfter));
  });
  /** Null while the device does not go back. */
  protected readonly backAfter = computed(() => {
    // The default applies only to undefined. A null in the draft means that the user has turned
    // going back off, and it must not bring the stored duration back.
    const { backAfter = this.previousOfType()?.backToInitialState ?? null } = this.draft();
    return backAfter as BackAfter | null;
  });

  private findOptions(pick: PickRow, texts: string): PickOption[] {
    const stored = this.storedConfiguration()?.[pick.field];
    // Only the first device decides on the options, also when several are chosen.
    return this.pickOptionsService.getOptions(pick, texts, this.things()[0], stored);
  }

  protected override setNavigationTitles(): void {
    // Read untracked, so that a caller that tracks signals does not come to depend on the editor
    // or the title.
    const { subTitle = 'SCENARIO_TASK.THING_SETTINGS' } = untracked(this.editor);
    this.scenarioActions.setTaskCreationNavigationTitles(untracked(this.navigationTitle), subTitle);
  }

  protected timeOf(field: string): string {
    return this.fields()[field] as string;
  }

  protected change(field: string, value: unknown): void {
    // Replaces one field of the draft. Its mere presence there marks the field as set by the user,
    // even if the value equals the stored one.
    this.scenarioActions.changeTaskDraft(this.taskType() ?? '', { [field]: value });
  }

  protected toggleDay(day: number): void {
    this.change('days', ArrayUtils.toggle(this.days(), day));
  }

  /** The device goes back from now on, and a page tells what that means. */
  protected explainBackAfter(): void {
    const unit = this.editor().backAfter;
    // Already in the draft before the page opens, so it stays whichever way the user leaves that
    // page.
    this.change('backAfter', { value: USUAL_TIME, unit });
    void this.navigationController?.pushComponent(
      ScenarioActionInitialStateModalComponent,
      {},
      true,
    );
  }

  protected save(): void {
    const { backAfter, fields, isPresence } = this.editor();
    if (isPresence) return this.savePresence();
    // The chosen devices replace stored ones, but only for editors that list `items`. Switching a
    // scenario, for instance, gets none.
    const task = this.createRecord({
      ...this.getConfiguration(),
      ...('items' in fields && { items: this.thingItemUIDs() ?? {} }),
    });
    // Null becomes undefined, and the key is written even then, which clears a duration that the
    // task had before. Editors without `backAfter` do not touch the key.
    const backToInitialState = (this.backAfter() ?? undefined) as TaskDuration | undefined;
    this.saveTask({ ...task, ...(backAfter && { backToInitialState }) });
  }

  /**
   * Fields may show the gateway's value rounded, or a usual one for one that is missing. Of such a task,
   * only what the user has set is saved.
   */
  private getConfiguration(): TaskConfiguration {
    const stored = this.storedConfiguration();
    if (!stored) return this.fields();
    // Example: a stored 64.5 that the page shows rounded is not in the draft, so 64.5 is saved
    // again. Once the user sets the value, the fitted one from `fields` is taken.
    const changed = Object.entries(this.fields()).filter(([field]) => field in this.draft());
    return { ...stored, ...Object.fromEntries(changed) };
  }

  private savePresence(): void {
    const known = this.assignment();
    const phones = this.thingItemUIDs();
    // The order matters: what is known overrides the null, and the fields override what is known.
    // An edited assignment keeps its uid, a new one gets its own. The phones come from the page
    // before, and anything but a list counts as none.
    const assignment = {
      scenarioComponentUID: null,
      ...known,
      ...this.fields(),
      uid: known?.uid ?? createGeofenceAssignmentUID(),
      deviceUUIDs: Array.isArray(phones) ? phones : [],
    } as GeofenceAssignment;
    this.saveTask(assign(this.createRecord({}), assignment));
  }
}
