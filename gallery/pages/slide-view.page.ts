import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SlideViewComponent, SlideViewItemComponent } from '@hb/controls';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-slide-view-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SlideViewComponent, SlideViewItemComponent, StateComponent],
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
      padding: 16px 16px 0;
    }
  `,
})
export class SlideViewPage {
  protected readonly slides = ['Licht', 'Wärme', 'Schatten', 'Sicherheit'];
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
