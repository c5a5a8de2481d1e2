import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PendingSpinnerComponent } from '../pending-spinner/pending-spinner.component';

/** Stands in the place of a list that is on its way, or tells why there is none. */
@Component({
  selector: 'hb-load-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PendingSpinnerComponent, TranslatePipe],
  template: `
    @if (isLoading()) {
      <hb-pending-spinner [isShown]="true" />
    } @else {
      {{ textKey() | translate }}
    }
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
      padding: 48px 24px;
      color: var(--font-color-secondary);
      text-align: center;
    }
  `,
})
export class LoadStateComponent {
  readonly isLoading = input(false);
  readonly textKey = input('');
}
