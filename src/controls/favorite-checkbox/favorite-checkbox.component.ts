import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CheckboxComponent } from '../checkbox/checkbox.component';

/** Marks a favourite: a star while it is one, else a magnifier. */
@Component({
  selector: 'hbc-favorite-checkbox',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[attr.aria-label]': 'null' },
  template: `
    <div
      class="hbc-favorite-checkbox-default"
      [class.hbc-favorite-checkbox-default--checked]="checked()"
      [class.hbc-favorite-checkbox-default--unchecked]="!checked()"
    >
      <input
        #box
        type="checkbox"
        [checked]="checked()"
        [attr.aria-label]="ariaLabel()"
        (click)="clicked(box)"
      />
      <svg viewBox="-1 -1 34 31" aria-hidden="true">
        @if (checked()) {
          <path class="star" d="M16 0l5 9.6 11 1.5-8 7.5 2 10.4-10-5-10 5 2-10.4-8-7.5 11-1.5z" />
        } @else {
          <path d="M21 13a8 8 0 1 1-16 0a8 8 0 1 1 16 0zM19 19l8 8" />
        }
      </svg>
    </div>
  `,
  styleUrl: './favorite-checkbox.component.scss',
})
export class FavoriteCheckboxComponent extends CheckboxComponent {}
