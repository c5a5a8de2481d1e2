import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { ComponentOutletDirective } from '@hb/base-ui/navigation';
import {
  type ThingCoin,
  ThingMetaInfoService,
  ThingService,
  ThingViewConfigService,
} from '@hb/things/data';
import { ThingCoinCardComponent } from '../coins/thing-coin-card/thing-coin-card.component';

/** The card of a thing, with the coin that suits the thing's kind and state. */
@Component({
  selector: 'hb-thing-list-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ComponentOutletDirective, ThingCoinCardComponent],
  template: `
    @if (thingCoin(); as coin) {
      <hb-thing-coin-card
        [thingCoin]="coin"
        [isAnimated]="isSorting()"
        [isSelected]="isSelected() && !isSorting()"
        [canBeClicked]="!isSorting()"
        (onClick)="onClick.emit($event)"
      >
        <ng-container
          [hbbComponentOutlet]="coin.componentType"
          [hbbComponentOutletInputs]="{ thingCoin: coin, showDeleteIcon: isSorting() }"
          [hbbComponentOutletOutputs]="coinOutputs"
        />
      </hb-thing-coin-card>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ThingListCardComponent {
  private readonly metaInfoService = inject(ThingMetaInfoService);
  private readonly thingService = inject(ThingService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  readonly thingUID = input.required<string>();
  readonly isSelected = input(false);
  readonly isSorting = input(false);
  /** The uid of the thing, to open it. */
  readonly onClick = output<string>();

  /** Changes only with the kind of the coin, for the coin itself follows the rest of the thing. */
  protected readonly thingCoin = computed<ThingCoin | undefined>(
    () => {
      const thing = this.thingService.thing(this.thingUID())();
      const metaInfo = this.metaInfoService.getMetaInfo(this.thingUID());
      return thing && this.viewConfigService.createThingCoin(thing, metaInfo);
    },
    {
      equal: (a, b) =>
        a?.thingUID === b?.thingUID &&
        a?.componentType === b?.componentType &&
        a?.coinConfiguration === b?.coinConfiguration,
    },
  );
  protected readonly coinOutputs = {
    onClick: (uid: unknown) => this.onClick.emit(uid as string),
  };
}
