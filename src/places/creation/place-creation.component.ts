/*
 * Collects name, colour and picture of a new room in signals and passes them to `placeCreated`
 * once. The name also picks an illustration, which gives way to the picture of a refused room and
 * that in turn to one the user has chosen. Colour and picture come from pages or selectors opened
 * on the same navigation stack, which write into the signals through callbacks.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { ButtonComponent, ChoiceFieldComponent, InputSuggestionsComponent } from '@hb/controls';
import { IllustrationLoaderService } from '@hb/core/storage';
import {
  type Place,
  type PlaceColor,
  PlaceColors,
  placeCreationDefaultColor,
  type PlaceLook,
  PlaceService,
} from '@hb/places/data';
import {
  type PlacePicture,
  PlaceImageSelectorService,
} from '../picture/place-image-selector.service';
import { ChoicePageBaseComponent } from './choice-page-base.component';
import { PlaceColorSelectComponent } from './place-color-select.component';
import { placeLabelIllustrations } from './place-label-illustrations';

/** The page on which users describe a new room. Whoever has opened it makes the room. */
@Component({
  selector: 'hb-place-creation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, ChoiceFieldComponent, InputSuggestionsComponent, TranslatePipe],
  templateUrl: './place-creation.component.html',
  styleUrl: './place-creation.component.scss',
})
export class PlaceCreationComponent extends ChoicePageBaseComponent {
  private readonly illustrationLoader = inject(IllustrationLoaderService);
  private readonly imageSelector = inject(PlaceImageSelectorService);
  /** What could not be made does not have to be entered again. */
  private readonly refused = inject(PlaceService).refusedPlace();

  placeCreated!: (place: Pick<Place, 'label' | 'things'>, metaInfo: PlaceLook) => void;

  override readonly title = computed(() => this.text('PLACE_CREATION.TITLE'));

  /** The suggested names, each with the illustration that goes with it. */
  private readonly suggestions = computed(
    () => new Map(Object.entries(placeLabelIllustrations).map(([key, id]) => [this.text(key), id])),
  );
  protected readonly labelSuggestions = computed(() => [...this.suggestions().keys()]);
  protected readonly selectedLabel = signal(this.refused?.place.label ?? '');
  /**
   * A name of blanks alone does not count, as `createPlace` trims it.
   */
  protected readonly canCreatePlace = computed(() => this.selectedLabel().trim() !== '');
  protected readonly selectedColor = signal(
    PlaceColors.find(({ cssClass }) => cssClass === this.refused?.metaInfo?.color) ??
      placeCreationDefaultColor,
  );

  /** The illustration that goes with the name. It counts until the user chooses a picture. */
  private readonly suitingIllustration = toSignal(
    toObservable(
      computed(() => this.suggestions().get(this.selectedLabel().trim()) ?? 'living-room'),
    ).pipe(switchMap((id) => this.illustrationLoader.loadIllustrationById(id))),
  );
  /**
   * Null until the user has chosen a picture. From then on the name no longer matters for it.
   */
  private readonly selectedPicture = signal<PlacePicture | null>(null);
  /** That of the room that could not be made. A drawing may have been there only because of the name. */
  private readonly formerPicture = computed(() => {
    const { metaInfo, place } = this.refused ?? {};
    // A photo is kept under any name, a drawing only under the old one. After a refused "Atelier"
    // with garden.svg, typing "Küche" shows the kitchen, and typing "Atelier" again brings the
    // garden back. Without a refused room the result is null.
    const isMeant = metaInfo?.image || this.selectedLabel().trim() === place?.label;
    return isMeant ? metaInfo : null;
  });
  /**
   * The first that exists wins: chosen, former, suiting. The path is undefined while the
   * illustration is still loading or when there is none.
   */
  private readonly picture = computed(
    () =>
      this.selectedPicture() ??
      this.formerPicture() ?? { illustrationPath: this.suitingIllustration() ?? undefined },
  );
  /**
   * A photo goes before a drawing if there are both.
   */
  protected readonly imageSource = computed(() => {
    const { illustrationPath, image }: PlacePicture = this.picture();
    return image?.base64 ?? illustrationPath;
  });

  protected selectColor(): void {
    // Runs before the colour page closes, so the field below already has the new colour when it is
    // seen again.
    const colorSelected = (color: PlaceColor) => this.selectedColor.set(color);
    void this.navigationController!.pushComponent(
      PlaceColorSelectComponent,
      { colorSelected, current: this.selectedColor().cssClass },
      true,
    );
  }

  protected selectPicture(): void {
    this.imageSelector.selectPicture(this.navigationController!, (picture) =>
      this.selectedPicture.set(picture),
    );
  }

  protected createPlace(): void {
    const place = { label: this.selectedLabel().trim(), things: [] };
    // The colour has to come after the spread. The picture of a refused room is its whole look,
    // and its old colour would otherwise replace the one selected now.
    const look = { ...this.picture(), color: this.selectedColor().cssClass };
    this.choose(() => this.placeCreated(place, look));
  }
}
