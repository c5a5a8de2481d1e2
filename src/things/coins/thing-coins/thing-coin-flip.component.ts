import { ChangeDetectionStrategy, Component, computed, ViewEncapsulation } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { getItemOfThing } from '@hb/things/data';
import { ThingCoinFaceComponent } from './thing-coin-face.component';
import { ThingCoinSingleComponent } from './thing-coin-single.component';

/** Turns around now and then, and has a second value on its back. */
@Component({
  selector: 'hb-thing-coin-flip',
  changeDetection: ChangeDetectionStrategy.OnPush,
  encapsulation: ViewEncapsulation.None,
  imports: [SvgIconComponent, ThingCoinFaceComponent],
  template: `
    <hb-thing-coin-face [coin]="this">
      <div
        class="hb-coin-flip__coin hb-coin-flip__back {{ style().coinStyle }}"
        [class.hb-coin-flip--no-animation]="isPending()"
      >
        <hbb-svg-icon [id]="iconId()" [size]="12" />
        <span>{{ text() }}</span>
        <span class="hb-coin-flip__secondary-value">
          @if (statusIndicator(); as icon) {
            <hbb-svg-icon [id]="icon" [size]="12" />
          }
          {{ secondaryText() }}
        </span>
      </div>
    </hb-thing-coin-face>
  `,
  styleUrl: './thing-coin-flip.component.scss',
})
export class ThingCoinFlipComponent extends ThingCoinSingleComponent {
  override readonly block = 'hb-coin-flip';

  private readonly secondaryItem = computed(() => {
    const thing = this.thing();
    const category = thing && this.viewConfigService.getSecondaryItemCategory(thing);
    return category && getItemOfThing(thing, [category]);
  });
  protected readonly secondaryText = computed(() => {
    const item = this.secondaryItem();
    return item ? this.describe(item) : '';
  });

  /** Whether the second value lies above or below the first one, fractions aside. */
  protected readonly statusIndicator = computed(() => {
    const [primary, secondary] = [this.primaryItem(), this.secondaryItem()].map(
      (item) => item && this.thingService.getItemValue(item),
    );
    if (typeof primary !== 'number' || typeof secondary !== 'number') return null;
    const difference = Math.trunc(secondary) - Math.trunc(primary);
    if (difference === 0) return null;
    return difference > 0 ? 'arrow-up' : 'arrow-down';
  });
}
