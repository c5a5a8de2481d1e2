/*
 * Offers a choice of colours and a choice of pictures, built from small made-up lists. The colour
 * options name CSS classes that the page's own styles define, so both have to change together.
 */
import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { ColorSelectComponent, ImageSelectComponent } from '@hb/controls';
import { StateComponent } from '../state.component';
import { samplePicture } from './sample-picture';

/**
 * The options are drawn inside another component, where scoped styles of this page would not
 * apply. As the classes are global, the 'gallery-' prefix keeps them from meeting others.
 */
@Component({
  selector: 'hb-color-and-image-select-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  encapsulation: ViewEncapsulation.None, // Global, as the room colours are.
  imports: [ColorSelectComponent, ImageSelectComponent, StateComponent],
  template: `
    <hb-gallery-state label="Colour select">
      <hbc-color-select [colors]="colors" [selected]="colors[1]" />
    </hb-gallery-state>
    <hb-gallery-state label="Image select">
      <hbc-image-select [images]="images" />
    </hb-gallery-state>
  `,
  styles: `
    .gallery-blue {
      background: var(--hb-shade-06);
    }

    .gallery-green {
      background: var(--hb-shade-10);
    }
  `,
})
export class ColorAndImageSelectPage {
  /**
   * Five options share two classes. The template preselects colors[1], the first green one, by
   * passing the very object from this list.
   */
  protected readonly colors = ['blue', 'green', 'blue', 'green', 'blue'].map((color) => ({
    cssClass: `gallery-${color}`,
    label: color,
  }));
  /**
   * The three entries share one picture and differ only in their label.
   */
  protected readonly images = ['lamp', 'sofa', 'window'].map((label) => ({
    path: samplePicture,
    label,
  }));
}
