import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseView } from '@hb/base-ui/navigation';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { ScenarioActions } from '@hb/scenarios/data';

/** Tells what it means that a device goes back to what it did before. */
@Component({
  selector: 'hb-scenario-action-initial-state-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepButtonComponent, StepPageComponent, TranslatePipe],
  template: `
    <hb-step-page
      illustration="scenario-action-initial-state"
      heading="SCENARIO_ACTION_INITIAL_STATE_MODAL.HEADLINE"
      description="SCENARIO_ACTION_INITIAL_STATE_MODAL.DESCRIPTION_TEXT"
    >
      <p>{{ 'SCENARIO_ACTION_INITIAL_STATE_MODAL.DETAIL_TEXT' | translate }}</p>
      <hb-step-button
        label="SCENARIO_ACTION_INITIAL_STATE_MODAL.BUTTON_LABEL"
        (pressed)="navigateBack()"
      />
    </hb-step-page>
  `,
  styles: `
    p {
      text-align: center;
    }
  `,
})
export class ScenarioActionInitialStateModalComponent extends BaseView {
  override readonly backIgnoresModals = signal(true);

  private readonly scenarioActions = inject(ScenarioActions);

  override onViewAppears(): void {
    super.onViewAppears();
    this.scenarioActions.setTaskCreationNavigationTitles(
      'SCENARIO_ACTION_INITIAL_STATE_MODAL.TITLE',
      'SCENARIO_ACTION_INITIAL_STATE_MODAL.SUBTITLE',
    );
  }
}
