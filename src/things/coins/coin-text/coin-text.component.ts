/*
 * Shows a text or number on a coin whose look depends on a size and a named style, and reports
 * clicks with the component itself.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { CoinSize } from '../coin-style';

/** A coin with a short text, such as a number. */
@Component({
  selector: 'hb-coin-text',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div
      class="hb-coin-simple-text__coin hb-coin-simple-text__{{ size() }} hb-coin-simple-text--{{
        coinStyle()
      }}"
    >
      {{ text() }}
    </div>
  `,
  styleUrl: './coin-text.component.scss',
  host: { class: 'hb-coin-simple-text', '(click)': 'onClick.emit(this)' },
})
export class CoinTextComponent {
  readonly size = input<CoinSize>('large');
  readonly text = input<string | number>('');
  /**
   * Becomes the end of a class name: 'value-coin' gives "hb-coin-simple-text--value-coin". A new
   * value here therefore needs a rule in the stylesheet.
   */
  readonly coinStyle = input<'default-coin' | 'active-coin' | 'inactive-coin' | 'value-coin'>(
    'default-coin',
  );
  readonly onClick = output<CoinTextComponent>();
}
