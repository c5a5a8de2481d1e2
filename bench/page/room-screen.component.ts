/*
 * Draws sixty rows that all depend on one shared reading, so that a single change gives every
 * screen on the stack something to redraw if it is still being updated. That makes the cost of
 * covered screens visible.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { BaseView, NavigationItem } from '@hb/base-ui/navigation';

/**
 * Lives outside the class, so all screens share it and main.ts can change it for all at once.
 */
export const reading = signal(20);

/** A screen as the app has many: a long list in which each row shows a few values. */
@Component({
  selector: 'hb-room-screen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DecimalPipe],
  template: `
    @for (row of rows; track row) {
      <button type="button" class="row" [class.warm]="reading() > row" [disabled]="row === 7">
        <svg width="32" height="32" viewBox="0 0 32 32"><circle cx="16" cy="16" r="12" /></svg>
        <span class="name">Heizung {{ row }}</span>
        <span>{{ reading() + row | number: '1.1-1' }} °C</span>
      </button>
    }
  `,
  styles: `
    .row {
      display: flex;
      gap: 12px;
      align-items: center;
      width: 100%;
      padding: 8px 16px;
      border-bottom: 1px solid var(--separator-color);
    }

    .name {
      flex: 1;
      text-align: left;
    }

    .warm {
      color: var(--icon-color-warm);
    }
  `,
})
export class RoomScreenComponent extends BaseView {
  /**
   * Numbers from 0 to 59. At a reading of 20, rows 0 to 19 are warm; at 20.1, row 20 turns warm
   * too.
   */
  protected readonly rows = Array.from({ length: 60 }, (_, index) => index);
  protected readonly reading = reading;
  override readonly navigationItem = signal<NavigationItem>({
    showApplicationBar: true,
    title: 'Heizungen',
  });
}
