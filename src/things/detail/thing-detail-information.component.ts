import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChoiceFieldComponent, InputComponent, type LabelEditor } from '@hb/controls';
import { PlaceService } from '@hb/places/data';
import { type Thing, ThingMetaInfoService, ThingViewConfigService } from '@hb/things/data';
import { CoinIconComponent } from '../coins/coin-icon/coin-icon.component';
import { DetailSectionComponent } from '../sections/detail-section.component';
import { ThingImageSelectorComponent } from '../image-selector/thing-image-selector.component';

/** The look, the name and the room of a thing. */
@Component({
  selector: 'hb-thing-detail-information',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ChoiceFieldComponent,
    CoinIconComponent,
    DetailSectionComponent,
    InputComponent,
    ThingImageSelectorComponent,
    TranslatePipe,
  ],
  templateUrl: './thing-detail-information.component.html',
  styleUrl: './thing-detail-information.component.scss',
})
export class ThingDetailInformationComponent {
  private readonly placeService = inject(PlaceService);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  readonly thing = input.required<Thing>();
  readonly labelEditor = input.required<LabelEditor>();
  /** The user wants another icon. Emits the current one. */
  readonly iconClicked = output<string>();
  /** The user wants to move the thing to another room. */
  readonly placeClicked = output<void>();

  private readonly metaInfo = computed(() =>
    this.thingMetaInfoService.getMetaInfo(this.thing().uid),
  );
  protected readonly iconId = computed(() =>
    this.viewConfigService.getIconIdOfThing(this.thing(), this.metaInfo()),
  );
  protected readonly place = computed(() => this.placeService.findPlaceForThing(this.thing().uid));
  protected readonly roomColor = computed(() =>
    this.placeService.getColorOfPlace(this.place().uid),
  );
}
