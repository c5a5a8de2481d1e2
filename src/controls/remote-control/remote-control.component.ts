/*
 * Draws one button for each item of the grid and passes its press, long press, release, cancel and
 * click, along with the item, to handlers inherited from `KeyGrid`. This class adds how an item is
 * made and which state it starts in. The state goes straight into the button's class list. A
 * disabled item is marked with `aria-disabled` only, so the browser still focuses the button and
 * delivers its events.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { LongpressDirective, PressDirective } from '@hb/base-ui/components';
import { KeyGrid } from '../keypad/key-grid';
import { RemoteControlItem, RemoteControlItemState } from './remote-control-item';

/** The round buttons of a remote control, as large as its element allows. */
@Component({
  selector: 'hbc-remote-control',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LongpressDirective, PressDirective],
  template: `
    <div class="hbc-remote" [style.--columns]="columns()" [style.--rows]="rows()">
      <div class="hbc-remote-control">
        @for (item of items(); track $index) {
          <button
            type="button"
            class="hbc-remote-control-item {{ item.state() }}"
            data-test="hbc-remote-control-item"
            hbbPress
            hbbLongpress
            [fireOnRelease]="true"
            [attr.aria-label]="$index + 1"
            [attr.aria-disabled]="item.state() === states.DISABLED"
            (onPressStart)="pressStarted(item, $event.button)"
            (onLongPress)="pushed(item, $event)"
            (onPressEnd)="pressEnded(item)"
            (onPressCancel)="pressCancelled(item)"
            (click)="clicked(item, $event)"
          >
            {{ enumerateItems() ? $index + 1 : '' }}
          </button>
        }
      </div>
    </div>
  `,
  styleUrl: './remote-control.component.scss',
})
export class RemoteControlComponent extends KeyGrid<RemoteControlItemState, RemoteControlItem> {
  /** Whether buttons show their numbers. */
  readonly enumerateItems = input(false);
  /** The states to begin with, row by row. */
  readonly itemStates = input<readonly RemoteControlItemState[]>([]);

  /**
   * The template can name only members of the class, so the enum needs one to be compared with
   * there.
   */
  protected readonly states = RemoteControlItemState;
  protected readonly findsDoublePushes = signal(true);

  /**
   * The list of states may be shorter than the grid: with two states given, index 2 finds nothing
   * and the item starts INACTIVE.
   */
  protected createItem(row: number, column: number, index: number): RemoteControlItem {
    const state = this.itemStates()[index] ?? RemoteControlItemState.INACTIVE;
    return new RemoteControlItem(state, row, column);
  }
}
