/*
 * Builds a row from an optional leading picture, a text cell and any number of pictures after it.
 * The inputs run through computed class maps, whose names start with the block, so a subclass
 * restyles the whole row by overriding that one field. The picture cells receive the row itself
 * and read its block, alternative text and image state.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ListViewItemComponent } from '../item/list-view-item.component';
import { RowButtonDirective } from '../item/row-button.directive';
import { ListViewImageComponent } from './list-view-image.component';

/** A row with pictures before and after its text, and the base of the rows that take content. */
@Component({
  selector: 'hbc-list-view-icon-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListViewImageComponent, RowButtonDirective],
  template: `
    <div [class]="containerClass()">
      @if (hasMainImage()) {
        <hbc-list-view-image [row]="this" [path]="mainImagePath()" [size]="mainImageSize()" />
      }
      <div [class]="textClass()" [hbcRowButton]="this">
        <div class="hbc-list-view-icon-item__text">{{ itemText() }}</div>
        <div class="hbc-list-view-icon-item__additional-text">{{ additionalText() }}</div>
      </div>
      @for (path of additionalImagePaths(); track $index) {
        <hbc-list-view-image [row]="this" [path]="path" />
      }
    </div>
  `,
  styleUrl: './list-view-icon-item.component.scss',
})
export class ListViewIconItemComponent extends ListViewItemComponent {
  /** Dims the row, which still reacts to taps. */
  readonly inactive = input<boolean>();
  readonly additionalText = input<string | null>();
  /** Insets the text in place of a leading picture. */
  readonly needPaddingLeft = input(false);
  /**
   * An empty path leaves out the whole cell, not just the picture.
   */
  readonly mainImagePath = input('');
  readonly mainImageSize = input(32);
  /**
   * An empty path in this list still makes a cell without a picture, which keeps later pictures in
   * their places.
   */
  readonly additionalImagePaths = input<readonly string[]>([]);
  readonly needPaddingRight = input(false);

  /** The start of the names of all classes in the row. */
  readonly block: string = 'hbc-list-view-icon-item';
  readonly imageText: string = 'Item image';

  /**
   * Disabled wins over inactive, and only the disabled look depends on the surface. A disabled row
   * in a list with inverse font colour gets
   * "hbc-list-view-icon-item__image--disabled-inverse-font-color"; one that is merely inactive
   * gets the same class there as elsewhere.
   */
  readonly imageState = computed(() => {
    const font = this.useInverseFontColor() ? '-inverse-font-color' : '';
    if (this.disabled()) return `${this.block}__image--disabled${font}`;
    return this.inactive() ? `${this.block}__image--inactive` : '';
  });

  /**
   * The inset takes the place of the picture, so a row with both set shows no picture.
   */
  protected readonly hasMainImage = computed(
    () => !this.needPaddingLeft() && !!this.mainImagePath(),
  );

  /**
   * The block must be read inside the computed function. Subclasses set their own value after the
   * fields here are initialised, so a name built right away would keep the base's block.
   */
  protected readonly containerClass = computed(() => ({
    [this.block]: true,
    [`${this.block}__container`]: true,
    [`${this.block}--bottom-border`]: this.showSeparator(),
    [`${this.block}__selected-container`]: !!this.selected(),
  }));

  /**
   * An inactive row gets the same greyed font as a disabled one, though it still takes taps.
   */
  protected readonly textClass = computed(() => ({
    [`${this.block}--grow-big`]: true,
    [`${this.block}--centered-text`]: this.centered(),
    [`${this.block}--disabled-font`]: !!this.disabled() || !!this.inactive(),
    [`${this.block}--padding-left`]: this.needPaddingLeft(),
    [`${this.block}--padding-right`]: this.needPaddingRight(),
  }));
}
