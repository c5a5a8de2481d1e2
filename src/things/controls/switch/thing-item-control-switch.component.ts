/*
 * Gives each SWITCH item of a thing that can be read and written a switch of its own. `switches`
 * prepares what the template draws, and a tap comes back with the item and the position shown. The
 * command changes the value of the item, which runs through `switches` again.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import {
  getItemsOfThing,
  type Item,
  ItemAccessMode,
  ItemCategory,
  ItemStateChangeService,
} from '@hb/things/data';
import { ThingItemControlBaseComponent } from '../base/thing-item-control-base.component';
import { OnOffSwitchComponent } from '../on-off-switch/on-off-switch.component';

/** Turns a device on and off. Some have more than one switch, but all stand in the same tile. */
@Component({
  selector: 'hb-thing-item-control-switch',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [OnOffSwitchComponent, SvgIconComponent],
  template: `
    @if (isIconShown()) {
      <hbb-svg-icon [id]="imageId()" [size]="80" />
    }
    @for (light of switches(); track light.item.uid) {
      <hb-on-off-switch
        [number]="$count > 1 ? $index + 1 : null"
        [active]="light.isOn"
        [disabled]="light.isDisabled"
        [isPending]="thingCommandsDisabled() || isPending()"
        (onClick)="switchClicked(light.item, $event)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
    }
  `,
})
export class ThingItemControlSwitchComponent extends ThingItemControlBaseComponent {
  protected readonly itemStateChangeService = inject(ItemStateChangeService);

  protected readonly switches = computed(() =>
    getItemsOfThing(this.thing(), [ItemCategory.SWITCH], ItemAccessMode.READ_WRITE).map((item) => {
      const value = this.thingService.getItemValue(item);
      // Without a known value there is no position to reverse, so the switch shows off and stays
      // locked.
      const isKnown = typeof value === 'boolean';
      // `isLocked` goes by the single item, so a tap on one switch leaves the others free, while
      // `thingCommandsDisabled` holds for all of them.
      const isDisabled = !isKnown || this.thingCommandsDisabled() || this.isLocked(item);
      return { item, isOn: value === true, isKnown, isDisabled };
    }),
  );

  /** Takes the position that the switch showed. */
  protected switchClicked(item: Item, isActive: boolean): void {
    // A switch that showed on brings true, so false is sent.
    this.itemStateChangeService.changeItemState(item, !isActive);
  }
}
