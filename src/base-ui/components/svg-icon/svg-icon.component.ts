import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** A symbol of the icon sheet, a picture file, or both, in the colour of the text around it. */
@Component({
  selector: 'hbb-svg-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <svg class="hbb-svg-icon" aria-hidden="true" [attr.width]="pixels()" [attr.height]="pixels()">
      @if (id() != null) {
        <use [attr.href]="'#' + id()" />
      }
      @if (path() != null) {
        <image [attr.href]="path()" [attr.width]="pixels()" [attr.height]="pixels()" />
      }
    </svg>
  `,
  styles: `
    :host {
      display: inline-flex; // Makes the icon as high as its drawing, so that it can be centred.
      vertical-align: middle;
    }

    .hbb-svg-icon {
      fill: currentColor;
      // When a touch begins on a symbol, and the icon is then moved in the page, its end gets lost.
      pointer-events: none;
    }
  `,
  // An id in a template also lands on this element, and would hide the symbol of that id.
  host: { '[attr.id]': 'null' },
})
export class SvgIconComponent {
  readonly id = input<string | null>(null);
  readonly path = input<string | null>(null);
  readonly size = input<number | string>(16);

  protected readonly pixels = computed(() => `${this.size()}px`);
}
