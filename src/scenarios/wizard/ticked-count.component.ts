import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CoinTextComponent } from '@hb/things';

/** Says above a list how many of its entries are ticked. */
@Component({
  selector: 'hb-ticked-count',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoinTextComponent, TranslatePipe],
  template: `
    <hb-coin-text size="extra-small" [text]="count()" />
    {{ textKey() + (count() === 1 ? '' : 'S') | translate }}
  `,
  host: { role: 'status' },
  styles: `
    :host {
      display: flex;
      gap: 8px;
      align-items: center;
    }
  `,
})
export class TickedCountComponent {
  readonly count = input.required<number>();
  /** The translation key for one entry. That for several has an S at its end. */
  readonly textKey = input.required<string>();
}
