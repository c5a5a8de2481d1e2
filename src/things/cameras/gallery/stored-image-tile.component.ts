/*
 * Draws one stored picture with its time as a button, or nothing while there is no picture for its
 * place. When created, the tile asks the shared `StoredImages` to load as far as that place. The
 * answer does not come back to the tile directly: it appears in the `images()` map, from which
 * `image` is computed.
 */
import { ChangeDetectionStrategy, Component, computed, input, OnInit, output } from '@angular/core';
import { DateUtils } from '@hb/base-ui/util';
import type { CameraImage } from '@hb/things/data';
import type { StoredImages } from './stored-images';

/** One of the small pictures of a day. It is loaded when it is drawn. */
@Component({
  selector: 'hb-stored-image-tile',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (image(); as image) {
      <button type="button" class="stored-image-tile" (click)="onClick.emit(image)">
        <img class="stored-image-tile__image" alt="" [src]="image.base64" />
        <span class="stored-image-tile__time">{{ time() }}</span>
      </button>
    }
  `,
  styles: `
    :host,
    .stored-image-tile {
      display: block;
      width: 100%;
      height: 100%;
    }

    .stored-image-tile {
      position: relative;
    }

    .stored-image-tile__image {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }

    .stored-image-tile__time {
      position: absolute;
      right: 0;
      bottom: 10%;
      padding: 0 6px;
      background: rgba(black, 0.6);
      color: white;
      font-size: 12px;
    }
  `,
})
export class StoredImageTileComponent implements OnInit {
  readonly storedImages = input.required<StoredImages>();
  readonly place = input.required<number>();
  readonly onClick = output<CameraImage>();

  /**
   * Looked up by place, not by id: when a deletion moves later pictures up, the tile shows the one
   * that now has its place.
   */
  protected readonly image = computed(() => this.storedImages().images().get(this.place()));
  protected readonly time = computed(() =>
    DateUtils.convertTimestampToLocalizedTimeLong(this.image()?.created),
  );

  /**
   * Required inputs have no value in the constructor yet, so the loading starts here.
   */
  ngOnInit(): void {
    void this.storedImages().loadUpTo(this.place());
  }
}
