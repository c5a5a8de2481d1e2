/*
 * Sets all switches of a room at once with two buttons and a switch. All three controls call
 * `choose` on one `ItemsOfPlace`, which sends the value and collects those of the items.
 * `shownSwitchState` reduces these to a single state, which drives the switch and the look of the
 * buttons.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ButtonComponent, SwitchComponent } from '@hb/controls';
import { ItemCategory, ThingService } from '@hb/things/data';
import { ItemsOfPlace } from './items-of-place';

/** Switches everything in a room on or off. */
@Component({
  selector: 'hb-place-detail-switch-setter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, SvgIconComponent, SwitchComponent, TranslatePipe],
  template: `
    <hbb-svg-icon id="thing_power-outlet" [size]="40" />
    <hbc-button
      shape="hbc-button--small"
      [theme]="themeOf(false)"
      [label]="'PLACE_DETAIL_SWITCH_SETTER.OFF' | translate"
      (buttonClicked)="switches.choose(false)"
    />
    <hbc-switch
      [aria-label]="'PLACE_DETAIL_SWITCH_SETTER.ALL' | translate"
      [active]="shownSwitchState()"
      (onClick)="switches.choose($event)"
    />
    <hbc-button
      shape="hbc-button--small"
      [theme]="themeOf(true)"
      [label]="'PLACE_DETAIL_SWITCH_SETTER.ON' | translate"
      (buttonClicked)="switches.choose(true)"
    />
  `,
  styleUrl: './setter.scss',
})
export class PlaceDetailSwitchSetterComponent {
  private readonly thingService = inject(ThingService);

  readonly placeUID = input.required<string>();

  protected readonly switches = new ItemsOfPlace<boolean>({
    placeUID: this.placeUID,
    category: ItemCategory.SWITCH,
    delay: 500,
    readValue: (item) => this.thingService.getItemValue(item) as boolean | null,
    isSame: (isOn, wanted) => isOn === wanted,
    createValue: (isOn) => isOn,
  });
  /** The state of all switches. Null when some are on and some are off. */
  protected readonly shownSwitchState = computed(() => {
    const { chosen, isOverdue, values } = this.switches;
    // Compared with null because false is a real choice. Once the choice is overdue, the actual
    // values show again.
    if (chosen() !== null && !isOverdue()) return chosen();
    // Two switches that are on give true; on and off, or on and unknown, give null. Without
    // values, `first` is null by default and `every` holds for the empty rest, so the result is
    // null too.
    const [first = null, ...others] = values();
    return others.every((value) => value === first) ? first : null;
  });

  protected themeOf(isOn: boolean): string {
    // For a mixed state neither button is filled, since null equals neither true nor false.
    const isShown = this.shownSwitchState() === isOn;
    return isShown ? 'hbc-button--filled-primary' : 'hbc-button--outline-primary';
  }
}
