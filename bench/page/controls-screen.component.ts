import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { BaseView } from '@hb/base-ui/navigation';
import { SliderComponent } from '@hb/controls';
import { RoomScreenComponent } from './room-screen.component';

/** Controls to drag, above rows like those of a long list. */
@Component({
  selector: 'hb-controls-screen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [RoomScreenComponent, SliderComponent],
  template: `
    <p>{{ level() }} %</p>
    <hbc-slider [minValue]="0" [maxValue]="100" [value]="level()" (onChange)="level.set($event)" />
    <hb-room-screen />
  `,
})
export class ControlsScreenComponent extends BaseView {
  protected readonly level = signal(0);
}
