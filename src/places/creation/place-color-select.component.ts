import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { ColorSelectComponent } from '@hb/controls';
import { type PlaceColor, PlaceColors } from '@hb/places/data';
import { ChoicePageBaseComponent } from './choice-page-base.component';

/** The page that lets users choose the colour of a room. */
@Component({
  selector: 'hb-place-color-select',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ColorSelectComponent],
  template: `<hbc-color-select
    accessKey="background"
    [colors]="placeColors"
    (onColorSelect)="selectColor($event)"
  />`,
  styles: `
    hbc-color-select {
      max-width: 440px;
      margin: 0 auto;
      padding: 16px;
    }
  `,
})
export class PlaceColorSelectComponent extends ChoicePageBaseComponent {
  colorSelected!: (color: PlaceColor) => void;

  override readonly title = computed(() => this.text('PLACE_CREATION.PLACE_COLOR_SELECT.TITLE'));
  protected readonly placeColors = PlaceColors.map((color) => ({
    ...color,
    background: `${color.cssClass}-background`,
  }));

  protected selectColor({ name, cssClass }: PlaceColor): void {
    this.choose(() => this.colorSelected({ name, cssClass }));
  }
}
