import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { isEqual } from '@hb/base-ui/util';
import { KeypadComponent, KeypadItem, KeypadItemState, type KeypadPushEvent } from '@hb/controls';
import { ENVIRONMENT } from '@hb/core/settings';
import { StoreService } from '@hb/core/store';
import { ScenarioService, selectScenarios } from '@hb/scenarios/data';
import { ItemStateChangeService, ThingActions } from '@hb/things/data';
import { ThingItemControlBaseComponent } from '../base/thing-item-control-base.component';
import { assignKeys } from './key-assignments';

const { ACTIVE, DISABLED, INACTIVE } = KeypadItemState;

/** How a press at the device shows: how long the key lights up and stays dark in turn, in ms. */
const flashes: Readonly<Record<string, readonly number[]>> = {
  UNKNOWN: [300],
  SINGLE: [300],
  SHORT: [300],
  LONG: [600],
  DOUBLE: [200, 200, 200],
};

/** The keys of a wall switch or remote control, and the scenarios that they start. */
@Component({
  selector: 'hb-thing-item-control-keypad',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KeypadComponent, TranslatePipe],
  templateUrl: './thing-item-control-keypad.component.html',
  styleUrl: './thing-item-control-keypad.component.scss',
})
export class ThingItemControlKeypadComponent extends ThingItemControlBaseComponent {
  private readonly itemStateChangeService = inject(ItemStateChangeService);
  private readonly scenarioService = inject(ScenarioService);
  private readonly timeToAnswer = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly scenarios = inject(StoreService).signal((state) => selectScenarios(state).map);

  private readonly namedScenarios = computed(() =>
    [...this.scenarios().values()].map((scenario) => ({
      ...scenario,
      label: this.scenarioService.getScenarioLabel(scenario),
    })),
  );
  private readonly layout = computed(() => assignKeys(this.thing(), this.namedScenarios()), {
    equal: isEqual,
  });
  protected readonly rows = computed(() => this.layout().rows);
  protected readonly columns = computed(() => this.layout().columns);
  /** Only a key that starts or conditions a scenario can be pressed here. */
  protected readonly keys = computed(() => {
    const { rows, columns, assignments } = this.layout();
    const areLocked = this.thingCommandsDisabled();
    return Array.from({ length: rows * columns }, (_, index) => {
      const isUsable = !areLocked && assignments[index]?.scenarioLabels.length;
      const state = isUsable ? INACTIVE : DISABLED;
      return new KeypadItem(state, '', Math.floor(index / columns), index % columns);
    });
  });
  protected readonly assignments = computed(() =>
    this.layout().assignments.map((assignment, index) => ({
      ...assignment,
      key: this.keys().at(index),
    })),
  );
  protected readonly active = ACTIVE;

  /** Keys that were pressed in the app, and so have lit up, until the gateway reports the press. */
  private readonly ownPresses = new Set<string>();
  private isReplaying = false;
  private timer = 0;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
    inject(ThingActions)
      .keyPresses$.pipe(takeUntilDestroyed())
      .subscribe(({ itemUID, pushType }) => this.replay(itemUID, pushType));
  }

  protected keyClicked({ item: key, pushType }: KeypadPushEvent): void {
    const itemUID = this.layout().assignments[this.keys().indexOf(key)]?.itemUID;
    if (!itemUID || this.thingCommandsDisabled()) return;
    this.ownPresses.add(itemUID);
    setTimeout(() => this.ownPresses.delete(itemUID), this.timeToAnswer);
    this.itemStateChangeService.pushAndResetItemState(
      itemUID,
      { pushed: true, pushType },
      { pushed: false, pushType: 'UNKNOWN' },
    );
  }

  /** Lights up a key that was pressed at the device, one press at a time. */
  private replay(itemUID: string | undefined, pushType = 'UNKNOWN'): void {
    const index = this.layout().assignments.findIndex((one) => one.itemUID === itemUID);
    const key = this.keys().at(index);
    if (!itemUID || index < 0 || !key || this.ownPresses.delete(itemUID) || this.isReplaying)
      return;
    this.flash(key, flashes[pushType] ?? []);
  }

  private flash(key: KeypadItem, [duration, ...others]: readonly number[]): void {
    this.isReplaying = duration !== undefined;
    if (!this.isReplaying) return;
    // Every second duration is a pause, and the last one is light.
    key.state.set(others.length % 2 === 0 ? ACTIVE : INACTIVE);
    this.timer = window.setTimeout(() => {
      key.state.set(INACTIVE);
      this.flash(key, others);
    }, duration);
  }
}
