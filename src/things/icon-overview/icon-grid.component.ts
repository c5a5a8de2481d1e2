import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';

/** Icons to choose from, one of them marked. */
@Component({
  selector: 'hb-icon-grid',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  template: `
    @for (icon of icons(); track icon) {
      <button
        type="button"
        class="icon-overview__icon"
        [class.icon-overview__icon--selected]="$index === selectedIndex()"
        [attr.aria-label]="$index + 1 + ' / ' + $count"
        [attr.aria-pressed]="$index === selectedIndex()"
        (click)="iconClicked.emit($index)"
      >
        <hbb-svg-icon [id]="icon" [size]="40" />
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(72px, 1fr));
      gap: 8px;
      justify-items: center;
      max-width: 600px;
      margin: 0 auto;
      padding: 16px;
    }

    .icon-overview__icon {
      width: 64px;
      height: 64px;
      border-radius: 50%;
      color: var(--icon-color-normal);
    }

    .icon-overview__icon--selected {
      background: var(--brand-color-primary);
      color: var(--font-color-inverted);
    }
  `,
})
export class IconGridComponent {
  readonly icons = input.required<readonly string[]>();
  readonly selectedIndex = input<number | null>(null);

  readonly iconClicked = output<number>();
}
