import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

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
          [attr.aria-label]="$index + 1 + ' / ' + $count"
          (click)="onImageSelect.emit(image)"
        >
          <img alt="" loading="lazy" [src]="image" />
        </button>
      }
    </div>
  `,
  styleUrl: './image-select.component.scss',
})
export class ImageSelectComponent {
  readonly images = input<readonly string[]>([]);
  readonly onImageSelect = output<string>();
}
