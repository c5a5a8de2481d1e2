/*
 * Shows looping animated icons in labelled boxes, then one that is only coloured and not played.
 * The page has no state of its own: each icon is set up by the attributes in the template.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AnimatedIconComponent } from '@hb/base-ui/components';
import { StateComponent } from '../state.component';

/**
 * The last box leaves out autoplay and loop, so its icon is a still one. Its colour is passed as a
 * CSS variable, which ties it to the theme rather than to a fixed value.
 */
@Component({
  selector: 'hb-animations-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimatedIconComponent, StateComponent],
  template: `
    @for (id of ['spinner-hamster', 'success', 'fail']; track id) {
      <hb-gallery-state [label]="id">
        <hbb-animated-icon autoplay loop [id]="id" [size]="280" />
      </hb-gallery-state>
    }
    <hb-gallery-state label="pulse, spinner-pending, spinner-pending-small">
      <hbb-animated-icon id="pulse" autoplay loop [size]="84" />
      <hbb-animated-icon id="spinner-pending" autoplay loop [size]="84" />
      <hbb-animated-icon id="spinner-pending-small" autoplay loop [size]="32" />
    </hb-gallery-state>
    <hb-gallery-state label="Coloured by a setting, standing still">
      <hbb-animated-icon
        id="spinner-pending"
        [size]="84"
        [colorSettings]="{ color: 'var(--hb-shade-10)' }"
      />
    </hb-gallery-state>
  `,
})
export class AnimationsPage {}
