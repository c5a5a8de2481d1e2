import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, merge, skip } from 'rxjs';
import { ButtonComponent } from '@hb/controls';
import { WebsocketStatus } from '../../store/statuses';
import { StoreService } from '../../store/store.service';
import { followFront } from '../follow-returns';
import { PendingSpinnerComponent } from '../pending-spinner/pending-spinner.component';

/**
 * Stands in the place of a list that is on its way, or tells why there is none. After a failure it
 * offers to try again, and does so by itself once the connection or the user is back.
 */
@Component({
  selector: 'hb-load-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, PendingSpinnerComponent, TranslatePipe],
  host: { role: 'status' },
  template: `
    @if (isLoading()) {
      <hb-pending-spinner [isShown]="true" />
    } @else {
      <p>{{ textKey() | translate }}</p>
      @if (hasFailed()) {
        <hbc-button
          shape="hbc-button--medium"
          theme="hbc-button--outline-primary"
          [label]="'LOAD_STATE.RETRY' | translate"
          (buttonClicked)="retried.emit()"
        />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 16px;
      padding: 48px 24px;
      color: var(--font-color-secondary);
      text-align: center;
    }
  `,
})
export class LoadStateComponent {
  readonly isLoading = input(false);
  readonly textKey = input('');
  /** Whether `retried` may help. */
  readonly hasFailed = input(false, { transform: booleanAttribute });
  readonly retried = output<void>();

  constructor() {
    const isConnected$ = inject(StoreService).select(
      ({ app }) => app.websocketStatus === WebsocketStatus.CONNECTED,
    );
    merge(isConnected$.pipe(skip(1), filter(Boolean)), followFront())
      .pipe(
        filter(() => this.hasFailed() && !this.isLoading()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.retried.emit());
  }
}
