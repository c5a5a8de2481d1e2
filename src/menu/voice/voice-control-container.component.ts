/*
 * Shows the things that voice assistants can control, grouped by room, along with a page for
 * changing the name of one. Loaded categories, things and places are combined into groups, and the
 * selection is derived from those and from the user's latest choice. On a tablet, list and detail
 * are both visible; otherwise the choice decides which of the two is. Choosing, closing and saving
 * all go through setSelectedThingUid().
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { OrientationService } from '@hb/base-ui/components';
import { Logger, LogLevel, StringUtils } from '@hb/base-ui/util';
import {
  ContentStateComponent,
  FirstVisitHelpService,
  helpItem,
  PageContent,
  StatusNavigationComponent,
} from '@hb/core/navigation';
import { StoreService } from '@hb/core/store';
import { VoiceNameService } from '@hb/menu/data';
import { groupAllThingsByPlace, PlaceService, selectPlaces } from '@hb/places/data';
import { VoiceControlDetailComponent } from './voice-control-detail.component';
import { VoiceControlHelpComponent } from './voice-control-help.component';
import { type VoiceGroup, VoiceControlListComponent } from './voice-control-list.component';

/** The names that voice assistants know things by: a list, and beside or above it the name of one. */
@Component({
  selector: 'hb-voice-control-container',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ContentStateComponent, VoiceControlDetailComponent, VoiceControlListComponent],
  template: `
    <div class="hb-voice-control">
      <div class="hb-voice-control__list" [hidden]="!masterVisible()">
        @if (groups().length > 0) {
          <hb-voice-control-list
            [groups]="groups()"
            [selectedThingUid]="selectedThingUid()"
            (onThingSelect)="setSelectedThingUid($event)"
          />
        } @else {
          <hb-content-state
            [textKey]="
              categories.hasFailed() ? 'VOICE_CONTROL.LOAD_ERROR' : 'VOICE_CONTROL.NO_THING'
            "
            [content]="categories"
          />
        }
      </div>
      @if (detailVisible()) {
        <div class="hb-voice-control__detail">
          @if (selectedThingUid(); as uid) {
            <hb-voice-control-detail [thingUid]="uid" (onVoiceNameSaved)="voiceNameSaved()" />
          }
        </div>
      }
    </div>
  `,
  styleUrl: './voice-control-container.component.scss',
})
export class VoiceControlContainerComponent extends StatusNavigationComponent {
  private readonly firstVisitHelpService = inject(FirstVisitHelpService);
  private readonly orientationService = inject(OrientationService);
  private readonly placeService = inject(PlaceService);
  private readonly voiceNameService = inject(VoiceNameService);
  private readonly places = inject(StoreService).signal((state) => selectPlaces(state).map);

  override readonly title = translate('VOICE_CONTROL.LABEL');
  override readonly topBarItemsRight = computed(() => [
    helpItem(this.translateService, () => this.openHelp()),
  ]);
  /** Names the thing whose name is being changed. */
  override readonly defaultSubTitle = computed(() => {
    // On a tablet this may be the thing preselected without a tap, so the subtitle can name one
    // before the user has chosen.
    const uid = this.selectedThingUid();
    const thing = uid && this.voiceNameService.things()[uid];
    if (!thing) return '';
    // Leaves out an empty label, so that no comma is left over.
    return [thing.label, this.placeService.findPlaceForThing(thing.uid).label]
      .filter(Boolean)
      .join(', ');
  });

  /** What voice assistants can control. */
  protected readonly categories = new PageContent(
    () => this.voiceNameService.loadSupportedCategories(),
    (error) => {
      const text = 'Could not load what voice assistants can control:';
      Logger.log(LogLevel.WARNING, 'VoiceControlContainerComponent', text, error);
    },
  );

  /** Each room, also without such things: the first one decides what is selected at first. */
  private readonly allGroups = computed((): VoiceGroup[] => {
    // Without loaded categories no thing matches and the groups are empty. The template then shows
    // the content state in place of the list.
    const categories = this.categories.value() ?? [];
    const places = Object.fromEntries(this.places());
    // The grouping has to contain an entry for each place here and for the default place, even an
    // empty one, because the list for a uid is filtered below without a check.
    const thingsByPlace = groupAllThingsByPlace(this.voiceNameService.things(), places);
    // Rooms are sorted by name, and the default place follows at the end wherever its own name
    // would belong. Object.values() creates a new array, so sorting does not touch the store.
    return [
      ...Object.values(places).sort((a, b) => StringUtils.compareNames(a.label, b.label)),
      this.placeService.defaultPlace(),
    ].map(({ label, uid }) => ({
      placeUID: uid,
      label,
      color: `${this.placeService.getColorOfPlace(uid)}-background`,
      things: thingsByPlace[uid].filter(({ itemCategories }) =>
        itemCategories.some((category) => categories.includes(category)),
      ),
    }));
  });
  /**
   * Rooms without a matching thing are hidden from the list, but remain in allGroups for the
   * preselection.
   */
  protected readonly groups = computed(() =>
    this.allGroups().filter(({ things }) => things.length > 0),
  );

  /**
   * Keeps the uid as it was tapped, even if the thing has disappeared since. Read chosenThingUid
   * to get one that still exists.
   */
  private readonly latestChoice = signal<string | null>(null);
  /** Null again once the thing has gone. */
  private readonly chosenThingUid = computed(() => {
    const uid = this.latestChoice();
    // When the chosen thing disappears, a phone thus returns to the list and a tablet to its
    // preselection.
    return uid && this.voiceNameService.things()[uid] ? uid : null;
  });
  /** Whether both stand side by side. It is asked with each choice: turning a phone moves nothing. */
  private readonly isTablet = signal(this.orientationService.isTabletMode());
  /**
   * The user's choice comes first. Without one, a tablet takes the first thing of the first room,
   * and nothing if that room has none, even if later rooms do. The default place is part of
   * allGroups, so there is a first group even in a home without rooms.
   */
  protected readonly selectedThingUid = computed(
    () =>
      this.chosenThingUid() ??
      (this.isTablet() ? this.allGroups()[0].things[0]?.uid : null) ??
      null,
  );
  /**
   * This and detailVisible ask for the chosen thing, not the selected one. On a phone they are
   * opposites, so exactly one of the two parts is visible.
   */
  protected readonly masterVisible = computed(() => this.isTablet() || !this.chosenThingUid());
  protected readonly detailVisible = computed(() => this.isTablet() || !!this.chosenThingUid());

  /**
   * The help is offered under a fixed key. The page does not wait for the outcome.
   */
  override onViewAppears(): void {
    super.onViewAppears();
    void this.firstVisitHelpService.offer(this, 'voice-control-intro', () => this.openHelp());
  }

  /**
   * With just the detail visible, going back closes it and returns to the list. Otherwise it
   * leaves the page.
   */
  override navigateBack(animated = true): void {
    if (this.masterVisible()) super.navigateBack(animated);
    else this.setSelectedThingUid(null);
  }

  /**
   * Null closes the detail. The mode is asked for here, along with the choice, so a device turned
   * in between changes its layout at the next choice or when the detail is closed.
   */
  protected setSelectedThingUid(uid: string | null): void {
    this.isTablet.set(this.orientationService.isTabletMode());
    this.latestChoice.set(uid);
  }

  /**
   * On a phone, saving leads back to the list. On a tablet the list is beside the detail already,
   * and the thing stays selected.
   */
  protected voiceNameSaved(): void {
    if (!this.orientationService.isTabletMode()) this.setSelectedThingUid(null);
  }

  private openHelp(): void {
    void this.navigationController?.pushComponent(VoiceControlHelpComponent, {}, true);
  }
}
