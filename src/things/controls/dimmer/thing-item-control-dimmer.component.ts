import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ChosenValue } from '@hb/controls';
import { PendingSpinnerComponent } from '@hb/core/navigation';
import { ENVIRONMENT } from '@hb/core/settings';
import {
  DecimalItemStateAdapterService,
  type Item,
  ItemAccessMode,
  ItemCategory,
} from '@hb/things/data';
import { ColorSliderComponent } from '../../color-slider/color-slider.component';
import { readWholeNumber } from '../base/read-whole-number';
import { OnOffSwitchComponent } from '../on-off-switch/on-off-switch.component';
import { ThingItemControlSwitchComponent } from '../switch/thing-item-control-switch.component';

/**
 * Turns a light on and off and sets how bright it is. Only what the user has touched is sent: the
 * gateway keeps switch and level in step.
 */
@Component({
  selector: 'hb-thing-item-control-dimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ColorSliderComponent,
    OnOffSwitchComponent,
    PendingSpinnerComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @if (isIconShown()) {
      <hbb-svg-icon class="dimmer-control__thing-icon" [id]="imageId()" [size]="80" />
    }
    @let isWaiting = thingCommandsDisabled() || isPending() || isOutOfStep();
    @for (light of switches(); track light.item.uid) {
      <hb-on-off-switch
        [number]="$count > 1 ? $index + 1 : null"
        [active]="light.isOn"
        [disabled]="light.isDisabled || level() === null"
        [isPending]="isWaiting"
        (onClick)="switchClicked(light.item, $event)"
      />
    } @empty {
      <hb-pending-spinner [isShown]="isWaiting" />
    }
    <hb-color-slider
      class="dimmer-control__slider"
      [aria-label]="'THING-ITEM.ILLUMINANCE' | translate"
      [minValue]="range().min"
      [maxValue]="range().max"
      [interval]="range().step"
      [unit]="range().unit"
      [disabled]="isUnusable()"
      [snaps]="true"
      [showValue]="false"
      [isUnknown]="level() === null"
      [value]="dimmerValue()"
      (onUserPan)="slid.choose($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
    }

    .dimmer-control__slider {
      width: 282px;
      max-width: 100%;
      margin-top: 32px;
    }
  `,
})
export class ThingItemControlDimmerComponent extends ThingItemControlSwitchComponent {
  private readonly adapter = inject(DecimalItemStateAdapterService);
  private readonly longestWait =
    inject(ENVIRONMENT).globals.itemControlValueChangeMaxDisabledTimeMs;

  private readonly dimmerItem = this.selectThingItemByCategory(
    ItemCategory.DIMMER,
    ItemAccessMode.READ_WRITE,
  );
  protected readonly level = computed(() => {
    const item = this.dimmerItem();
    return item ? this.adapter.getValue(item.state) : null;
  });
  protected readonly range = computed(() => {
    const { VALUE_MINIMUM, VALUE_MAXIMUM, VALUE_STEP_SIZE, VALUE_UNIT } =
      this.dimmerItem()?.properties ?? {};
    return {
      min: readWholeNumber(VALUE_MINIMUM, 0),
      max: readWholeNumber(VALUE_MAXIMUM, 100),
      step: readWholeNumber(VALUE_STEP_SIZE, 5),
      unit: this.adapter.translateUnit(VALUE_UNIT ?? 'PERCENT'),
    };
  });

  protected readonly slid = new ChosenValue((value) => this.saveDimmerValueChange(value));
  protected readonly dimmerValue = computed(() => this.slid.value() ?? this.level() ?? 0);

  /** The switch that goes with the level. Some lights have only a level. */
  private readonly light = computed(() => this.switches().at(0));
  protected readonly isUnusable = computed(
    () => this.thingCommandsDisabled() || this.level() === null || this.light()?.isKnown === false,
  );

  /** True for a while after a change. Not longer, for some lights never bring both in step. */
  private readonly isAwaited = signal(false);
  protected readonly isOutOfStep = computed(() => {
    const isBright = (this.level() ?? 0) > 0;
    return this.isAwaited() && (this.light()?.isOn ?? isBright) !== isBright;
  });
  private waitTimer = 0;

  protected override switchClicked(item: Item, isActive: boolean): void {
    if (item.uid === this.light()?.item.uid) {
      // A chosen level that is not sent yet would turn the light on, also after a tap on "off".
      if (this.slid.value() && !isActive) return this.slid.finish();
      this.slid.drop();
    }
    this.awaitStep();
    super.switchClicked(item, isActive);
  }

  private saveDimmerValueChange(value: number): void {
    const item = this.dimmerItem();
    if (!item || this.thingCommandsDisabled()) return;
    this.awaitStep();
    this.itemStateChangeService.changeItemState(item, value);
  }

  private awaitStep(): void {
    this.isAwaited.set(true);
    clearTimeout(this.waitTimer);
    this.waitTimer = window.setTimeout(() => this.isAwaited.set(false), this.longestWait);
  }
}
