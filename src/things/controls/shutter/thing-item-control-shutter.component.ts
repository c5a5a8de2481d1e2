/*
 * Links the drawn shutter with the SHUTTER item of the thing in both directions. `currentValue` is
 * the user's choice while there is one and the reported position otherwise, and it reaches the
 * slider as an observable. A pull goes through `onChangeBlind` into `slid`, which hands the chosen
 * position to `saveShutterValueChange` for sending.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ChosenValue, ShutterSliderComponent } from '@hb/controls';
import {
  DecimalItemStateAdapterService,
  ItemAccessMode,
  ItemCategory,
  ItemStateChangeService,
} from '@hb/things/data';
import { readWholeNumber } from '../base/read-whole-number';
import { ThingItemControlBaseComponent } from '../base/thing-item-control-base.component';

/** Moves a shutter: the user pulls a drawn one to where it should be. */
@Component({
  selector: 'hb-thing-item-control-shutter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ShutterSliderComponent, TranslatePipe],
  template: `
    <hbc-shutter-slider
      axis="y"
      [aria-label]="'THING-ITEM.SHUTTER' | translate"
      [minValue]="0"
      [maxValue]="100"
      [length]="282"
      [breadth]="220"
      [radius]="24"
      [interval]="interval()"
      [unit]="displayUnit()"
      [newValueSubject]="currentValue$"
      (onChange)="onChangeBlind($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
      min-height: 300px;
      padding-top: 16px;
    }
  `,
})
export class ThingItemControlShutterComponent extends ThingItemControlBaseComponent {
  private readonly adapter = inject(DecimalItemStateAdapterService);
  private readonly itemStateChangeService = inject(ItemStateChangeService);

  private readonly shutterItem = this.selectThingItemByCategory(
    ItemCategory.SHUTTER,
    ItemAccessMode.READ_WRITE,
  );
  protected readonly interval = computed(() =>
    readWholeNumber(this.shutterItem()?.properties?.VALUE_STEP_SIZE, 5),
  );
  /**
   * `||` covers an empty unit as well as a missing item.
   */
  protected readonly displayUnit = computed(() => {
    const item = this.shutterItem();
    return (item && this.adapter.getDisplayUnit(item.state)) || '%';
  });

  /** The position that the user has chosen. A shutter that moves already turns round at once. */
  private readonly slid = new ChosenValue((value) => this.saveShutterValueChange(value));
  /**
   * The choice comes first, so that a report in the meantime does not move the slider; `??` lets a
   * chosen 0 count. A reported 40.6 is drawn as 40.
   */
  private readonly currentValue = computed(() => {
    const item = this.shutterItem();
    const reported = item ? this.adapter.getValue(item.state) : null;
    return this.slid.value() ?? (reported === null ? null : Math.trunc(reported));
  });
  /**
   * `toObservable` needs an injection context, so this has to stay a field initializer.
   */
  protected readonly currentValue$ = toObservable(this.currentValue);

  /**
   * With 40 drawn, choosing 40 sends nothing. With no known position the current value is null, so
   * even 0 is new.
   */
  protected onChangeBlind(position: number): void {
    if (position !== this.currentValue()) this.slid.choose(position);
  }

  /** Sends the position. When the thing takes no commands, the drawn shutter goes back instead. */
  private saveShutterValueChange(position: number): void {
    // Checked when the value is sent and not when it is chosen, as the thing may have become busy
    // in between.
    const item = this.shutterItem();
    if (!item || this.thingCommandsDisabled()) return;
    this.itemStateChangeService.changeItemState(item, position);
  }
}
