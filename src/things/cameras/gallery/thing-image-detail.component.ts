import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  OnInit,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { SvgIconComponent } from '@hb/base-ui/components';
import { DateUtils, NumberUtils } from '@hb/base-ui/util';
import { ButtonComponent, SlideViewComponent, SlideViewItemComponent } from '@hb/controls';
import { StatusNavigationComponent } from '@hb/core/navigation';
import { ErrorToastService } from '@hb/core/toasts';
import { LoadingPictureComponent } from '../loading-picture.component';
import { injectImageSaver } from '../save-image';
import { findPlace, type Images, type StoredImages } from './stored-images';

/** The slide in the middle. Its neighbours are there to be dragged into view. */
const CURRENT = 1;

/** One stored picture of a camera, with the ones before and after it a swipe away. */
@Component({
  selector: 'hb-thing-image-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    LoadingPictureComponent,
    SlideViewComponent,
    SlideViewItemComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './thing-image-detail.component.html',
  styleUrl: './thing-image-detail.component.scss',
})
export class ThingImageDetailComponent extends StatusNavigationComponent implements OnInit {
  private readonly errorToastService = inject(ErrorToastService);
  protected readonly imageSaver = injectImageSaver();

  readonly storedImages = input.required<StoredImages>();
  /** The place of the picture that shows first. */
  readonly firstPlace = input.required<number>();

  /** The place of the shown picture. It follows the picture when another one is deleted. */
  protected readonly place = linkedSignal<Images, number>({
    source: () => this.storedImages().images(),
    computation: (images, previous) => {
      if (!previous) return this.firstPlace();
      const image = previous.source.get(previous.value);
      return (image && findPlace(images, image.id)) ?? previous.value;
    },
  });
  /** The picture before, the current one and the next. After the last picture comes the first. */
  protected readonly slides = computed(() =>
    [this.place() - 1, this.place(), this.place() + 1].map((neighbour, slide) => {
      const count = this.storedImages().count();
      const place = NumberUtils.modulo(neighbour, count);
      // With one or two pictures, the same one stands on more than one slide.
      const key = count > 2 ? place : slide;
      return { key, place, image: this.storedImages().images().get(place) };
    }),
  );
  protected readonly image = computed(() => this.slides()[CURRENT].image);
  protected readonly date = computed(() => {
    const created = this.image()?.created;
    return created ? dayjs(created).format('LL') : '';
  });
  protected readonly time = computed(() =>
    DateUtils.convertTimestampToLocalizedTimeLong(this.image()?.created),
  );
  protected readonly isDeleting = computed(() =>
    this.storedImages()
      .leaving()
      .has(this.image()?.id ?? ''),
  );
  override readonly title = computed(() => {
    const of = this.text('THING-IMAGE-GALLERY.OF');
    return `${this.place() + 1} ${of} ${this.storedImages().count()}`;
  });
  override readonly defaultSubTitle = computed(() => this.storedImages().thing().label ?? '');

  private readonly slideView = viewChild.required(SlideViewComponent);

  ngOnInit(): void {
    void this.loadSlides();
  }

  protected move(slide: number): void {
    if (slide === CURRENT) return;
    this.place.set(this.slides()[slide].place);
    this.slideView().goTo(CURRENT, true);
    void this.loadSlides();
  }

  protected save(): void {
    const base64 = this.image()?.base64;
    if (base64) void this.imageSaver.save(base64, this.storedImages().thing());
  }

  protected async delete(): Promise<void> {
    const image = this.image();
    if (!image || this.isDeleting()) return;
    try {
      await this.storedImages().delete(image, () => {
        // Whoever has swiped on to another picture stays there.
        if (this.image()?.id === image.id) this.closePage();
      });
      // Deleting may have shown that there are new pictures. Then all have to be loaded anew.
      if (this.visible()) void this.loadSlides();
    } catch (error) {
      this.errorToastService.showFailure(error, {
        refusal: 'THING-IMAGE-GALLERY.NOT_DELETED',
        silence: 'APP.NO_BACKEND_ANSWER',
      });
    }
  }

  /** Loads the picture in view first, and stops when the user has moved on. */
  private async loadSlides(): Promise<void> {
    const [previous, current, next] = this.slides();
    for (const { place } of [current, previous, next]) {
      if (this.place() === current.place) await this.storedImages().load(place);
    }
  }
}
