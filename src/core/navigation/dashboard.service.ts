import { Injectable, signal } from '@angular/core';

/** What the dashboards share with the screens that they hold. */
@Injectable({ providedIn: 'root' })
export class DashboardService {
  private readonly editable = signal(false);

  /** Whether cards are being put into another order. */
  readonly isEditable = this.editable.asReadonly();

  changeEditable(isEditable: boolean): void {
    this.editable.set(isEditable);
  }
}
