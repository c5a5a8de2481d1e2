/*
 * Shows the names of a thing and its room below a coin, marks them for a warning or a thing out of
 * reach, and asks to open the thing on a click. The input names the thing only by uid; the record,
 * label, room and status are derived from services and follow them. Being out of reach outranks a
 * warning, so the label does not get both marks. A click first goes to the service that explains a
 * status, and only if that does not deal with it is the uid sent out.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { PlaceService } from '@hb/places/data';
import {
  getItemsOfThing,
  type ThingCoin,
  ThingService,
  ThingUIStatus,
  ThingViewConfigService,
} from '@hb/things/data';
import { ThingInfoModalService } from '../../thing-info-modal.service';

/**
 * These four states count as being out of reach in `isNotAvailable`.
 */
const { COMMUNICATION_ERROR, CONFIGURATION_ERROR, NOT_AVAILABLE, OFFLINE } = ThingUIStatus;

/** The card of a thing: its coin as content, and below it the names of the thing and its room. */
@Component({
  selector: 'hb-thing-coin-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ng-content />
    @if (label(); as label) {
      <button type="button" class="hb-thing-coin-card__button" [attr.title]="label">
        <!-- A span, for Safari does not shorten a text that stands in the button itself. -->
        <span
          class="hb-thing-coin-card__label"
          [class.hb-thing-coin-card--label-not-available]="isNotAvailable()"
          [class.hb-thing-coin-card--label-warning]="hasWarning()"
        >
          {{ label }}
        </span>
      </button>
    }
    <div
      class="hb-thing-coin-card__location"
      [attr.title]="location()"
      [class.hb-thing-coin-card--location-warning]="hasWarning()"
    >
      {{ location() }}
    </div>
    @if (isSelected()) {
      <div class="hb-thing-coin-card__selected-indicator"></div>
    }
  `,
  styleUrl: './thing-coin-card.component.scss',
  host: {
    class: 'hb-thing-coin-card',
    '[class.hb-thing-coin-card--swipe]': 'isAnimated()',
    '[class.hb-thing-coin-card--is-selected]': 'isSelected()',
    // Clicks of the button inside, which is there for keyboards, arrive here as well.
    '(click)': 'onCoinCardClicked()',
  },
})
export class ThingCoinCardComponent {
  private readonly infoModalService = inject(ThingInfoModalService);
  private readonly placeService = inject(PlaceService);
  private readonly thingService = inject(ThingService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  readonly thingCoin = input.required<ThingCoin>();
  /** Whether the card is lifted, to show that it can be moved. */
  readonly isAnimated = input(false);
  readonly isSelected = input(false);
  /**
   * While false, a click does nothing at all; a status is not explained either.
   */
  readonly canBeClicked = input(true);
  /** The uid of a thing to open. */
  readonly onClick = output<string>();

  /**
   * Reads the uid and then the signal for that thing, so it follows both another coin and a change
   * of the thing.
   */
  protected readonly thing = computed(() => this.thingService.thing(this.thingCoin().thingUID)());
  /**
   * Undefined until the thing is known, and the template then leaves out the button.
   */
  protected readonly label = computed(() => {
    const thing = this.thing();
    return thing && this.viewConfigService.getLabelOfThing(thing);
  });
  /**
   * Looks the room up by the uid of the coin, so it does not depend on the thing being loaded.
   */
  protected readonly location = computed(
    () => this.placeService.findPlaceForThing(this.thingCoin().thingUID).label,
  );

  protected readonly isNotAvailable = computed(() => {
    const thing = this.thing();
    return (
      thing !== undefined &&
      [COMMUNICATION_ERROR, CONFIGURATION_ERROR, NOT_AVAILABLE, OFFLINE].includes(
        this.viewConfigService.getThingUIStatus(thing),
      )
    );
  });
  /**
   * Needs a known thing with a primary category, a coin set to warn, and a thing within reach.
   * Then one item of that category with the value true is enough; the strict comparison keeps null
   * or a number such as 1 from counting.
   */
  protected readonly hasWarning = computed(() => {
    const thing = this.thing();
    const category = thing && this.viewConfigService.getPrimaryItemCategory(thing);
    return (
      category !== undefined &&
      this.thingCoin().coinConfiguration.warningOnActive &&
      !this.isNotAvailable() &&
      getItemsOfThing(thing, [category]).some(({ state }) => state.value === true)
    );
  });

  /**
   * Handles clicks for the whole host. A second listener on the button would emit twice for one
   * tap, because its clicks bubble up to here.
   */
  protected onCoinCardClicked(): void {
    const thing = this.thing();
    if (!thing || !this.canBeClicked()) return;
    if (!this.infoModalService.explainStatus(thing)) this.onClick.emit(thing.uid);
  }
}
