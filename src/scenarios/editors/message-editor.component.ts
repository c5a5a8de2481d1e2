import { ChangeDetectionStrategy, Component, computed, inject, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { translateIfKey } from '@hb/base-ui/util';
import { TextareaComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import {
  getScenarioLook,
  type MessageLink,
  ScenarioService,
  selectScenarios,
} from '@hb/scenarios/data';
import { ScenarioTaskControlBaseComponent } from '../task-creation/scenario-task-control-base.component';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';

interface MessageDraft {
  readonly message?: string;
  /** Null when the user has taken it away. */
  readonly link?: MessageLink | null;
}

/** What the message says, and which device it leads to. */
@Component({
  selector: 'hb-scenario-action-message',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ScenarioTaskExplanationComponent,
    StepButtonComponent,
    StepPageComponent,
    TextareaComponent,
    TranslatePipe,
  ],
  template: `
    <hb-step-page>
      <hb-scenario-task-explanation picture description="SCENARIO_ACTION_MESSAGE.DESCRIPTION" />
      <hbc-textarea
        name="notification-text"
        size="hbc-textarea--large"
        [debounce]="0"
        [label]="'SCENARIO_SUB_TEMPLATE_MESSAGE.MESSAGE' | translate"
        [numberRows]="5"
        [textareaContent]="message()"
        (inputChanged)="change({ message: $event })"
      />
      <hb-step-button
        label="SCENARIO_ACTION_MESSAGE.BUTTON_LABEL"
        [isDisabled]="!message() || recipients().length === 0"
        (pressed)="save()"
      />
    </hb-step-page>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class ScenarioActionMessageComponent extends ScenarioTaskControlBaseComponent {
  private readonly scenarioService = inject(ScenarioService);
  private readonly scenario = this.store.signal((state) => selectScenarios(state).currentScenario);

  private readonly draft = computed(
    () => (this.taskCreationState().drafts?.['PUSH_MESSAGE'] ?? {}) as MessageDraft,
  );
  private readonly stored = computed(() => this.previousOfType()?.configuration);
  /** What a template proposes is a key. What the user has typed is not. */
  protected readonly message = computed(
    () =>
      this.draft().message ??
      translateIfKey(this.translateService, this.stored()?.['message'] as string | undefined),
  );
  /** Those of the page before, if there was one. */
  protected readonly recipients = computed(() => {
    const chosen = this.thingItemUIDs();
    return Array.isArray(chosen) ? chosen : (this.stored()?.recipients ?? []);
  });

  private readonly link = computed(() => {
    const { tabPageName, subPage, specificTarget, specificTargetLabel } =
      this.previousOfType()?.properties ?? {};
    const stored = { tabPageName, subPage, specificTarget, specificTargetLabel } as MessageLink;
    const { link = tabPageName ? stored : null } = this.draft();
    return link;
  });

  protected override setNavigationTitles(): void {
    const change = untracked(() => 'message' in (this.stored() ?? {})) ? 'UPDATE' : 'CREATE';
    this.scenarioActions.setTaskCreationNavigationTitles(
      `SCENARIO_ACTION_MESSAGE.TITLE_${change}`,
      'SCENARIO_ACTION_MESSAGE.SUBTITLE',
    );
  }

  protected change(draft: MessageDraft): void {
    this.scenarioActions.changeTaskDraft('PUSH_MESSAGE', { ...draft });
  }

  protected save(): void {
    const scenario = this.scenario()!;
    const { iconId = null, color = null } = getScenarioLook(scenario) ?? {};
    const task = this.createRecord({
      recipients: [...this.recipients()],
      subject: this.scenarioService.getScenarioLabel(scenario),
      message: this.message(),
      template: 'notification',
      configuration: {},
    });
    const properties = { ...this.link(), iconId, color, ...task.properties };
    this.saveTask({ ...task, properties });
  }
}
