/*
 * Shows an image record as the background of a coin and reports clicks with the component itself.
 * The record becomes a style value and the colour stem becomes classes, each worked out again only
 * when its input changes.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  output,
  ViewEncapsulation,
} from '@angular/core';
import { convertImageToStyleUrl, type ImageRecord } from '@hb/core/storage';
import { type CoinSize, createCoinStyle } from '../coin-style';

/** A picture in a coloured ring. */
@Component({
  selector: 'hb-coin-image',
  changeDetection: ChangeDetectionStrategy.OnPush,
  encapsulation: ViewEncapsulation.None,
  template: `
    <div
      class="hb-coin-image__coin hb-coin-image__{{ size() }} {{ style().coinStyle }}"
      [style.background-image]="picture()"
    ></div>
  `,
  styleUrl: './coin-image.component.scss',
  host: { class: 'hb-coin-image', '(click)': 'onClick.emit(this)' },
})
export class CoinImageComponent {
  /** The stem of a colour class, such as "room-red". */
  readonly color = input.required<string>();
  readonly image = input<ImageRecord | null>(null);
  readonly size = input<CoinSize>('large');
  readonly onClick = output<CoinImageComponent>();

  protected readonly picture = computed(() => convertImageToStyleUrl(this.image()));
  /**
   * Only `coinStyle` is used here, as there is no icon and no band for a value.
   */
  protected readonly style = computed(() => createCoinStyle(this.color()));
}
