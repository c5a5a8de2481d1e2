/*
 * Shows the list of rooms in a frame and leads from there to the page of one room or to the
 * creation of a new one. It loads the rooms when it starts and reads them from the store through
 * `PlaceService`. The creation page only collects the input, while the request for the room starts
 * here.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  OnInit,
  viewChild,
} from '@angular/core';
import { DashboardBaseComponent, DashboardFrameComponent } from '@hb/core/navigation';
import { PlaceActions, PlaceService, selectPlaces } from '@hb/places/data';
import { PlaceCreationComponent } from '../creation/place-creation.component';
import { PlaceDetailComponent } from '../detail/place-detail.component';
import { PlaceListComponent } from '../list/place-list.component';

/** The first screen of the rooms: all of them, on a tablet beside the page of one. */
@Component({
  selector: 'hb-place-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DashboardFrameComponent, PlaceListComponent],
  template: `
    <hb-dashboard-frame
      picture="rooms"
      addLabelKey="PLACE_CREATION.TITLE"
      [slice]="places"
      [isEmpty]="!placeUIDs().length"
      [emptyTextKeys]="emptyTextKeys"
      (onAdd)="createPlace()"
    >
      <hb-place-list (onSelect)="openPlace($event)" />
    </hb-dashboard-frame>
  `,
})
export class PlaceDashboardComponent extends DashboardBaseComponent implements OnInit {
  private readonly placeActions = inject(PlaceActions);

  override readonly title = computed(() => this.text('TABBAR_ITEMS.ROOMS'));
  private readonly list = viewChild.required(PlaceListComponent);
  protected readonly places = selectPlaces;
  /**
   * A requested room counts while it is still pending, so the list is no longer empty from then
   * on.
   */
  protected readonly placeUIDs = inject(PlaceService).placeUIDs;
  protected readonly emptyTextKeys = [
    'PLACE_LIST.DEFAULT_TEXT.TOP_TEXT',
    'PLACE_LIST.DEFAULT_TEXT.UPPER_TEXT',
  ];

  override ngOnInit(): void {
    super.ngOnInit();
    this.placeActions.getPlaces();
  }

  protected createPlace(): void {
    // Called by the creation page just before it closes. The list hears of the new room before the
    // action is dispatched that brings it into the store.
    const placeCreated: PlaceCreationComponent['placeCreated'] = (place, look) => {
      this.list().showNew();
      this.placeActions.createPlace(place, look);
    };
    void this.navigationController!.pushComponent(PlaceCreationComponent, { placeCreated }, true);
  }

  /**
   * The base class supplies the stack and decides on the animation, so this only names the page
   * and its room.
   */
  protected openPlace(placeUID: string): Promise<void> {
    return this.openDetail((stack, isAnimated) =>
      stack.pushComponent(PlaceDetailComponent, { placeUID }, isAnimated),
    );
  }
}
