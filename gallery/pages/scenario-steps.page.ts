/*
 * Shows the illustrated steps of all scenario templates as step pages, each captioned with its
 * image path.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StepPageComponent } from '@hb/core/navigation';
import { scenarioTemplates } from '@hb/scenarios/data';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-scenario-steps-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StateComponent, StepPageComponent],
  template: `
    @for (step of steps; track step.imagePath) {
      <hb-gallery-state [label]="step.imagePath!">
        <hb-step-page
          [illustration]="step.imagePath!"
          [heading]="step.label"
          [description]="step.description"
        />
      </hb-gallery-state>
    }
  `,
})
export class ScenarioStepsPage {
  /**
   * Steps without an image path are dropped, which is what entitles the template to its non-null
   * marks. The path is also the track key.
   */
  protected readonly steps = scenarioTemplates
    .flatMap(({ templateComponents }) => templateComponents)
    .filter(({ imagePath }) => imagePath);
}
