import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A coin, or anything else, with up to two lines of text below it. */
@Component({
  selector: 'hb-coin-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ng-content />
    @if (label()) {
      <div class="hb-coin-card__label">{{ label() }}</div>
    }
    @if (sublabel()) {
      <div class="hb-coin-card__sublabel">{{ sublabel() }}</div>
    }
  `,
  styleUrl: './coin-card.component.scss',
  host: { class: 'hb-coin-card' },
})
export class CoinCardComponent {
  readonly label = input<string | null>(null);
  readonly sublabel = input<string | null>(null);
}
