import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** A picture, and what it shows. */
export interface NamedImage {
  readonly path: string;
  readonly label: string;
}

/** A grid of pictures to pick from. It only reports taps. */
@Component({
  selector: 'hbc-image-select',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="hbc-image-select">
      @for (image of images(); track $index) {
        <button
          type="button"
          class="hbc-image-select__tile"
          (click)="onImageSelect.emit(image.path)"
        >
          <img loading="lazy" [alt]="image.label" [src]="image.path" />
        </button>
      }
    </div>
  `,
  styleUrl: './image-select.component.scss',
})
export class ImageSelectComponent {
  readonly images = input<readonly NamedImage[]>([]);
  readonly onImageSelect = output<string>();
}
