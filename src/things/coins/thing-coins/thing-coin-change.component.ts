/*
 * Makes a coin that shows the state of a switch and changes it when pressed. The thing's primary
 * and secondary items are searched for switches: one that can be written is preferred for both
 * showing and changing, and a read-only one can only be shown. Text and style follow the shown
 * item, while `isOn`, `isLocked` and `press` follow the writable one.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import {
  getItemsOfThing,
  type Item,
  ItemAccessMode,
  ItemStateChangeService,
  ItemStateType,
} from '@hb/things/data';
import { createSwitchStyle } from '../coin-style';
import { ThingCoinBaseComponent } from './thing-coin-base.component';
import { ThingCoinFaceComponent } from './thing-coin-face.component';

/** A switch: filled while the thing is on, and a tap turns it on or off. */
@Component({
  selector: 'hb-thing-coin-change',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ThingCoinFaceComponent],
  template: `<hb-thing-coin-face [coin]="this" />`,
})
export class ThingCoinChangeComponent extends ThingCoinBaseComponent {
  private readonly itemStateChangeService = inject(ItemStateChangeService);

  readonly block = 'hb-coin-change';

  /** The switches among the thing's most important items. A brightness, for example, is none. */
  private readonly switches = computed(() => {
    const thing = this.thing();
    if (!thing) return [];
    // The primary category comes first, so its switches win in the searches below. If the primary
    // switch is read-only and the secondary one writable, the secondary one is both shown and
    // changed.
    return [
      this.viewConfigService.getPrimaryItemCategory(thing),
      this.viewConfigService.getSecondaryItemCategory(thing),
    ]
      .flatMap((category) => (category ? getItemsOfThing(thing, [category]) : []))
      .filter(({ state }) => state.type === ItemStateType.ON_OFF);
  });
  private readonly switchItem = computed(() =>
    this.switches().find(({ state }) => state.accessType === ItemAccessMode.READ_WRITE),
  );
  /** The switch whose state shows. It may be one that can only be read. */
  private readonly shownItem = computed(() => this.switchItem() ?? this.switches().at(0));
  /**
   * Stays null for a read-only switch, even while `style` shows that switch as filled.
   */
  override readonly isOn = computed(() => this.readState(this.switchItem()));
  override readonly isLocked = computed(() => {
    const [thing, item] = [this.thing(), this.switchItem()];
    return thing && item ? this.viewConfigService.isSwitchLocked(thing, item) : false;
  });
  override readonly text = computed(() => {
    const item = this.shownItem();
    return item ? this.describe(item) : '';
  });
  /**
   * With no switch to show, the state is null and the coin gets no colour classes.
   */
  override readonly style = computed(() =>
    createSwitchStyle(this.color(), this.readState(this.shownItem())),
  );

  /**
   * Without a writable switch, a tap opens the thing as on other coins. With one, it is ignored
   * while the switch is locked or commands are not allowed.
   */
  override press(): void {
    const thing = this.thing();
    const item = this.switchItem();
    if (!item) return super.press();
    if (!thing || this.isLocked()) return;
    if (!this.viewConfigService.areThingCommandsAllowed(thing)) return;
    // An unknown state is null, and its negation is true, so the first tap then turns the thing
    // on.
    this.itemStateChangeService.changeItemState(item, !this.isOn());
  }

  /**
   * The cast relies on callers passing only items of `switches`, which are all of type ON_OFF.
   */
  private readState(item: Item | undefined): boolean | null {
    return item ? (this.thingService.getItemValue(item) as boolean | null) : null;
  }
}
