import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** A grid of colours to pick from. What a tap means is the screen's business. */
@Component({
  selector: 'hbc-color-select',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="hbc-color-select">
      @for (color of colors(); track $index) {
        <button
          type="button"
          class="hbc-color-select__color-tile {{ tileClass(color) }}"
          [attr.aria-label]="$index + 1 + ' / ' + $count"
          (click)="onColorSelect.emit(color)"
        ></button>
      }
    </div>
  `,
  styleUrl: './color-select.component.scss',
})
export class ColorSelectComponent<T extends object> {
  readonly colors = input<readonly T[]>([]);
  /** The field that holds the class which paints the tile. */
  readonly accessKey = input('cssClass');
  readonly onColorSelect = output<T>();

  protected tileClass(color: T): unknown {
    return (color as Record<string, unknown>)[this.accessKey()];
  }
}
