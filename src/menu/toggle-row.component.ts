import { ChangeDetectionStrategy, Component, input, output, viewChild } from '@angular/core';
import { ListViewContentItemComponent, ToggleComponent } from '@hb/controls';

/** A row of a list that switches something on and off. */
@Component({
  selector: 'hb-toggle-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListViewContentItemComponent, ToggleComponent],
  template: `
    <hbc-list-view-content-item
      [itemText]="text()"
      [needPaddingLeft]="true"
      [showSeparator]="showSeparator()"
    >
      <hbc-toggle
        [aria-label]="text()"
        [isDisabled]="isDisabled()"
        [toggleStatus]="isOn()"
        (toggleChange)="toggled.emit($event)"
      />
    </hbc-list-view-content-item>
  `,
  styles: `
    hbc-toggle {
      margin-right: 8px;
    }
  `,
})
export class ToggleRowComponent {
  readonly text = input.required<string>();
  /** Whether it is on as far as is known. After a tap, the row shows the wish at once. */
  readonly isOn = input.required<boolean>();
  readonly isDisabled = input(false);
  readonly showSeparator = input(false);
  readonly toggled = output<boolean>();

  private readonly toggle = viewChild.required(ToggleComponent);

  /** Shows the state in force again, after a change that was refused. */
  refuse(): void {
    this.toggle().toggleStatus.set(this.isOn());
  }
}
