import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { KeypadComponent, KeypadItem, KeypadItemState, KeypadPushType } from '@hb/controls';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { getItemsFromTask } from '@hb/scenarios/data';
import { assignKeys, readKeyIds } from '@hb/things';
import { getItemsOfThing, type Item, itemUIDtoThingUID } from '@hb/things/data';
import { ScenarioTaskControlBaseComponent } from '../task-creation/scenario-task-control-base.component';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';

const { ACTIVE, DISABLED, INACTIVE } = KeypadItemState;

/** On the keys of the device itself the user chooses those that start the scenario. */
@Component({
  selector: 'hb-scenario-trigger-key-control',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KeypadComponent,
    ScenarioTaskExplanationComponent,
    StepButtonComponent,
    StepPageComponent,
  ],
  template: `
    <hb-step-page>
      <hb-scenario-task-explanation
        picture
        description="SCENARIO_TRIGGER_KEY_CONTROL.DESCRIPTION"
      />
      @if (layout) {
        <hbc-keypad
          [autoRelease]="false"
          [rows]="layout.rows"
          [columns]="layout.columns"
          [items]="keys"
          (onItemChange)="keepChoice()"
        />
      }
      <hb-step-button
        label="SCENARIO_TRIGGER_KEY_CONTROL.BUTTON_LABEL"
        [isDisabled]="chosenItems().length === 0"
        (pressed)="save()"
      />
    </hb-step-page>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    hbc-keypad {
      align-self: center;
      width: min(285px, 100%);
      margin-top: 8px;
    }
  `,
})
export class ScenarioTriggerKeyControlComponent extends ScenarioTaskControlBaseComponent {
  protected override readonly navigationSubTitle = 'SCENARIO_TASK.THING_SETTINGS';

  // Read once: what the devices report does not move their keys.
  private readonly things = [
    ...new Set(Object.keys(this.thingItemUIDs() ?? {}).map(itemUIDtoThingUID)),
  ].map((uid) => this.thingService.getThing(uid));
  private readonly items = this.things
    .flatMap((thing) => getItemsOfThing(thing))
    .filter(({ uid }) => Object.hasOwn(this.thingItemUIDs() ?? {}, uid));

  /** The keypad of the first device that has one. It stands for the keys of the others with the same ids. */
  private readonly keypad = this.things.find((thing) => assignKeys(thing, []).rows > 0);
  protected readonly layout = this.keypad && assignKeys(this.keypad, []);
  private readonly keyIds = readKeyIds(this.keypad);
  /** The longest first, for a uid that ends with "12" also ends with "2". */
  private readonly knownKeyIds = this.things
    .flatMap(readKeyIds)
    .filter(Boolean)
    .sort((a, b) => b.length - a.length);
  private readonly usedItems = getItemsFromTask(this.previousOfType());
  protected readonly keys = this.createKeys();
  protected readonly chosenItems = computed(() =>
    this.keys.flatMap((key, index) =>
      key.state() === ACTIVE ? this.chooseItems(this.keyIds[index]) : [],
    ),
  );

  protected keepChoice(): void {
    this.scenarioActions.changeTaskDraft('KEY', { items: this.chosenItems() });
  }

  protected save(): void {
    const shown = this.keyIds.flatMap((keyId) => this.findItems(keyId));
    const unseen = this.usedItems.filter(
      (uid) => Object.hasOwn(this.thingItemUIDs() ?? {}, uid) && !shown.includes(uid),
    );
    const push = this.storedConfiguration() ?? { pushed: true, pushType: KeypadPushType.SHORT };
    const items = [...this.chosenItems(), ...unseen].map((uid) => [uid, null]);
    this.saveTask(this.createRecord({ ...push, items: Object.fromEntries(items) }));
  }

  private createKeys(): KeypadItem[] {
    const { rows = 0, columns = 0 } = this.layout ?? {};
    const { KEY: draft } = this.taskCreationState().drafts ?? {};
    const known = (draft?.['items'] ?? this.usedItems) as string[];
    return Array.from({ length: rows * columns }, (_, index) => {
      const uids = this.findItems(this.keyIds[index]);
      const isKnown = uids.some((uid) => known.includes(uid));
      const state = uids.length === 0 ? DISABLED : isKnown ? ACTIVE : INACTIVE;
      return new KeypadItem(state, '', Math.floor(index / columns), index % columns);
    });
  }

  /** A key that the edited task used on some of its devices does not spread to the others. */
  private chooseItems(keyId: string | undefined): string[] {
    const items = this.findItems(keyId);
    const used = items.filter((uid) => this.usedItems.includes(uid));
    if (used.length === 0) return items;
    const usedThings = this.usedItems.map(itemUIDtoThingUID);
    return items.filter(
      (uid) => used.includes(uid) || !usedThings.includes(itemUIDtoThingUID(uid)),
    );
  }

  /** The items of the key on all chosen devices. */
  private findItems(keyId: string | undefined): string[] {
    if (!keyId) return [];
    return this.items.filter((item) => this.findKeyId(item) === keyId).map(({ uid }) => uid);
  }

  /** The uid of an item that does not name its key ends with the key's id. */
  private findKeyId({ properties, uid }: Item): string | undefined {
    return properties?.KEY_ID || this.knownKeyIds.find((keyId) => uid.endsWith(keyId));
  }
}
