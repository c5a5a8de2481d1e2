/*
 * Holds the state and the actions behind the page of one room. Its uid is the only input declared
 * here, and the room, its things, readings and colour are signals derived from it. What the user
 * changes goes out through `PlaceActions`, while the shown data is read from `PlaceService` and
 * `ThingService`. A new picture is the exception: it comes from a local signal until its storing
 * ends. Further pages open on the navigation stack in which this page lies.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LazyContentDirective, LazyListDirective } from '@hb/base-ui/components';
import { isEqual } from '@hb/base-ui/util';
import { ButtonComponent, ChoiceFieldComponent, InputComponent, LabelEditor } from '@hb/controls';
import { closeWithRecord, StatusNavigationComponent } from '@hb/core/navigation';
import { MenuRegistryService, ScreenOpener } from '@hb/core/registry';
import {
  defaultRoomColor,
  type Place,
  PlaceActions,
  type PlaceColor,
  PlaceColors,
  PlaceService,
} from '@hb/places/data';
import { ThingItemTileComponent, ThingListCardComponent } from '@hb/things';
import { getItemsOfThing, ItemCategory, thingHasItem, ThingService } from '@hb/things/data';
import { PlaceColorSelectComponent } from '../creation/place-color-select.component';
import {
  PlaceImageSelectorService,
  type PlacePicture,
} from '../picture/place-image-selector.service';
import { PlacePictureComponent } from '../picture/place-picture.component';
import { injectThingsOfPlace } from '../things-of-place';
import { PlaceDetailBatteryListComponent } from './place-detail-battery-list.component';
import { getItemsToSet } from './setters/items-of-place';
import { PlaceDetailSwitchSetterComponent } from './setters/place-detail-switch-setter.component';
import { PlaceDetailTemperatureSetterComponent } from './setters/place-detail-temperature-setter.component';

const { ENERGY_CURRENT, SWITCH, TEMPERATURE, TEMPERATURE_SETPOINT } = ItemCategory;

/** The page of one room: what it measures, what is in it and can be set for all, and how it looks. */
@Component({
  selector: 'hb-place-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    ChoiceFieldComponent,
    InputComponent,
    LazyContentDirective,
    LazyListDirective,
    PlaceDetailBatteryListComponent,
    PlaceDetailSwitchSetterComponent,
    PlaceDetailTemperatureSetterComponent,
    PlacePictureComponent,
    ThingItemTileComponent,
    ThingListCardComponent,
    TranslatePipe,
  ],
  templateUrl: './place-detail.component.html',
  styleUrl: './place-detail.component.scss',
})
export class PlaceDetailComponent extends StatusNavigationComponent {
  private readonly imageSelector = inject(PlaceImageSelectorService);
  private readonly placeActions = inject(PlaceActions);
  private readonly placeService = inject(PlaceService);
  private readonly screenOpener = inject(ScreenOpener);
  private readonly thingService = inject(ThingService);

  readonly placeUID = input.required<string>();

  /** The room of this page. After its deletion, its name stays until the page closes. */
  protected readonly place = linkedSignal<Place | undefined, Place | undefined>({
    source: () => this.placeService.place(this.placeUID())(),
    // When the room is gone, `place` is undefined and the previous value is kept. Code that must
    // notice the deletion therefore has to ask `placeService`, not this signal.
    computation: (place, previous) => place ?? previous?.value,
  });
  protected readonly labelEditor = new LabelEditor({
    label: computed(() => this.place()?.label),
    refused: this.placeService.refusedLabel,
    save: (label) => this.placeActions.changeLabel(this.placeUID(), label),
  });
  /**
   * An empty label counts as missing too, hence `||`: with `??` the title would stay blank while
   * the field is empty.
   */
  override readonly title = computed(
    () => this.labelEditor.label() || this.text('PLACE_DETAIL.PLACE_DETAILS'),
  );
  /** The stack beside the list has no top bar. */
  protected readonly isBesideList = computed(() => this.navigationController?.owner !== undefined);

  protected readonly isBeingRemoved = computed(() =>
    this.placeService.isBeingRemoved(this.placeUID()),
  );
  /**
   * The service knows only a CSS class, but the page needs the whole colour. A class that is not
   * in `PlaceColors` gives the default colour, so there is always one to show.
   */
  protected readonly placeColor = computed(() => {
    const cssClass = this.placeService.getColorOfPlace(this.placeUID());
    return PlaceColors.find((color) => color.cssClass === cssClass) ?? defaultRoomColor;
  });
  /** The address of a new picture, which shows while it is being stored. */
  protected readonly newPicture = signal<string | null>(null);

  /**
   * Has to stay below `placeUID`, since fields are initialised in order and this one takes the
   * signal.
   */
  private readonly things = injectThingsOfPlace(this.placeUID);
  /** The things in the room, the newest first. */
  protected readonly thingUIDs = computed(() =>
    this.things()
      .map(({ uid }) => uid)
      .reverse(),
  );
  protected readonly thermometers = this.findReadings(TEMPERATURE);
  protected readonly powerMeters = this.findReadings(ENERGY_CURRENT);
  protected readonly hasSwitches = this.hasItemsToSet(SWITCH);
  protected readonly hasHeatings = this.hasItemsToSet(TEMPERATURE_SETPOINT);

  constructor() {
    super();
    // Asks the service directly, because `place` keeps its last value and would never become
    // undefined after a deletion.
    closeWithRecord(this, () => this.placeService.place(this.placeUID())() !== undefined);
  }

  override onViewDisappears(): void {
    super.onViewDisappears();
    this.labelEditor.finish();
  }

  protected selectColor(): void {
    // The uid is read when a colour is picked, whereas `current` below is fixed at the moment the
    // selection opens.
    const colorSelected = ({ cssClass }: PlaceColor) =>
      void this.placeActions.changeLook(this.placeUID(), { color: cssClass });
    // The `!` relies on the page lying in a stack. The methods that open other pages have the same
    // precondition.
    void this.navigationController!.pushComponent(
      PlaceColorSelectComponent,
      { colorSelected, current: this.placeColor().cssClass },
      true,
    );
  }

  protected selectPicture(): void {
    this.imageSelector.selectPicture(
      this.navigationController!,
      (picture) => void this.savePicture(picture),
    );
  }

  protected openThing(thingUID: string): void {
    // Without an owner, `detailNavigation` is undefined and the thing's page gets only this stack.
    const stack = this.navigationController!;
    // Beside the list, pages that need more room cover the whole tab.
    const inputs = { thingUID, detailNavigation: stack.owner?.navigationController };
    void this.screenOpener.openPage(stack, MenuRegistryService, 'ThingDetailComponent', inputs);
  }

  /** Deletes the room and leaves the page, which beside the list stays until the room is gone. */
  protected deletePlace(): void {
    // The removal is only started here. Nobody waits for its result before the page is left.
    this.placeActions.removePlace(this.placeUID());
    this.navigateBack();
  }

  private async savePicture(picture: PlacePicture): Promise<void> {
    // A picture of the user's own goes before an illustration. With neither, the source is null
    // and no preview shows.
    const source = picture.image?.base64 ?? picture.illustrationPath ?? null;
    // Set before the wait, so that the picture is visible while it is being stored.
    this.newPicture.set(source);
    await this.placeActions.changeLook(this.placeUID(), picture);
    // Clears only its own preview. If the user picks A and then B before A is stored, the end of A
    // finds B here and leaves it, and the end of B clears it.
    this.newPicture.update((newest) => (newest === source ? null : newest));
  }

  /** The uids of the items of a category that have a value, the newest reading last. */
  private findReadings(category: ItemCategory) {
    // Things are filtered first, then each is read again by uid through the service, so the values
    // come from there. Items with a null value drop out. A missing time becomes an empty string,
    // which sorts before every other time; for temperatures such items are left out altogether.
    // Times of "", "08:00" and "09:30" thus give three power meters in that order, but only two
    // thermometers. Each run builds a new array, and `isEqual` keeps readers from being notified
    // when the uids and their order are unchanged.
    return computed(
      () =>
        this.things()
          .filter((thing) => thingHasItem(thing, [category]))
          .flatMap(({ uid }) => getItemsOfThing(this.thingService.thing(uid)(), [category]))
          .filter((item) => this.thingService.getItemValue(item) !== null)
          .map(({ uid, state }) => ({ uid, time: state.lastUpdatedValueDate ?? '' }))
          .filter(({ time }) => time || category !== TEMPERATURE)
          .sort((a, b) => (a.time < b.time ? -1 : 1))
          .map(({ uid }) => uid),
      { equal: isEqual },
    );
  }

  private hasItemsToSet(category: ItemCategory) {
    // One item that is not read-only is enough. Items that never tell their value count as well,
    // since they can still be set.
    return computed(() => this.things().some((thing) => getItemsToSet(thing, category).length > 0));
  }
}
