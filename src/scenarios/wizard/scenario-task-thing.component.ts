import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { getItemsFromTask, ScenarioTaskTextService, selectScenarios } from '@hb/scenarios/data';
import { CoinTextComponent } from '@hb/things';
import { isVisibleThing, ItemCategory, type Thing } from '@hb/things/data';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';
import { ScenarioTaskStepBaseComponent } from '../task-creation/scenario-task-step-base.component';
import { ThingsByRoomComponent } from './things-by-room.component';
import { getSuitableItems, isItemFree } from './usable-items';

/** On this page of the wizard the user ticks the devices that a task is about, or picks the one. */
@Component({
  selector: 'hb-scenario-task-thing',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CoinTextComponent,
    ScenarioTaskExplanationComponent,
    StepButtonComponent,
    StepPageComponent,
    ThingsByRoomComponent,
    TranslatePipe,
  ],
  templateUrl: './scenario-task-thing.component.html',
  styleUrl: './choice-page.scss',
})
export class ScenarioTaskThingComponent extends ScenarioTaskStepBaseComponent {
  private readonly taskTextService = inject(ScenarioTaskTextService);
  private readonly scenario = this.store.signal((state) => selectScenarios(state).currentScenario);

  private readonly taskType = computed(() => this.taskCreationState().taskType);
  protected override readonly navigationTitle = computed(() =>
    this.taskTextService.getScenarioTaskTypeText(this.taskType(), this.taskCategory()),
  );
  protected override readonly navigationSubTitle = 'SCENARIO_TASK_THING.SUBTITLE';

  /** A scenario sounds one siren, and some steps ask for a single device. */
  protected readonly isSingle = computed(
    () => this.taskType() === ItemCategory.ALARM || !!this.taskCreationState().config.singleSelect,
  );
  /** Those of the kind that was chosen one page earlier. This page puts what is ticked in their place. */
  private readonly keys =
    this.taskType() === ItemCategory.KEY ? (this.taskCreationState().items ?? {}) : undefined;

  protected readonly offeredThings = computed(() => {
    const things = this.thingService.thingUIDs().map((uid) => this.thingService.thing(uid)());
    return things.filter((thing): thing is Thing => !!thing && this.isOffered(thing));
  });

  /** In the order of ticking. Until the first tap it is what the edited task is about. */
  private readonly tickedUIDs = signal<readonly string[] | null>(null);
  private readonly previousUIDs = computed(() => {
    const uids = getItemsFromTask(this.taskCreationState().config.previousValue);
    const used = this.offeredThings().filter(({ items }) =>
      uids.some((uid) => Object.hasOwn(items, uid)),
    );
    return used.map(({ uid }) => uid);
  });
  /** One that is no longer offered does not count. */
  protected readonly selectedUIDs = computed(() => {
    const offered = new Set(this.offeredThings().map(({ uid }) => uid));
    return (this.tickedUIDs() ?? this.previousUIDs()).filter((uid) => offered.has(uid));
  });

  protected readonly countText = computed(() => {
    const count = this.selectedUIDs().length;
    if (this.isSingle()) {
      return `SCENARIO_TASK_SINGLE_THING.${count ? 'SELECTED' : 'UNSELECTED'}_THING`;
    }
    return `SCENARIO_TASK_THING.SELECTED_THING${count === 1 ? '' : 'S'}`;
  });

  protected selectThing(uid: string): void {
    const selected = this.selectedUIDs();
    if (this.isSingle()) this.tickedUIDs.set([uid]);
    else if (selected.includes(uid)) this.tickedUIDs.set(selected.filter((other) => other !== uid));
    else this.tickedUIDs.set([...selected, uid]);
  }

  /** With all items of the devices that suit the task. */
  protected addThings(): void {
    const selected = this.offeredThings().filter(({ uid }) => this.selectedUIDs().includes(uid));
    const items = selected.flatMap((thing) => getSuitableItems(thing, this.taskType()));
    // The gateway's tasks for them are found again when the edited task is replaced.
    const record = Object.fromEntries(items.map(({ uid }) => [uid, null]));
    this.scenarioActions.setTaskCreationItems(record);
    this.onNextStep()(this.taskType());
  }

  private isOffered(thing: Thing): boolean {
    const { config } = this.taskCreationState();
    return (
      isVisibleThing(thing) &&
      getSuitableItems(thing, this.taskType()).some(
        (item) =>
          (!this.keys || Object.hasOwn(this.keys, item.uid)) &&
          isItemFree(item, config, this.scenario()),
      )
    );
  }
}
