import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { ErrorToastService } from '@hb/core/toasts';
import type { Photo } from '@hb/platform';
import { ThingMetaInfoService } from '@hb/things/data';
import { CoinIconComponent } from '../coins/coin-icon/coin-icon.component';
import { CoinImageComponent } from '../coins/coin-image/coin-image.component';
import { injectImage } from '../coins/inject-picture';
import { ImageSelectorService } from './image-selector.service';

/** The picture of a thing, which a tap changes. */
@Component({
  selector: 'hb-thing-image-selector',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoinIconComponent, CoinImageComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="thing-image-selector"
      [attr.aria-label]="'THING_DETAILS.CHANGE_IMAGE' | translate"
      (click)="selectImage()"
    >
      @if (image(); as image) {
        <hb-coin-image size="medium" [color]="color()" [image]="image" />
      } @else {
        <hb-coin-icon
          size="medium"
          color="room-lightgray"
          iconColor="room-darkgray"
          iconId="camera"
        />
      }
    </button>
  `,
  styles: `
    .thing-image-selector {
      display: block;
      border-radius: 50%;
    }
  `,
})
export class ThingImageSelectorComponent {
  private readonly errorToastService = inject(ErrorToastService);
  private readonly imageSelectorService = inject(ImageSelectorService);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);

  readonly thingUID = input.required<string>();
  /** The stem of a colour class, such as "room-red". */
  readonly color = input.required<string>();

  private readonly storedImage = injectImage(
    () => this.thingMetaInfoService.getMetaInfo(this.thingUID())?.image,
  );
  /** The picture to show: a new one at once, before it is stored. */
  protected readonly image = linkedSignal(() => this.storedImage());

  protected selectImage(): void {
    this.imageSelectorService.selectImage(this.image() !== null).subscribe((selected) => {
      const photo = selected === 'none' ? null : selected;
      this.image.set(photo);
      void this.save(photo);
    });
  }

  private async save(photo: Photo | null): Promise<void> {
    const image = photo ?? undefined;
    try {
      await this.thingMetaInfoService.changeMetaInfo(this.thingUID(), { image });
    } catch (error) {
      Logger.log(LogLevel.ERROR, 'ThingImageSelectorComponent', 'Could not save:', error);
      this.errorToastService.show('THING_DETAILS.IMAGE_NOT_SAVED');
      // Meanwhile the user may have chosen another picture.
      this.image.update((shown) => (shown === photo ? this.storedImage() : shown));
    }
  }
}
