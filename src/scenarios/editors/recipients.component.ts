/*
 * Lets the user tick who receives a push message, and passes the choice on to the page for the
 * text. A tick goes through change() into the PUSH_MESSAGE draft; chosenUUIDs reads it from there,
 * and choice is built on that signal. Without recipients in the draft, those of the stored task
 * apply.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { ScenarioTaskControlBaseComponent } from '../task-creation/scenario-task-control-base.component';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';
import { RecipientChoice } from '../wizard/recipient-choice';
import { RecipientListComponent } from '../wizard/recipient-list.component';

/** Who gets the message: the first of its two pages. */
@Component({
  selector: 'hb-scenario-action-recipient',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    RecipientListComponent,
    ScenarioTaskExplanationComponent,
    StepButtonComponent,
    StepPageComponent,
  ],
  template: `
    <hb-step-page>
      <hb-scenario-task-explanation picture description="SCENARIO_ACTION_RECIPIENT.DESCRIPTION" />
      <hb-recipient-list [choice]="choice" (onChange)="change($event)" />
      <hb-step-button
        label="SCENARIO_ACTION_RECIPIENT.BUTTON_LABEL"
        [isDisabled]="choice.tickedUUIDs().length === 0"
        (pressed)="goOn()"
      />
    </hb-step-page>
  `,
})
export class ScenarioActionRecipientComponent extends ScenarioTaskControlBaseComponent {
  private readonly chosenUUIDs = computed(() => {
    const { PUSH_MESSAGE: draft } = this.taskCreationState().drafts ?? {};
    const known = this.previousOfType()?.configuration?.recipients ?? [];
    // A draft may hold only a message or a link, and then the stored recipients still count. An
    // empty list in the draft is kept, so unticking everyone does not bring them back.
    return (draft?.['recipients'] as readonly string[] | undefined) ?? known;
  });
  /**
   * Has to stand below chosenUUIDs, since field initializers run from top to bottom.
   */
  protected readonly choice = new RecipientChoice(this.chosenUUIDs);

  protected override setNavigationTitles(): void {
    const { configuration = {} } = this.previousOfType() ?? {};
    const change = 'message' in configuration ? 'UPDATE' : 'CREATE';
    this.scenarioActions.setTaskCreationNavigationTitles(
      `SCENARIO_ACTION_RECIPIENT.TITLE_${change}`,
      'SCENARIO_ACTION_RECIPIENT.SUBTITLE',
    );
  }

  protected change(recipients: readonly string[]): void {
    this.scenarioActions.changeTaskDraft('PUSH_MESSAGE', { recipients });
  }

  protected goOn(): void {
    // Must come before the next step, where the message page takes this array as the recipients.
    // The copy turns the readonly list into a plain array.
    this.scenarioActions.setTaskCreationItems([...this.chosenUUIDs()]);
    this.onNextStep()('PUSH_MESSAGE');
  }
}
