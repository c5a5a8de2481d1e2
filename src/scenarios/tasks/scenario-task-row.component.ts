import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { isEqual } from '@hb/base-ui/util';
import { ListViewSwipeItemButtonComponent, ListViewSwipeItemComponent } from '@hb/controls';
import { StoreService } from '@hb/core/store';
import {
  deleteTaskInScenario,
  ScenarioActions,
  type ScenarioTask,
  ScenarioTaskKind,
  scenarioTaskListKeys,
  selectScenarios,
} from '@hb/scenarios/data';
import { CoinTextComponent } from '@hb/things';
import { PlainTaskTextService } from './plain-task-text.service';
import { TaskTypeIcons } from './task-icons';
import { ThingTaskTextService } from './thing-task-text.service';

/** A row for one task of the open scenario: something that starts it, that has to hold or that it does. */
@Component({
  selector: 'hb-scenario-task-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CoinTextComponent,
    ListViewSwipeItemButtonComponent,
    ListViewSwipeItemComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './scenario-task-row.component.html',
  styleUrl: './scenario-task-row.component.scss',
})
export class ScenarioTaskRowComponent {
  private readonly plainTaskTextService = inject(PlainTaskTextService);
  private readonly scenarioActions = inject(ScenarioActions);
  private readonly store = inject(StoreService);
  private readonly thingTaskTextService = inject(ThingTaskTextService);

  readonly task = input.required<ScenarioTask>();
  readonly taskType = input.required<ScenarioTaskKind>();
  /** The second line of a task that has no details. */
  readonly additionalText = input('');
  readonly taskCanBeDeleted = input(true);
  /** A template only proposes the task: it is not part of the scenario yet. */
  readonly isPrepared = input(false);
  readonly selected = input(false);
  readonly showSeparator = input(true);
  readonly onClick = output<void>();
  /** The scenario no longer has the task. */
  readonly deletionClicked = output<void>();

  protected readonly texts = computed(
    () =>
      this.plainTaskTextService.describe(this.task(), this.taskType(), this.additionalText()) ??
      this.thingTaskTextService.describe(this.task(), this.additionalText()),
    { equal: isEqual },
  );
  protected readonly iconId = computed(
    () => this.texts().iconId ?? TaskTypeIcons[this.task().category ?? ''],
  );

  protected deleteTask(): void {
    const { currentScenario } = selectScenarios(this.store.getState());
    if (!currentScenario) return;
    const listKey = scenarioTaskListKeys[this.taskType()];
    this.scenarioActions.setCurrentScenario(
      deleteTaskInScenario(currentScenario, listKey, this.task()),
    );
    this.deletionClicked.emit();
  }
}
