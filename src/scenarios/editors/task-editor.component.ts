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
  type ScenarioAction,
  type ScenarioDurationUnit,
  selectScenarios,
  type TaskDraft,
} from '@hb/scenarios/data';
import { getItemsOfThing, itemUIDtoThingUID } from '@hb/things/data';
import { ScenarioTaskControlBaseComponent } from '../task-creation/scenario-task-control-base.component';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';
import { BackAfterFieldComponent } from './back-after-field.component';
import { findImageItems } from './image-items';
import { ScenarioActionInitialStateModalComponent } from './initial-state-explanation.component';
import { getShutterLevel, levels } from './level';
import { LevelFieldComponent } from './level-field.component';
import { OptionBoxesComponent } from './option-boxes.component';
import { PickFieldComponent } from './pick-field.component';
import { PickOptionsService } from './pick-options.service';
import { isComplete, isWindowWrong, readFields, type TaskSources } from './task-draft';
import { taskEditors } from './task-editors';
import { WeekdayChoiceComponent } from './weekday-choice.component';

const USUAL_TIME = 5;

/** The page on which the user says exactly what a task means. What there is to set, a table tells. */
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
  protected readonly editor = computed(
    () => taskEditors[this.taskCategory() ?? ''][this.taskType() ?? ''],
  );

  private readonly itemUIDs = computed(() => Object.keys(this.thingItemUIDs() ?? {}));
  /** Of the chosen items. They change with each report. */
  private readonly things = computed(() =>
    this.itemUIDs().flatMap((uid) => this.thingService.thing(itemUIDtoThingUID(uid))() ?? []),
  );
  protected readonly level = computed(
    () => {
      const { level = 'SHUTTER' } = this.editor();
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
    const { picks = [], texts } = this.editor();
    return picks.map((pick) => ({
      ...pick,
      options: computed(() => this.pickOptionsService.getOptions(pick, texts, this.things()[0]), {
        equal: isEqual,
      }),
    }));
  });

  private readonly items = computed(() => {
    const chosen = this.thingItemUIDs() ?? {};
    if (Array.isArray(chosen) || !('imageCount' in this.editor().fields)) return chosen;
    const uids = findImageItems(this.things(), Object.keys(chosen));
    return Object.fromEntries(uids.map((uid) => [uid, chosen[uid]]));
  });

  /** What the edited task says of presence can come only after this page. */
  private readonly assignment = computed(() => {
    const task = this.previousOfType();
    return task && getAssignmentOfTask(task, this.assignments());
  });
  private readonly draft = computed(
    () => this.taskCreationState().drafts?.[this.taskType() ?? ''] ?? {},
  );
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
    return tones && !fields['tone'] ? { ...fields, tone: tones[0]?.value ?? 0 } : fields;
  });
  protected readonly days = computed(() => (this.fields()['days'] ?? []) as readonly number[]);
  protected readonly isWindowWrong = computed(() =>
    isWindowWrong(this.editor(), this.draft(), this.fields()),
  );
  protected readonly isComplete = computed(() => {
    const { fields, isPresence } = this.editor();
    const { geofenceUID } = this.fields();
    const isPlaceKnown = this.picks()[0]
      ?.options()
      .some(({ value }) => value === geofenceUID);
    const hasPicture = !('imageCount' in fields) || Object.keys(this.items()).length > 0;
    return isComplete(this.sources()) && (!isPresence || isPlaceKnown) && hasPicture;
  });
  /** Null while the device does not go back. */
  protected readonly backAfter = computed(() => {
    const { backAfter = this.previousOfType()?.backToInitialState?.value ?? null } = this.draft();
    return backAfter as number | string | null;
  });

  protected override setNavigationTitles(): void {
    const { subTitle = 'SCENARIO_TASK.THING_SETTINGS' } = untracked(this.editor);
    this.scenarioActions.setTaskCreationNavigationTitles(untracked(this.navigationTitle), subTitle);
  }

  protected timeOf(field: string): string {
    return this.fields()[field] as string;
  }

  protected change(field: string, value: unknown): void {
    this.scenarioActions.changeTaskDraft(this.taskType() ?? '', { [field]: value });
  }

  protected toggleDay(day: number): void {
    this.change('days', ArrayUtils.toggle(this.days(), day));
  }

  /** The device goes back from now on, and a page tells what that means. */
  protected explainBackAfter(): void {
    this.change('backAfter', USUAL_TIME);
    void this.navigationController?.pushComponent(
      ScenarioActionInitialStateModalComponent,
      {},
      true,
    );
  }

  protected save(): void {
    if (this.editor().isPresence) return this.savePresence();
    const hasItems = 'items' in this.editor().fields;
    const task = this.createRecord({ ...this.fields(), ...(hasItems && { items: this.items() }) });
    const backToInitialState = this.getBackToInitialState();
    this.saveTask({ ...task, ...(backToInitialState && { backToInitialState }) });
  }

  private savePresence(): void {
    const known = this.assignment();
    const phones = this.thingItemUIDs();
    const assignment = {
      ...this.fields(),
      uid: known?.uid ?? createGeofenceAssignmentUID(),
      deviceUUIDs: Array.isArray(phones) ? phones : [],
      scenarioComponentUID: known?.scenarioComponentUID ?? null,
    } as GeofenceAssignment;
    this.saveTask(assign(this.createRecord({}), assignment));
  }

  private getBackToInitialState(): ScenarioAction['backToInitialState'] {
    const { backAfter } = this.draft();
    if (backAfter === undefined) return this.previousOfType()?.backToInitialState;
    const value = Number(backAfter); // An empty field counts as 0.
    return value ? { value, unit: this.editor().backAfter as ScenarioDurationUnit } : undefined;
  }
}
