import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  output,
  signal,
  viewChildren,
} from '@angular/core';
import { InputErrorStyle } from '../input/input.component';
import { PanelFieldComponent } from '../panel-field/panel-field.component';
import { joinSelections, MultiWheelColumn } from './multi-wheel-column';
import { WheelComponent } from './wheel.component';

/**
 * A field whose value is put together on wheels. There is no button to confirm: what counts is
 * where a wheel comes to rest.
 */
@Component({
  selector: 'hbc-multi-wheel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PanelFieldComponent, WheelComponent],
  template: `
    <hbc-panel-field
      #field
      class="hbc-multi-wheel"
      [errorStyle]="markAsDefect() ? errorStyle : ''"
      [icon]="icon()"
      [placeholder]="wheelLabel()"
      [value]="selectionString()"
      [isOpen]="expanded()"
      (isOpenChange)="$event ? expand() : collapse()"
    >
      @if (expanded()) {
        <div class="hbc-multi-wheel__popover">
          @for (column of columns(); track column) {
            <hbc-wheel
              class="hbc-multi-wheel__popover__column"
              [column]="column"
              [label]="column.label || wheelLabel()"
              (selectionConfirmed)="selectionConfirmed.emit(column)"
              (chosenAgain)="field.close()"
            />
          }
        </div>
      }
    </hbc-panel-field>
  `,
  styleUrl: './multi-wheel.component.scss',
})
export class MultiWheelComponent {
  readonly wheelLabel = input('');
  readonly separator = input('');
  readonly icon = input('');
  /** A unit after the value. */
  readonly selectionLabel = input('');
  readonly columns = input<readonly MultiWheelColumn[]>([]);
  readonly markAsDefect = input(false);

  /**
   * Emits when a wheel comes to rest, for each column when the panel opens, and at once when an
   * option was tapped.
   */
  readonly selectionConfirmed = output<MultiWheelColumn>();

  protected readonly errorStyle = InputErrorStyle;
  protected readonly expanded = signal(false);
  protected readonly selectionString = computed(() =>
    joinSelections(this.columns(), this.separator(), this.selectionLabel()),
  );
  private readonly wheels = viewChildren(WheelComponent);

  protected expand(): void {
    this.expanded.set(true);
    for (const column of this.columns()) if (!column.selection()) column.select(column.start());
    for (const column of this.columns()) this.selectionConfirmed.emit(column);
  }

  protected collapse(): void {
    // Reports now, for a tap on a button to save has closed the panel, and the button acts next.
    for (const wheel of this.wheels()) wheel.confirmPendingSelection();
    this.expanded.set(false);
  }
}
