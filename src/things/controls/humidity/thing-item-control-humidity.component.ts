import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { NO_VALUE_PLACEHOLDER, NumberUtils } from '@hb/base-ui/util';
import { EmoteSliderComponent } from '@hb/controls';
import { DecimalItemStateAdapterService, ItemAccessMode, ItemCategory } from '@hb/things/data';
import { ThingItemControlBaseComponent } from '../base/thing-item-control-base.component';

/** Tells whether the air is too dry, fine or too humid. */
@Component({
  selector: 'hb-humidity-control',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EmoteSliderComponent, SvgIconComponent, TranslatePipe],
  template: `
    @if (humidity(); as humidity) {
      <hbc-emote-slider
        class="humidity-control__slider-box__slider"
        [aria-label]="'THING-ITEM.HUMIDITY' | translate"
        [isDisabled]="true"
        [labels]="[
          'THING_ITEM_CONTROL_HUMIDITY.LABEL.DRY' | translate,
          'THING_ITEM_CONTROL_HUMIDITY.LABEL.OPTIMAL' | translate,
          'THING_ITEM_CONTROL_HUMIDITY.LABEL.WET' | translate,
        ]"
        [unit]="humidity.unit"
        [value]="humidity.value"
      />
    } @else {
      <div class="humidity-control__unknown">
        <hbb-svg-icon [id]="imageId()" [size]="80" />
        <span>{{ unknownText }}</span>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
      padding-top: 16px;
    }

    hbc-emote-slider {
      flex: 1;
      max-width: 320px;
    }

    .humidity-control__unknown {
      display: grid;
      place-items: center;
      font-weight: 600;
    }

    hbb-svg-icon {
      color: var(--icon-color-normal);
    }
  `,
})
export class ThingItemControlHumidityComponent extends ThingItemControlBaseComponent {
  private readonly adapter = inject(DecimalItemStateAdapterService);
  protected readonly unknownText = NO_VALUE_PLACEHOLDER;

  private readonly humidityItem = this.selectThingItemByCategory(
    ItemCategory.HUMIDITY,
    ItemAccessMode.READ,
  );
  /** Undefined for a value that is missing or impossible. */
  protected readonly humidity = computed(() => {
    const state = this.humidityItem()?.state;
    const value = state && this.adapter.getValue(state);
    return NumberUtils.checkIfValueIsInRange(value, 0, 100)
      ? { value, unit: this.adapter.getDisplayUnit(state!) }
      : undefined;
  });
}
