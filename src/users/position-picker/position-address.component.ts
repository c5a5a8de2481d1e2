/*
 * Shows the address of a picker's position, or a text in its place. It holds no state and reads
 * the picker's signals in its template. Without a position there is the placeholder. With one, the
 * address has three states: undefined shows just the title while the search runs, null adds the
 * error text, and a record adds its street and city lines.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import type { PositionPickerComponent } from './position-picker.component';

/** Names the address that a map shows, below what this element holds. */
@Component({
  selector: 'hb-position-address',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent, TranslatePipe],
  host: { 'aria-live': 'polite' },
  template: `
    <hbb-svg-icon id="location-pin" [size]="32" />
    @if (picker().position()) {
      <div>
        <p class="hb-position-address__title"><ng-content /></p>
        @if (picker().address(); as address) {
          <p>{{ address.street }} {{ address.streetnumber }}</p>
          <p>{{ address.zipcode }} {{ address.cityname }}</p>
        } @else if (picker().address() === null) {
          <p>{{ errorKey() | translate }}</p>
        }
      </div>
    } @else {
      <p>{{ placeholderKey() | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 12px;
      align-items: center;
      min-height: 72px;
    }

    hbb-svg-icon {
      flex: none;
      color: var(--brand-color-primary);
    }

    .hb-position-address__title {
      color: var(--font-color-secondary);
      overflow-wrap: anywhere;
    }
  `,
})
export class PositionAddressComponent {
  /**
   * The picker instance itself, not its values. Its signals are read while rendering, so their
   * changes refresh this view although the input stays the same.
   */
  readonly picker = input.required<PositionPickerComponent>();
  /** Until the user has picked a position. */
  readonly placeholderKey = input.required<string>();
  /** For a position whose address cannot be had. */
  readonly errorKey = input.required<string>();
}
