/*
 * Shows the same four slides in four slide views that differ in how they display the index. The
 * outer loop runs over the views and the inner one over the slides, and each slide carries a
 * button. All buttons count up one shared signal.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { ButtonComponent, SlideViewComponent, SlideViewItemComponent } from '@hb/controls';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-slide-view-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, SlideViewComponent, SlideViewItemComponent, StateComponent],
  template: `
    @for (view of views; track view.label) {
      <hb-gallery-state [label]="view.label">
        <hbc-slide-view
          slideHeight="90%"
          [areaWidth]="view.areaWidth ?? '100%'"
          [indexDisplayStyle]="view.display"
          [index]="1"
          [loops]="!!view.loops"
          [slideWidth]="'90%'"
        >
          @for (slide of slides; track slide) {
            <hbc-slide-view-item>
              <h3>{{ slide }}</h3>
              <p>So geht es nach Hause.</p>
              <hbc-button
                label="Angelegt: {{ created() }}"
                shape="hbc-button--medium"
                theme="hbc-button--filled-primary"
                (buttonClicked)="created.set(created() + 1)"
              />
            </hbc-slide-view-item>
          }
        </hbc-slide-view>
      </hb-gallery-state>
    }
  `,
  styles: `
    hbc-slide-view {
      height: 200px;
    }

    h3,
    p {
      padding: 12px 16px 0;
    }

    hbc-button {
      margin: 12px 16px;
    }
  `,
})
export class SlideViewPage {
  /**
   * One count for 4 views with 4 slides each: a click in one slide changes the label of all 16
   * buttons.
   */
  protected readonly created = signal(0);
  protected readonly slides = ['Licht', 'Wärme', 'Schatten', 'Sicherheit'];
  /**
   * The label is also the track key, so it must differ between entries. An entry may leave out
   * `areaWidth` and `loops`: the template then falls back to '100%' and, through `!!`, to false.
   */
  protected readonly views = [
    { label: 'Dots', display: 'dots' },
    {
      label: 'Progress, a ring of narrow pages',
      display: 'progress',
      areaWidth: '60%',
      loops: true,
    },
    { label: 'Stepper', display: 'stepper' },
    { label: 'No display', display: null },
  ];
}
