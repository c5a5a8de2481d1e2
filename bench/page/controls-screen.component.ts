/*
 * Shows a slider, a slide view and a time input above the sixty rows of the room screen, so that a
 * drag happens on a page with much content. The bench finds the parts by their selectors, which
 * therefore have to stay in step with those in drag-controls.ts.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { BaseView } from '@hb/base-ui/navigation';
import {
  SelectTimeComponent,
  SliderComponent,
  SlideViewComponent,
  SlideViewItemComponent,
} from '@hb/controls';
import { RoomScreenComponent } from './room-screen.component';

/** Controls to drag, above rows like those of a long list. */
@Component({
  selector: 'hb-controls-screen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    RoomScreenComponent,
    SelectTimeComponent,
    SliderComponent,
    SlideViewComponent,
    SlideViewItemComponent,
  ],
  template: `
    <p>{{ level() }} %</p>
    <hbc-slider [minValue]="0" [maxValue]="100" [value]="level()" (onChange)="level.set($event)" />
    <hbc-slide-view>
      @for (slide of [1, 2, 3, 4, 5]; track slide) {
        <hbc-slide-view-item>{{ slide }}</hbc-slide-view-item>
      }
    </hbc-slide-view>
    <hbc-select-time time="12:30" [minuteStep]="1" />
    <hb-room-screen />
  `,
  styles: `
    hbc-slide-view {
      height: 200px;
    }
  `,
})
export class ControlsScreenComponent extends BaseView {
  /**
   * The slider writes it and the paragraph reads it, so each change also redraws text.
   */
  protected readonly level = signal(0);
}
