/*
 * Lists the days on which a camera has stored pictures and opens a single picture from there. Each
 * appearance of the page, and each return to it while it is visible, asks StoredImages for the
 * days, and the template gets them through the computed `days`. The same StoredImages goes to the
 * page of a single picture, so what is loaded or deleted there shows here as well.
 */
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import dayjs from 'dayjs';
import { filter } from 'rxjs';
import { LazyContentDirective, LazyListDirective } from '@hb/base-ui/components';
import type { NavigationComponent } from '@hb/base-ui/navigation';
import { ListViewAccordionGroupComponent, ListViewComponent } from '@hb/controls';
import { followReturns, LoadStateComponent, StatusNavigationComponent } from '@hb/core/navigation';
import type { CameraImageSummary } from '@hb/things/data';
import { StoredImageTileComponent } from './stored-image-tile.component';
import { StoredImages } from './stored-images';
import { ThingImageDetailComponent } from './thing-image-detail.component';

/** The stored pictures of a camera by day. An open day stands alone. */
@Component({
  selector: 'hb-thing-image-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    LazyContentDirective,
    LazyListDirective,
    ListViewAccordionGroupComponent,
    ListViewComponent,
    LoadStateComponent,
    StoredImageTileComponent,
  ],
  templateUrl: './thing-image-gallery.component.html',
  styleUrl: './thing-image-gallery.component.scss',
})
export class ThingImageGalleryComponent extends StatusNavigationComponent {
  readonly thingUID = input.required<string>();
  /** On a tablet, the stack of the whole tab: a single picture needs its room. */
  readonly detailNavigation = input<NavigationComponent | null>(null);

  /**
   * Receives the input itself, not its value, because a required input cannot be read yet while
   * the fields are set up. StoredImages calls inject(), so it has to be created here or in the
   * constructor.
   */
  protected readonly storedImages = new StoredImages(this.thingUID);
  protected readonly hasFailed = signal(false);
  override readonly title = computed(() => this.text('THING-IMAGE-GALLERY.IMAGE-GALLERY'));
  override readonly defaultSubTitle = computed(() => this.storedImages.thing().label ?? '');

  /** The name of the open day, for its record changes with its pictures. */
  private readonly openDay = signal<string | null>(null);
  protected readonly days = computed(() => {
    const days = (this.storedImages.days() ?? []).map((day) => ({
      caption: dayjs(day.date).format('LL'),
      places: placesOf(day),
    }));
    // When the open day has lost its last picture, no caption matches any more and all days are
    // shown again.
    const open = days.filter(({ caption }) => caption === this.openDay());
    const isOpen = open.length > 0;
    return (isOpen ? open : days).map((day) => ({ ...day, isOpen }));
  });

  constructor() {
    super();
    // Beneath a single picture, the list would pull that one away.
    followReturns()
      .pipe(filter(() => this.visible()))
      .subscribe(() => this.loadDays());
  }

  override onViewAppearStarts(): void {
    super.onViewAppearStarts();
    this.loadDays();
  }

  protected loadDays(): void {
    this.hasFailed.set(false);
    // A failure counts only while no days are known. Later on, the list that is already there
    // stays in view.
    this.storedImages.loadDays().catch(() => this.hasFailed.set(!this.storedImages.days()));
  }

  protected toggleDay(caption: string, isOpen: boolean): void {
    this.openDay.set(isOpen ? caption : null);
  }

  protected openImage(place: number): void {
    const stack = this.detailNavigation() ?? this.navigationController;
    const inputs = { storedImages: this.storedImages, firstPlace: place };
    void stack?.pushComponent(ThingImageDetailComponent, inputs, true);
  }
}

/**
 * A day with offset 20 and amount 3 has the places 20, 21 and 22.
 */
function placesOf({ offset, amount }: CameraImageSummary): number[] {
  return Array.from({ length: amount }, (_, index) => offset + index);
}
