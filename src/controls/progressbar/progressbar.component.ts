/*
 * Turns a share from 0 to 1 into a whole percentage, which sets both the width of the bar and the
 * value given to screen readers.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { NumberUtils } from '@hb/base-ui/util';

/** A bar that shows how much of something is done. */
@Component({
  selector: 'hbc-progressbar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    role: 'progressbar',
    '[attr.aria-label]': 'name()',
    'aria-valuemin': '0',
    'aria-valuemax': '100',
    '[attr.aria-valuenow]': 'percent()',
  },
  template: `
    <div class="hbc-progressbar__bar">
      @if (percent()) {
        <div class="hbc-progressbar__buffer" [style.width.%]="percent()"></div>
      }
    </div>
  `,
  styleUrl: './progressbar.component.scss',
})
export class ProgressbarComponent {
  /** The share that is done, from 0 to 1. */
  readonly progress = input<number | null>();

  /**
   * The bar has no text of its own, so this serves as its aria-label.
   */
  protected readonly name = translate('PROGRESSBAR.NAME');
  /**
   * A missing or null share counts as 0, and then the filled part is not rendered at all. 0.256
   * becomes 26, and 1.2 is cut from 120 to 100.
   */
  protected readonly percent = computed(() =>
    NumberUtils.constrainToRange(Math.round((this.progress() ?? 0) * 100), 0, 100),
  );
}
