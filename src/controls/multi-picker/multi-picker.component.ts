import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { InputErrorStyle } from '../input/input.component';
import { joinSelections, MultiWheelColumn } from '../multi-wheel/multi-wheel-column';
import { PanelFieldComponent } from '../panel-field/panel-field.component';

/** A field whose value is put together from plain lists. It closes once every list has a choice. */
@Component({
  selector: 'hbc-multi-picker',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PanelFieldComponent],
  templateUrl: './multi-picker.component.html',
  styleUrl: './multi-picker.component.scss',
})
export class MultiPickerComponent {
  readonly pickerLabel = input('');
  readonly separator = input('');
  readonly icon = input('');
  /** A unit after the value, which also stands beside the lists. */
  readonly selectionLabel = input('');
  readonly columns = input<readonly MultiWheelColumn[]>([]);
  readonly markAsDefect = input(false);

  readonly selectionChanged = output<MultiWheelColumn>();

  protected readonly errorStyle = InputErrorStyle;
  protected readonly expanded = signal(false);
  protected readonly selectionString = computed(() =>
    joinSelections(this.columns(), this.separator(), this.selectionLabel()),
  );

  protected selectItem(column: MultiWheelColumn, option: string, field: PanelFieldComponent): void {
    if (option === column.selection()) return;
    column.select(option);
    this.selectionChanged.emit(column);
    if (this.selectionString()) field.close();
  }
}
