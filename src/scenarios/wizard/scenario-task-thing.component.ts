import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ArrayUtils, isEqual } from '@hb/base-ui/util';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { getItemsFromTask, ScenarioTaskTextService, selectScenarios } from '@hb/scenarios/data';
import { isVisibleThing, ItemCategory, itemUIDtoThingUID, type Thing } from '@hb/things/data';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';
import { ScenarioTaskStepBaseComponent } from '../task-creation/scenario-task-step-base.component';
import { ThingsByRoomComponent } from './things-by-room.component';
import { TickedCountComponent } from './ticked-count.component';
import { chooseItems, getSuitableItems, isItemFree } from './usable-items';

/** On this page of the wizard the user ticks the devices that a task is about, or picks the one. */
@Component({
  selector: 'hb-scenario-task-thing',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ScenarioTaskExplanationComponent,
    StepButtonComponent,
    StepPageComponent,
    SvgIconComponent,
    ThingsByRoomComponent,
    TickedCountComponent,
    TranslatePipe,
  ],
  templateUrl: './scenario-task-thing.component.html',
  styles: `
    .scenario-task-thing__choice {
      display: flex;
      gap: 8px;
      align-items: center;
      min-height: 32px;
    }

    span {
      display: grid;
      place-items: center;
      width: 32px;
      height: 32px;
      border-radius: 50%;
      background: var(--brand-color-primary);
      color: var(--font-color-inverted);
    }

    .scenario-task-thing__empty {
      color: var(--font-color-secondary);
      text-align: center;
    }
  `,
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
  /** For a task about keys: those of the kind that was chosen one page earlier. */
  private readonly keys =
    this.taskType() === ItemCategory.KEY ? (this.taskCreationState().items ?? {}) : undefined;

  /** Equal lists count as the same one, so that reports of devices redraw nothing. */
  protected readonly offeredUIDs = computed(
    () => {
      const uids = this.thingService.thingUIDs();
      return uids.filter((uid) => this.isOffered(this.thingService.thing(uid)()));
    },
    { equal: isEqual },
  );

  /** In the order of ticking. Null until the first tap: then the devices of the edited task are ticked. */
  private readonly tickedUIDs = signal<readonly string[] | null>(null);
  private readonly previousUIDs = computed(() => {
    const uids = getItemsFromTask(this.taskCreationState().config.previousValue);
    return [...new Set(uids.map(itemUIDtoThingUID))];
  });
  /** The ticked devices that are still offered. */
  protected readonly selectedUIDs = computed(() => {
    const offered = new Set(this.offeredUIDs());
    return (this.tickedUIDs() ?? this.previousUIDs()).filter((uid) => offered.has(uid));
  });

  protected selectThing(uid: string): void {
    this.tickedUIDs.set(this.isSingle() ? [uid] : ArrayUtils.toggle(this.selectedUIDs(), uid));
  }

  protected addThings(): void {
    const { previousValue } = this.taskCreationState().config;
    const selected = this.offeredUIDs().filter((uid) => this.selectedUIDs().includes(uid));
    const items = selected.flatMap((uid) =>
      chooseItems(this.thingService.getThing(uid), this.taskType(), previousValue),
    );
    // The gateway's tasks for them are found again when the edited task is replaced.
    const record = [...items, ...this.findUnseenItems()].map((uid) => [uid, null]);
    this.scenarioActions.setTaskCreationItems(Object.fromEntries(record));
    this.onNextStep()(this.taskType());
  }

  /** Whoever ticks nothing leaves also those devices of the home in the task that this page cannot show. */
  private findUnseenItems(): string[] {
    const { previousValue } = this.taskCreationState().config;
    if (this.tickedUIDs() || previousValue?.category !== this.taskType()) return [];
    return getItemsFromTask(previousValue).filter((uid) => {
      const thing = this.thingService.getThing(itemUIDtoThingUID(uid));
      return thing && !this.offeredUIDs().includes(thing.uid);
    });
  }

  private isOffered(thing: Thing | undefined): boolean {
    const { config } = this.taskCreationState();
    return (
      thing !== undefined &&
      isVisibleThing(thing) &&
      getSuitableItems(thing, this.taskType()).some(
        (item) =>
          (!this.keys || Object.hasOwn(this.keys, item.uid)) &&
          isItemFree(item, config, this.scenario()),
      )
    );
  }
}
