/*
 * Shows two keypads and a remote control. The first keypad is given a fixed set of keys, while the
 * second gets no items and reports each change through showPush, which writes the signal that its
 * own caption reads.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import {
  KeypadComponent,
  KeypadItem,
  KeypadItemState,
  KeypadPushEvent,
  RemoteControlComponent,
  RemoteControlItemState,
} from '@hb/controls';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-keypad-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KeypadComponent, RemoteControlComponent, StateComponent],
  template: `
    <hb-gallery-state label="Keys to choose: inactive, active, disabled and empty">
      <hbc-keypad [rows]="2" [columns]="2" [items]="keys" />
    </hb-gallery-state>
    <hb-gallery-state [label]="'Keys to push: ' + lastPush()">
      <hbc-keypad [autoRelease]="true" [rows]="2" [columns]="3" (onItemChange)="showPush($event)" />
    </hb-gallery-state>
    <hb-gallery-state label="Remote control">
      <hbc-remote-control
        [enumerateItems]="true"
        [rows]="3"
        [columns]="3"
        [itemStates]="buttonStates"
      />
    </hb-gallery-state>
  `,
  styles: `
    hbc-remote-control {
      width: 240px;
      height: 240px;
    }
  `,
})
export class KeypadPage {
  /**
   * The last two arguments walk through the two rows and two columns of the first keypad, counted
   * from 0, so a larger grid needs more entries here.
   */
  protected readonly keys = [
    new KeypadItem(KeypadItemState.INACTIVE, '', 0, 0),
    new KeypadItem(KeypadItemState.ACTIVE, '', 0, 1),
    new KeypadItem(KeypadItemState.DISABLED, '', 1, 0),
    new KeypadItem(KeypadItemState.EMPTY, '', 1, 1),
  ];
  /**
   * Three states for a grid of nine places; the remaining six get no state from this page.
   */
  protected readonly buttonStates = [
    RemoteControlItemState.INACTIVE,
    RemoteControlItemState.ACTIVE,
    RemoteControlItemState.DISABLED,
  ];
  protected readonly lastPush = signal('none yet');

  /**
   * Only the latest push is kept. A push on the first key ends in "row 0, column 0", as the
   * position is shown uncorrected.
   */
  protected showPush({ item, pushType }: KeypadPushEvent): void {
    this.lastPush.set(`${pushType}, row ${item.row}, column ${item.column}`);
  }
}
