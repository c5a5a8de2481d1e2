import { ChangeDetectionStrategy, Component, input, Signal } from '@angular/core';

interface Row {
  readonly block: string;
  readonly imageText: string;
  readonly imageState: Signal<string>;
}

/** The cell of a row that holds one picture, or keeps the place of one. */
@Component({
  selector: 'hbc-list-view-image',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class]': "row().block + '--center ' + row().block + '--grow-small'" },
  template: `
    @if (path()) {
      <img
        class="{{ row().block }}__image {{ row().imageState() }}"
        [src]="path()"
        [alt]="row().imageText"
        [attr.width]="size()"
        [attr.height]="size()"
      />
    }
  `,
  styleUrl: './list-view-image.component.scss',
})
export class ListViewImageComponent {
  readonly row = input.required<Row>();
  readonly path = input.required<string>();
  /** The size in px. Left out, the picture keeps its own. */
  readonly size = input<number>();
}
