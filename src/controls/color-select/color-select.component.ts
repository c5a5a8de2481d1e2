import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';

/** A grid of colours to pick from, each named by its field `label`. It only reports taps. */
@Component({
  selector: 'hbc-color-select',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent],
  template: `
    <div class="hbc-color-select">
      @for (color of colors(); track $index) {
        <button
          type="button"
          class="hbc-color-select__color-tile {{ read(color, accessKey()) }}"
          [attr.aria-label]="read(color, 'label')"
          [attr.aria-pressed]="color === selected()"
          (click)="onColorSelect.emit(color)"
        >
          @if (color === selected()) {
            <hbb-svg-icon id="checkmark" [size]="24" />
          }
        </button>
      }
    </div>
  `,
  styleUrl: './color-select.component.scss',
})
export class ColorSelectComponent<T extends object> {
  readonly colors = input<readonly T[]>([]);
  /** The field that holds the class which paints the tile. */
  readonly accessKey = input('cssClass');
  /** The colour in use. */
  readonly selected = input<T>();
  readonly onColorSelect = output<T>();

  protected read(color: T, field: string): unknown {
    return (color as Record<string, unknown>)[field];
  }
}
