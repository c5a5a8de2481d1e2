/*
 * Turns a slide index and a list of slides into a visible position and a matching label such as "2
 * / 4". The label, bar and number use the index after it is held within the list, while each dot
 * compares its place with the index as given. Without slides the bar gets a width of 0 instead of
 * a division by zero.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { NumberUtils } from '@hb/base-ui/util';

/** Shows which slide is the current one: as dots, a bar or a number. */
@Component({
  selector: 'hbc-slide-view-navigation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div
      class="slide-view-navigation"
      role="img"
      [attr.aria-label]="displayIndex() + 1 + ' / ' + slides().length"
    >
      @switch (displayStyle()) {
        @case ('dots') {
          @for (slide of slides(); track $index) {
            <div
              class="slide-view-navigation__dot"
              [class.slide-view-navigation__dot--active]="$index === slidesIndex()"
              [class.slide-view-navigation__dot--inactive]="$index !== slidesIndex()"
            ></div>
          }
        }
        @case ('progress') {
          <div class="slide-view-navigation__progress">
            <div
              class="slide-view-navigation__progress-bar slide-view-navigation__progress-bar__filler"
              [style.width.%]="slides().length && (100 * (displayIndex() + 1)) / slides().length"
            ></div>
          </div>
        }
        @case ('stepper') {
          <div class="slide-view-navigation__stepper">{{ displayIndex() + 1 }}</div>
        }
      }
    </div>
  `,
  styleUrl: './slide-view-navigation.component.scss',
})
export class SlideViewNavigationComponent {
  /**
   * Any value but "dots", "progress" or "stepper" matches no case and leaves just the labelled
   * box.
   */
  readonly displayStyle = input('dots');
  readonly slidesIndex = input(0);
  /** The slides, of which only the number matters. */
  readonly slides = input<readonly unknown[]>([]);

  /**
   * With 4 slides an index of 6 counts as 3, which gives "4 / 4" and a full bar.
   */
  protected readonly displayIndex = computed(() =>
    NumberUtils.constrainToRange(this.slidesIndex(), 0, this.slides().length - 1),
  );
}
