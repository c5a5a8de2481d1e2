/*
 * Lists the rooms and marks the one that holds the given thing. A tap on a row passes the room to
 * the opener's callback, while the button leads to the page that makes a new room. That second
 * path does not use the callback: the thing is part of the new room from the start. Rooms still
 * being made are listed but disabled.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { NavigationComponent } from '@hb/base-ui/navigation';
import { ButtonComponent, ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import { AnimationComponent, closeWithRecord } from '@hb/core/navigation';
import { type Place, PlaceActions, PlaceService } from '@hb/places/data';
import { ThingService } from '@hb/things/data';
import { ChoicePageBaseComponent } from '../creation/choice-page-base.component';
import { PlaceCreationComponent } from '../creation/place-creation.component';
import { injectPlacesInOrder } from '../places-in-order';

/** The page on which users choose the room of a thing. A new room takes the thing in by itself. */
@Component({
  selector: 'hb-place-select',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AnimationComponent,
    ButtonComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    TranslatePipe,
  ],
  template: `
    <div class="place-select">
      <hbc-button
        shape="hbc-button--large"
        theme="hbc-button--outline-primary"
        [label]="'PLACE_SELECT.BUTTON' | translate"
        (buttonClicked)="createPlace()"
      />
      <hbc-list-view>
        @for (place of places(); track place.uid) {
          <hbc-list-view-content-item
            [needPaddingLeft]="true"
            [disabled]="!!place.pending"
            [itemText]="place.label || ('PLACE_SELECT.PLACE_DEFAULT_LABEL' | translate)"
            [selected]="place.uid === placeOfThing()?.uid"
            (onClick)="selectPlace(place)"
          >
            <div
              class="front-content place-select__color"
              [class]="colorOf(place) + '-background'"
            ></div>
            @if (place.pending) {
              <hb-animation class="back-content" illustration="spinner-pending" [size]="32" />
            }
          </hbc-list-view-content-item>
        }
      </hbc-list-view>
    </div>
  `,
  styles: `
    .place-select {
      max-width: 480px;
      margin: 0 auto;
      padding: 16px;
    }

    hbc-list-view {
      display: block;
      margin-top: 16px;
    }

    .place-select__color {
      width: 24px;
      height: 24px;
      border-radius: 50%;
    }
  `,
})
export class PlaceSelectComponent extends ChoicePageBaseComponent {
  private readonly placeActions = inject(PlaceActions);
  private readonly placeService = inject(PlaceService);
  private readonly thingService = inject(ThingService);

  /**
   * May be left out. Then no row is marked, and a new room starts empty.
   */
  readonly thingUid = input<string>();
  /** A stack with more room, for the page that makes a new room. */
  readonly detailNavigation = input<NavigationComponent | null>(null);
  /**
   * A plain field that the opener replaces. By default a choice has no effect here.
   */
  placeSelected: (place: Place) => void = () => undefined;

  override readonly title = computed(() => this.text('PLACE_SELECT.TITLE'));
  /**
   * Has to be a field initializer or run in the constructor, since the function injects services.
   */
  protected readonly places = injectPlacesInOrder();
  /**
   * Follows the store, so the mark moves when the thing gets another room.
   */
  protected readonly placeOfThing = computed(() => {
    const thingUid = this.thingUid();
    return thingUid ? this.placeService.findPlaceForThing(thingUid) : undefined;
  });

  constructor() {
    super();
    // The condition holds without a thing, or while the store knows the thing, and turns false
    // once the thing is gone. The uid is read inside the function because inputs have no value yet
    // during construction.
    closeWithRecord(this, () => {
      const thingUid = this.thingUid();
      return !thingUid || this.thingService.thing(thingUid)() !== undefined;
    });
  }

  /**
   * The template appends '-background' to this, so it has to be the first part of a class name.
   */
  protected colorOf({ uid }: Place): string {
    return this.placeService.getColorOfPlace(uid);
  }

  protected selectPlace(place: Place): void {
    // The callback is handed to the base class, which decides when it runs.
    this.choose(() => this.placeSelected(place));
  }

  protected createPlace(): void {
    // Without a separate stack the new page goes on this page's own one, which must be set by
    // then.
    const stack = this.detailNavigation() ?? this.navigationController!;
    const thingUid = this.thingUid();
    // `things` comes after the spread and so replaces any list the creation page supplies: the uid
    // 'a' gives ['a'], no uid gives [].
    const placeCreated: PlaceCreationComponent['placeCreated'] = (place, look) =>
      this.placeActions.createPlace({ ...place, things: thingUid ? [thingUid] : [] }, look);
    void stack.pushComponent(PlaceCreationComponent, { placeCreated }, true);
  }
}
