import { Injectable, signal } from '@angular/core';
import { Subject } from 'rxjs';

/** What the dashboards share with the screens that they hold. */
@Injectable({ providedIn: 'root' })
export class DashboardService {
  private readonly editable = signal(false);

  /** Whether cards are being put into another order. */
  readonly isEditable = this.editable.asReadonly();
  /** The back arrow in a dashboard's top bar was tapped. */
  readonly dashboardBackNavigationClicked$ = new Subject<void>();
  /** Whether a screen in the detail pane wants that arrow. */
  readonly dashboardBackNavigationVisibility$ = new Subject<boolean>();

  changeEditable(isEditable: boolean): void {
    this.editable.set(isEditable);
  }
}
