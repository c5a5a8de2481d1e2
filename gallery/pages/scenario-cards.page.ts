/*
 * Shows the overview animation of each scenario template, playing in a loop under the template's
 * id. The folder is fixed in the template, and mainImagePath names the animation within it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AnimatedIconComponent } from '@hb/base-ui/components';
import { scenarioTemplates } from '@hb/scenarios/data';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-scenario-cards-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimatedIconComponent, StateComponent],
  template: `
    @for (template of templates; track template.id) {
      <hb-gallery-state [label]="template.id">
        <hbb-animated-icon
          autoplay
          loop
          path="assets/animations/scenario/overview/"
          [id]="template.mainImagePath"
          [size]="160"
        />
      </hb-gallery-state>
    }
  `,
})
export class ScenarioCardsPage {
  /**
   * The shared list itself, not a copy, so it must not be changed here.
   */
  protected readonly templates = scenarioTemplates;
}
