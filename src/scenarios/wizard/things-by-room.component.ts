/*
 * Draws a list of devices under the headings of their rooms and emits the uid of a tapped one. The
 * devices named by `thingUIDs` are first reduced to `rows` with label and icon, then `rooms`
 * groups these by place and leaves out rooms without any. The selection belongs to the parent: a
 * tap changes nothing here until `selectedUIDs` comes back with a new value. The radiobuttons and
 * checkboxes are inert and merely mirror that input, so the tap is handled by the list item.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { LazyContentDirective, LazyListDirective, SvgIconComponent } from '@hb/base-ui/components';
import { isEqual, NumberUtils } from '@hb/base-ui/util';
import {
  CheckboxComponent,
  ListViewComponent,
  ListViewContentItemComponent,
  ListViewGroupComponent,
  RadiobuttonComponent,
} from '@hb/controls';
import { StoreService } from '@hb/core/store';
import { injectPlacesInOrder } from '@hb/places';
import { groupAllThingsByPlace, PlaceService, selectPlaces } from '@hb/places/data';
import { ThingMetaInfoService, ThingService, ThingViewConfigService } from '@hb/things/data';

/** Devices to choose from, each in its room. */
@Component({
  selector: 'hb-things-by-room',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CheckboxComponent,
    LazyContentDirective,
    LazyListDirective,
    ListViewComponent,
    ListViewContentItemComponent,
    ListViewGroupComponent,
    RadiobuttonComponent,
    SvgIconComponent,
  ],
  template: `
    <hbc-list-view hbbLazyList>
      @for (room of rooms(); track room.uid) {
        <hbc-list-view-group customStyle="room" [caption]="room.label" [circleStyle]="room.color">
          @for (thing of room.things; track thing.uid) {
            <div class="things-by-room__row">
              <hbc-list-view-content-item
                *hbbLazyContent
                [itemText]="thing.label"
                [selected]="selectedUIDs().includes(thing.uid)"
                (onClick)="onSelect.emit(thing.uid)"
              >
                <hbb-svg-icon class="front-content" [id]="thing.iconId" [size]="32" />
                @if (isSingle()) {
                  <hbc-radiobutton
                    inert
                    class="back-content"
                    [groupName]="groupName"
                    [checked]="selectedUIDs().includes(thing.uid)"
                  />
                } @else {
                  <hbc-checkbox
                    inert
                    class="back-content"
                    [checked]="selectedUIDs().includes(thing.uid)"
                  />
                }
              </hbc-list-view-content-item>
            </div>
          }
        </hbc-list-view-group>
      }
    </hbc-list-view>
  `,
  styles: `
    .things-by-room__row {
      height: 60px;
    }
  `,
})
export class ThingsByRoomComponent {
  private readonly placeService = inject(PlaceService);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);
  private readonly thingService = inject(ThingService);
  private readonly viewConfigService = inject(ThingViewConfigService);
  private readonly places = inject(StoreService).signal((state) => selectPlaces(state).map);
  private readonly placesInOrder = injectPlacesInOrder();

  readonly thingUIDs = input.required<readonly string[]>();
  readonly selectedUIDs = input<readonly string[]>([]);
  /**
   * Changes only which control a row shows. That just one device is selected at a time is up to
   * whoever sets `selectedUIDs`.
   */
  readonly isSingle = input(false);
  readonly onSelect = output<string>();
  /**
   * A name of its own for each instance keeps the radiobuttons of two lists on one page from
   * forming a single group.
   */
  protected readonly groupName = NumberUtils.uuidv4();

  /** Just what the rows show, for the devices themselves change with each of their reports. */
  private readonly rows = computed(
    () =>
      this.thingUIDs().flatMap((uid) => {
        // The second pair of brackets reads the signal of the device, which makes `rows` depend on
        // it: a new label or icon gets through, while a report that alters neither ends at the
        // `equal` check.
        const thing = this.thingService.thing(uid)();
        // An empty array vanishes in `flatMap`, so a uid without a device leaves no gap in the
        // list.
        if (!thing) return [];
        const metaInfo = this.thingMetaInfoService.getMetaInfo(uid);
        return {
          uid,
          label: this.viewConfigService.getLabelOfThing(thing),
          iconId: this.viewConfigService.getIconIdOfThing(thing, metaInfo),
        };
      }),
    { equal: isEqual },
  );
  /**
   * Runs again when the rows, the places or their order change, but not for reports of devices
   * that leave the rows equal.
   */
  protected readonly rooms = computed(() => {
    const places = Object.fromEntries(this.places());
    // The grouping takes records by uid. Should a uid be given twice, the later row replaces the
    // earlier, which also keeps `track thing.uid` unique.
    const rows = Object.fromEntries(this.rows().map((row) => [row.uid, row]));
    const thingsByPlace = groupAllThingsByPlace(rows, places);
    // The default place comes last, after the rooms in their order. The filter below reads
    // `things.length`, so the grouping has to supply a list, even an empty one, for each of these
    // places.
    return [...this.placesInOrder(), this.placeService.defaultPlace()]
      .map(({ label, uid }) => ({
        uid,
        label,
        color: `${this.placeService.getColorOfPlace(uid)}-background`,
        things: thingsByPlace[uid],
      }))
      .filter(({ things }) => things.length > 0);
  });
}
