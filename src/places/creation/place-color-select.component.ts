/*
 * Hands the colour that the user taps to whoever has opened the page. The opener sets `current`
 * and `colorSelected`, and a tap runs through `selectColor` to `choose`, which calls back once and
 * then closes the page.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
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
    [selected]="selectedColor()"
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
  /** The class of the colour that the room has now. */
  readonly current = input('');
  colorSelected!: (color: PlaceColor) => void;

  override readonly isChoiceForScreenBelow = true;
  override readonly title = computed(() => this.text('PLACE_CREATION.PLACE_COLOR_SELECT.TITLE'));
  protected readonly placeColors = PlaceColors.map((color) => ({
    ...color,
    background: `${color.cssClass}-background`,
    label: this.text(color.name),
  }));
  /**
   * Finds one of the very objects in `placeColors`, or undefined when no class equals `current`.
   */
  protected readonly selectedColor = computed(() =>
    this.placeColors.find(({ cssClass }) => cssClass === this.current()),
  );

  /**
   * The tapped object also carries `background` and `label`. Only the two fields of a `PlaceColor`
   * go back to the opener.
   */
  protected selectColor({ name, cssClass }: PlaceColor): void {
    this.choose(() => this.colorSelected({ name, cssClass }));
  }
}
