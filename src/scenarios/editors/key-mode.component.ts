/*
 * Gathers the devices that have key items into groups by their label, lets the user choose one
 * group, and hands its keys to the task being created. The things are read through signals, so
 * groups() follows them. chosen() finds its entry in that same list, which is why the template can
 * compare the two by identity. goOn() stores the items first and only then asks for the next step.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { isEqual, NumberUtils } from '@hb/base-ui/util';
import {
  ListViewComponent,
  ListViewContentItemComponent,
  RadiobuttonComponent,
} from '@hb/controls';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { getItemsFromTask, ScenarioTaskTextService } from '@hb/scenarios/data';
import {
  getItemsOfThing,
  isVisibleThing,
  ItemCategory,
  ThingViewConfigService,
} from '@hb/things/data';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';
import { ScenarioTaskStepBaseComponent } from '../task-creation/scenario-task-step-base.component';

/** Devices with keys that are called the same: usually all of one kind. */
interface KeyGroup {
  /**
   * Must be unique among the groups: the list is tracked by it, and chosenLabel remembers the
   * choice by it.
   */
  readonly label: string;
  readonly iconId: string;
  readonly itemUIDs: readonly string[];
}

/** The first page for keys: which kind of wall switch or remote control it is about. */
@Component({
  selector: 'hb-scenario-trigger-key-mode',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ListViewComponent,
    ListViewContentItemComponent,
    RadiobuttonComponent,
    ScenarioTaskExplanationComponent,
    StepButtonComponent,
    StepPageComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <hb-step-page>
      <hb-scenario-task-explanation picture description="SCENARIO_TRIGGER_KEY_MODE.DESCRIPTION" />
      <hbc-list-view>
        @for (group of groups(); track group.label) {
          <hbc-list-view-content-item
            [itemText]="group.label"
            [selected]="group === chosen()"
            (onClick)="chosenLabel.set(group.label)"
          >
            <hbb-svg-icon class="front-content" [id]="group.iconId" [size]="32" />
            <hbc-radiobutton
              class="back-content"
              [aria-label]="group.label"
              [groupName]="groupName"
              [checked]="group === chosen()"
            />
          </hbc-list-view-content-item>
        } @empty {
          <p>{{ 'SCENARIO_TASK_THING.NO_AVAILABLE_THINGS' | translate }}</p>
        }
      </hbc-list-view>
      <hb-step-button
        label="SCENARIO_TASK_THING.BUTTON_LABEL"
        [isDisabled]="!chosen()"
        (pressed)="goOn()"
      />
    </hb-step-page>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    p {
      color: var(--font-color-secondary);
      text-align: center;
    }
  `,
})
export class ScenarioTriggerKeyModeComponent extends ScenarioTaskStepBaseComponent {
  private readonly taskTextService = inject(ScenarioTaskTextService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  protected override readonly navigationTitle = computed(() =>
    this.taskTextService.getScenarioTaskTypeText(ItemCategory.KEY, this.taskCategory()),
  );
  protected override readonly navigationSubTitle = 'SCENARIO_TASK_THING.SUBTITLE';

  protected readonly groupName = NumberUtils.uuidv4();
  /**
   * findGroups() builds new objects on each run, so without isEqual a recalculation with the same
   * content would still count as a change.
   */
  protected readonly groups = computed(() => this.findGroups(), { equal: isEqual });
  protected readonly chosenLabel = signal<string | null>(null);
  /** Until the first tap, the group that the edited task is about. */
  protected readonly chosen = computed(() => {
    const used = getItemsFromTask(this.taskCreationState().config.previousValue);
    const label = this.chosenLabel();
    // When the edited task uses items of several groups, the first in the list wins. A tapped
    // label that has left the list gives undefined, which disables the button.
    return this.groups().find((group) =>
      label === null ? group.itemUIDs.some((uid) => used.includes(uid)) : group.label === label,
    );
  });

  protected goOn(): void {
    // The UIDs k1 and k2 become { k1: null, k2: null }. The assertion relies on the button being
    // disabled while nothing is chosen.
    const items = this.chosen()!.itemUIDs.map((uid) => [uid, null]);
    this.scenarioActions.setTaskCreationItems(Object.fromEntries(items));
    this.onNextStep()(ItemCategory.KEY);
  }

  private findGroups(): KeyGroup[] {
    const groups = new Map<string, KeyGroup>();
    for (const thingUID of this.thingService.thingUIDs()) {
      const thing = this.thingService.thing(thingUID)();
      const keys = getItemsOfThing(thing, [ItemCategory.KEY]).map(({ uid }) => uid);
      // Things that are gone, hidden or without keys are passed over, so a group has at least one
      // item.
      if (!thing || !isVisibleThing(thing) || keys.length === 0) continue;
      const label = this.viewConfigService.getLabelOfThing(thing);
      // The defaults apply to the first thing with a label; later ones keep its icon and add their
      // keys. Two things called Remote, one with k1 and the next with k2 and k3, end as one group
      // with k1, k2, k3 and the first one's icon.
      const { iconId = this.viewConfigService.getIconIdOfThing(thing), itemUIDs = [] } =
        groups.get(label) ?? {};
      groups.set(label, { label, iconId, itemUIDs: [...itemUIDs, ...keys] });
    }
    return [...groups.values()];
  }
}
