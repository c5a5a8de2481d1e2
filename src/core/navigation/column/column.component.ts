import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Holds a page's cards and texts in a column that keeps a readable width on large screens. */
@Component({
  selector: 'hb-column',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 16px;
      min-height: 100%;
      padding: 16px max(16px, 50% - 300px) 32px;
      background: var(--background-color-master);
    }
  `,
})
export class ColumnComponent {}
