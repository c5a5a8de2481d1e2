import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, map, of } from 'rxjs';
import { SvgIconComponent } from '@hb/base-ui/components';
import { Logger, LogLevel } from '@hb/base-ui/util';
import {
  CheckboxComponent,
  ListViewComponent,
  ListViewContentItemComponent,
  ListViewGroupComponent,
} from '@hb/controls';
import { LoadStateComponent, StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { CoinTextComponent } from '@hb/things';
import { type Recipient, RecipientChannel, RecipientService } from '@hb/users/data';
import { ScenarioTaskControlBaseComponent } from '../task-creation/scenario-task-control-base.component';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';

/** Who gets the message: the first of its two pages. */
@Component({
  selector: 'hb-scenario-action-recipient',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CheckboxComponent,
    CoinTextComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    ListViewGroupComponent,
    LoadStateComponent,
    ScenarioTaskExplanationComponent,
    StepButtonComponent,
    StepPageComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './recipients.component.html',
  styleUrl: './recipients.component.scss',
})
export class ScenarioActionRecipientComponent extends ScenarioTaskControlBaseComponent {
  /** Undefined while they are on their way, null when they cannot be had. */
  protected readonly groups = toSignal(
    inject(RecipientService)
      .loadAllRecipients()
      .pipe(
        map(groupRecipients),
        catchError((error: unknown) => {
          const text = 'Cound not execute load recipient in scenario sub template message.';
          Logger.log(LogLevel.ERROR, 'ScenarioActionRecipientComponent', text, error);
          this.errorToastService.show('SCENARIO_SUB_TEMPLATE_MESSAGE.ERROR_TOAST', 3000);
          return of(null);
        }),
      ),
  );
  /** In the order of ticking. Some may no longer exist: they stay. */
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

  protected toggle({ uuid }: Recipient): void {
    const selected = this.selectedUUIDs();
    const others = selected.filter((other) => other !== uuid);
    const recipients = others.length < selected.length ? others : [...selected, uuid];
    this.scenarioActions.changeTaskDraft('PUSH_MESSAGE', { recipients });
  }

  protected goOn(): void {
    this.scenarioActions.setTaskCreationItems([...this.selectedUUIDs()]);
    this.onNextStep()('PUSH_MESSAGE');
  }
}

/** An address counts once its owner has confirmed it. */
function groupRecipients(recipients: readonly Recipient[]) {
  const isMail = ({ channel }: Recipient) => channel === RecipientChannel.EMAIL;
  const isOpen = (recipient: Recipient) => isMail(recipient) && recipient.enabled === false;
  return [
    {
      caption: 'SCENARIO_SUB_TEMPLATE_MESSAGE.RECIPIENT.PUSH',
      iconId: 'thing_phone',
      recipients: recipients.filter((recipient) => !isMail(recipient)),
    },
    {
      caption: 'SCENARIO_SUB_TEMPLATE_MESSAGE.RECIPIENT.MAIL',
      iconId: 'mail',
      recipients: [
        ...recipients.filter((recipient) => isMail(recipient) && !isOpen(recipient)),
        ...recipients.filter(isOpen),
      ],
    },
  ];
}
