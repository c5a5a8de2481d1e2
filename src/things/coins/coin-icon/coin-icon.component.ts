/*
 * Draws an icon on a coin whose colours are given as stems of classes, and reports clicks.
 * `createCoinStyle` turns both stems into class lists, of which the template gives one to the coin
 * and one to the icon.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  output,
  ViewEncapsulation,
} from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { type CoinSize, createCoinStyle } from '../coin-style';

/** A coin with nothing but an icon. */
@Component({
  selector: 'hb-coin-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  encapsulation: ViewEncapsulation.None,
  imports: [SvgIconComponent],
  template: `
    <div
      class="hb-coin-simple-icon__coin hb-coin-simple-icon__{{ size() }} {{ style().coinStyle }}"
    >
      <hbb-svg-icon
        class="hb-coin-simple-icon__icon {{ style().iconStyle }}"
        [id]="iconId()"
        [path]="iconPath()"
        [size]="iconSize()"
      />
    </div>
  `,
  styleUrl: './coin-icon.component.scss',
  host: { class: 'hb-coin-simple-icon', '(click)': 'onClick.emit(this)' },
})
export class CoinIconComponent {
  /** The stem of a colour class, such as "room-red". */
  readonly color = input.required<string>();
  readonly iconColor = input('room-white');
  readonly iconId = input<string | null>(null);
  readonly iconPath = input<string | null>(null);
  readonly iconSize = input(32);
  readonly size = input<CoinSize>('large');
  /**
   * Passes the component itself, so a listener shared by several coins can tell them apart.
   */
  readonly onClick = output<CoinIconComponent>();

  /**
   * With "room-red" and the default icon colour, the coin gets "room-red-border
   * room-red-background room-white-text" and the icon gets "room-white-icon".
   */
  protected readonly style = computed(() => createCoinStyle(this.color(), this.iconColor()));
}
