import { ChangeDetectionStrategy, Component, computed, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isEqual, NumberUtils } from '@hb/base-ui/util';
import { RadiobuttonComponent, SelectTimeComponent, SwitchComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import type { ScenarioAction, ScenarioDurationUnit } from '@hb/scenarios/data';
import { itemUIDtoThingUID } from '@hb/things/data';
import { ScenarioTaskControlBaseComponent } from '../task-creation/scenario-task-control-base.component';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';
import { BackAfterFieldComponent } from './back-after-field.component';
import { ScenarioActionInitialStateModalComponent } from './initial-state-explanation.component';
import { getShutterLevel, levels } from './level';
import { LevelFieldComponent } from './level-field.component';
import { OptionBoxesComponent } from './option-boxes.component';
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
  protected readonly groupName = NumberUtils.uuidv4();
  protected readonly editor = computed(
    () => taskEditors[this.taskCategory() ?? ''][this.taskType() ?? ''],
  );
  private readonly draft = computed(
    () => this.taskCreationState().drafts?.[this.taskType() ?? ''] ?? {},
  );
  protected readonly level = computed(
    () => {
      const { level = 'SHUTTER' } = this.editor();
      return level === 'SHUTTER' ? getShutterLevel(this.findItems()) : levels[level];
    },
    { equal: isEqual },
  );
  private readonly sources = computed((): TaskSources => ({
    editor: this.editor(),
    previous: this.previousOfType(),
    draft: this.draft(),
    level: this.level(),
  }));
  protected readonly fields = computed(() => readFields(this.sources()));
  protected readonly days = computed(() => (this.fields()['days'] ?? []) as readonly number[]);
  protected readonly isWindowWrong = computed(() =>
    isWindowWrong(this.editor(), this.draft(), this.fields()),
  );
  protected readonly isComplete = computed(() => isComplete(this.sources()));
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
    const hasItems = 'items' in this.editor().fields;
    const items = hasItems && { items: this.thingItemUIDs() ?? {} };
    const task = this.createRecord({ ...this.fields(), ...items });
    this.saveTask({ ...task, ...this.getTimes() });
  }

  private getTimes(): Pick<ScenarioAction, 'backToInitialState' | 'delayedExecution'> {
    const { backToInitialState: stored, delayedExecution } = this.previousOfType() ?? {};
    const value = this.backAfter();
    const unit = this.editor().backAfter as ScenarioDurationUnit;
    const backToInitialState =
      'backAfter' in this.draft() ? { value: Number(value), unit } : stored;
    return {
      ...(value !== null && value !== '' && backToInitialState && { backToInitialState }),
      ...(delayedExecution && { delayedExecution }),
    };
  }

  private findItems() {
    const uids = Object.keys(this.thingItemUIDs() ?? {});
    return uids.flatMap((uid) => {
      const thing = this.thingService.thing(itemUIDtoThingUID(uid))();
      return thing?.items[uid] ?? [];
    });
  }
}
