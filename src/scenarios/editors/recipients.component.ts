import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { ArrayUtils } from '@hb/base-ui/util';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { ScenarioTaskControlBaseComponent } from '../task-creation/scenario-task-control-base.component';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';
import { RecipientListComponent } from '../wizard/recipient-list.component';
import { TickedCountComponent } from '../wizard/ticked-count.component';

/** Who gets the message: the first of its two pages. */
@Component({
  selector: 'hb-scenario-action-recipient',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    RecipientListComponent,
    ScenarioTaskExplanationComponent,
    StepButtonComponent,
    StepPageComponent,
    TickedCountComponent,
  ],
  template: `
    <hb-step-page>
      <hb-scenario-task-explanation picture description="SCENARIO_ACTION_RECIPIENT.DESCRIPTION" />
      <hb-ticked-count
        textKey="SCENARIO_ACTION_RECIPIENT.SELECTED_RECIPIENT"
        [count]="selectedUUIDs().length"
      />
      <hb-recipient-list [selectedUUIDs]="selectedUUIDs()" (onToggle)="toggle($event)" />
      <hb-step-button
        label="SCENARIO_ACTION_RECIPIENT.BUTTON_LABEL"
        [isDisabled]="selectedUUIDs().length === 0"
        (pressed)="goOn()"
      />
    </hb-step-page>
  `,
})
export class ScenarioActionRecipientComponent extends ScenarioTaskControlBaseComponent {
  protected readonly selectedUUIDs = computed(() => {
    const { PUSH_MESSAGE: draft } = this.taskCreationState().drafts ?? {};
    const known = this.previousOfType()?.configuration?.recipients ?? [];
    return (draft?.['recipients'] as readonly string[] | undefined) ?? known;
  });

  protected override setNavigationTitles(): void {
    const { configuration = {} } = this.previousOfType() ?? {};
    const change = 'message' in configuration ? 'UPDATE' : 'CREATE';
    this.scenarioActions.setTaskCreationNavigationTitles(
      `SCENARIO_ACTION_RECIPIENT.TITLE_${change}`,
      'SCENARIO_ACTION_RECIPIENT.SUBTITLE',
    );
  }

  protected toggle(uuid: string): void {
    const recipients = ArrayUtils.toggle(this.selectedUUIDs(), uuid);
    this.scenarioActions.changeTaskDraft('PUSH_MESSAGE', { recipients });
  }

  protected goOn(): void {
    this.scenarioActions.setTaskCreationItems([...this.selectedUUIDs()]);
    this.onNextStep()('PUSH_MESSAGE');
  }
}
