/*
 * Draws the items of the inherited grid as numbered buttons and passes press, long press, release,
 * cancel and click on to handlers inherited from KeyGrid. The look and the ARIA attributes follow
 * each item's state signal, so setting that signal is enough to redraw a key. Keys that release
 * themselves get no aria-pressed, for they do not stay on.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LongpressDirective, PressDirective } from '@hb/base-ui/components';
import { KeyGrid } from './key-grid';
import { KeypadItem, KeypadItemState } from './keypad-item';

/** The numbered keys of a wall switch. */
@Component({
  selector: 'hbc-keypad',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LongpressDirective, PressDirective],
  template: `
    <div class="hbc-keypad" [style.--columns]="columns()">
      @for (item of items(); track $index) {
        <button
          type="button"
          class="hbc-keypad__item {{ item.state() }}"
          data-test="hbc-keypad-item"
          hbbPress
          hbbLongpress
          [fireOnRelease]="true"
          [attr.aria-disabled]="item.state() === states.DISABLED"
          [attr.aria-pressed]="autoRelease() ? null : item.state() === states.ACTIVE"
          (onPressStart)="pressStarted(item, $event.button)"
          (onLongPress)="pushed(item, $event)"
          (onPressEnd)="pressEnded(item)"
          (onPressCancel)="pressCancelled(item)"
          (click)="clicked(item, $event)"
        >
          {{ $index + 1 }}
        </button>
      }
    </div>
  `,
  styleUrl: './keypad.component.scss',
})
export class KeypadComponent extends KeyGrid<KeypadItemState, KeypadItem> {
  protected readonly states = KeypadItemState;
  /**
   * This is the input's own signal under a second name, so it follows later changes of
   * autoRelease. Momentary keys can thus tell a double push from two short ones, while keys that
   * stay on report at once.
   */
  protected readonly findsDoublePushes = this.autoRelease;

  /**
   * Writes to every item whatever its state, so DISABLED keys are overwritten too.
   */
  setAllItemStates(state: KeypadItemState): void {
    for (const item of this.items()) item.state.set(state);
  }

  protected createItem(row: number, column: number): KeypadItem {
    return new KeypadItem(KeypadItemState.INACTIVE, '', row, column);
  }
}
