/*
 * Shows the time selection, the wheels, the picker and the select box with fixed sample data.
 * Wheels and picker take arrays of `MultiWheelColumn`, each made from a list of strings. The time
 * is the one value that travels in a circle: the control reports a change, the signal stores it,
 * and the binding hands it back.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import {
  ListViewComponent,
  ListViewContentItemComponent,
  MultiPickerComponent,
  MultiWheelColumn,
  MultiWheelComponent,
  SelectboxComponent,
  SelectTimeComponent,
} from '@hb/controls';
import { StateComponent } from '../state.component';

/**
 * The last wheel gets no columns at all, which is its empty state. The select box is drawn twice
 * by a loop over null and 1, first without a selection and then with one.
 */
@Component({
  selector: 'hb-wheels-and-pickers-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ListViewComponent,
    ListViewContentItemComponent,
    MultiPickerComponent,
    MultiWheelComponent,
    SelectboxComponent,
    SelectTimeComponent,
    StateComponent,
  ],
  template: `
    <hb-gallery-state label="Time">
      <hbc-select-time
        wheelLabel="Beginn"
        selectionLabel="Uhr"
        [time]="time()"
        (onTimeChange)="time.set($event)"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Wheels: filled, marked as wrong, empty">
      <hbc-multi-wheel
        wheelLabel="Leistung"
        selectionLabel="Watt"
        icon="power-consumption"
        [columns]="watts"
      />
      <hbc-multi-wheel
        wheelLabel="Datum"
        separator="."
        icon="calendar"
        [columns]="date"
        [markAsDefect]="true"
      />
      <hbc-multi-wheel wheelLabel="Datum" icon="calendar" />
    </hb-gallery-state>
    <hb-gallery-state label="Picker">
      <hbc-multi-picker
        pickerLabel="Pause"
        selectionLabel="Minuten"
        icon="clock"
        [columns]="minutes"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Select box: empty, filled">
      @for (selected of [null, 1]; track selected) {
        <hbc-selectbox placeholder="Raum" size="hbc-selectbox-large" [selectedItem]="selected">
          <hbc-list-view>
            @for (room of rooms; track room) {
              <hbc-list-view-content-item [itemText]="room" />
            }
          </hbc-list-view>
        </hbc-selectbox>
      }
    </hb-gallery-state>
  `,
  styles: `
    hbc-multi-wheel + hbc-multi-wheel,
    hbc-selectbox + hbc-selectbox {
      margin-top: 12px;
    }
  `,
})
export class WheelsAndPickersPage {
  /**
   * A string with two digits each for hours and minutes. What the control emits is stored
   * unchanged and passed in again.
   */
  protected readonly time = signal('07:30');
  /**
   * A single column still needs the array around it. The steps are uneven, so a position does not
   * tell the value: '50' follows '20'.
   */
  protected readonly watts = [new MultiWheelColumn(['0', '5', '10', '15', '20', '50', '100'])];
  /**
   * Three columns that turn independently, giving 5 * 5 * 2 = 50 combinations. The template sets
   * '.' as their separator.
   */
  protected readonly date = [
    new MultiWheelColumn(['01', '02', '03', '04', '05']),
    new MultiWheelColumn(['01', '02', '03', '04', '05']),
    new MultiWheelColumn(['2025', '2026']),
  ];
  protected readonly minutes = [new MultiWheelColumn(['5', '10', '15', '20', '30', '45'])];
  /**
   * The names double as track keys in the list, so each may occur only once.
   */
  protected readonly rooms = ['Arbeitszimmer', 'Bad', 'Flur', 'Küche', 'Wohnzimmer'];
}
