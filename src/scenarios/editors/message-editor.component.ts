/*
 * Edits the text and the device link of a push message and saves both as a task. Changes go into
 * the PUSH_MESSAGE draft of the task creation state, which the page for the recipients uses as
 * well. What is shown comes from that draft first and from the stored task second. selectThing()
 * opens a further page whose answer returns through change(), and only save() builds the task,
 * from the values shown.
 */
import { ChangeDetectionStrategy, Component, computed, inject, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { translateIfKey } from '@hb/base-ui/util';
import { ChoiceFieldComponent, TextareaComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { PlaceService } from '@hb/places/data';
import {
  findActionItemUIDs,
  getScenarioLook,
  type MessageLink,
  ScenarioService,
  selectScenarios,
} from '@hb/scenarios/data';
import { itemUIDtoThingUID, ThingViewConfigService } from '@hb/things/data';
import { ScenarioTaskControlBaseComponent } from '../task-creation/scenario-task-control-base.component';
import { ScenarioTaskExplanationComponent } from '../task-creation/scenario-task-explanation.component';
import { ScenarioSubTemplateMessageThingSelectComponent } from './message-target.component';

/**
 * A missing field means that the user has not touched it, so the stored value shows. An emptied
 * message is kept as empty, because ?? passes over null and undefined only.
 */
interface MessageDraft {
  readonly message?: string;
  /** Null when the user has taken the link away. */
  readonly link?: MessageLink | null;
}

/** Clears the link that the message had before. */
const noLink = {
  tabPageName: undefined,
  subPage: undefined,
  specificTarget: undefined,
  specificTargetLabel: undefined,
};

/** What the message says, and which device it leads to. */
@Component({
  selector: 'hb-scenario-action-message',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ChoiceFieldComponent,
    ScenarioTaskExplanationComponent,
    StepButtonComponent,
    StepPageComponent,
    SvgIconComponent,
    TextareaComponent,
    TranslatePipe,
  ],
  templateUrl: './message-editor.component.html',
  styleUrl: './message-editor.component.scss',
})
export class ScenarioActionMessageComponent extends ScenarioTaskControlBaseComponent {
  private readonly placeService = inject(PlaceService);
  private readonly scenarioService = inject(ScenarioService);
  private readonly viewConfigService = inject(ThingViewConfigService);
  private readonly scenario = this.store.signal((state) => selectScenarios(state).currentScenario);

  private readonly draft = computed(
    () => (this.taskCreationState().drafts?.['PUSH_MESSAGE'] ?? {}) as MessageDraft,
  );
  private readonly stored = computed(() => this.previousOfType()?.configuration);
  /** A template proposes its text as a translation key. */
  protected readonly message = computed(
    () =>
      this.draft().message ??
      translateIfKey(this.translateService, this.stored()?.['message'] as string | undefined),
  );
  /** Chosen on the page before. Without that page, the recipients stay as they are stored. */
  protected readonly recipients = computed(() => {
    // The page for the recipients hands over an array. An empty one counts as chosen, too, and
    // does not bring back the stored recipients.
    const chosen = this.thingItemUIDs();
    return Array.isArray(chosen) ? chosen : (this.stored()?.recipients ?? []);
  });

  protected readonly link = computed(() => {
    const { tabPageName, subPage, specificTarget, specificTargetLabel } =
      this.previousOfType()?.properties ?? {};
    const stored = { tabPageName, subPage, specificTarget, specificTargetLabel } as MessageLink;
    // The default stands in for undefined only. An untouched draft therefore shows the stored
    // link, if that has a tabPageName, while a null in the draft stays null and hides the stored
    // one.
    const { link = tabPageName ? stored : null } = this.draft();
    return link;
  });

  /** The devices to which the message can lead: those that the scenario's actions use. */
  private readonly things = computed(() => {
    // The set keeps a device with several used items from being listed twice.
    const uids = new Set(findActionItemUIDs(this.scenario()).map(itemUIDtoThingUID));
    // A thing that cannot be found becomes an empty array, which flatMap() drops.
    return [...uids].flatMap((uid) => this.thingService.thing(uid)() ?? []);
  });
  protected readonly canLink = computed(() => this.things().length > 0);
  /** Such as "Gerät (Stehlampe, Wohnzimmer)". */
  protected readonly linkText = computed(() => {
    const { specificTargetLabel, subPage = '' } = this.link() ?? {};
    const thing = this.thingService.thing(subPage)();
    const empty = this.text('SCENARIO_SUB_TEMPLATE_MESSAGE_THING_ITEM.EMPTY');
    const names = thing
      ? [
          this.viewConfigService.getLabelOfThing(thing),
          this.placeService.findPlaceForThing(subPage).label,
        ]
      : [empty];
    // Without a label for the place, the comma goes too: "Gerät (Stehlampe)".
    const text = names.filter(Boolean).join(', ');
    return specificTargetLabel ? `${specificTargetLabel} (${text})` : text;
  });

  protected override setNavigationTitles(): void {
    // untracked() keeps a reactive caller from running again when the stored configuration
    // changes. The test is for the key, so a stored message that is empty still counts as an
    // update.
    const change = untracked(() => 'message' in (this.stored() ?? {})) ? 'UPDATE' : 'CREATE';
    this.scenarioActions.setTaskCreationNavigationTitles(
      `SCENARIO_ACTION_MESSAGE.TITLE_${change}`,
      'SCENARIO_ACTION_MESSAGE.SUBTITLE',
    );
  }

  protected change(draft: MessageDraft): void {
    this.scenarioActions.changeTaskDraft('PUSH_MESSAGE', { ...draft });
  }

  protected selectThing(): void {
    const page = 'SCENARIO_SUB_TEMPLATE_MESSAGE_THING_SELECT';
    this.scenarioActions.setTaskCreationNavigationTitles(`${page}.TITLE`, `${page}.SUBTITLE`);
    // The things go over as a signal and stay current while the page is open; the link is the one
    // at the time of opening.
    const inputs = {
      things: this.things,
      link: this.link(),
      onThingSelected: (link: MessageLink) => this.change({ link }),
    };
    void this.navigationController?.pushComponent(
      ScenarioSubTemplateMessageThingSelectComponent,
      inputs,
      true,
    );
  }

  protected save(): void {
    const scenario = this.scenario()!;
    const { iconId = null, color = null } = getScenarioLook(scenario) ?? {};
    // Later entries win: a stored template replaces 'notification', while recipients, subject and
    // message replace what was stored. The subject thus takes the scenario's present label at each
    // save.
    const task = this.createRecord({
      template: 'notification',
      configuration: {},
      ...this.storedConfiguration(),
      recipients: [...this.recipients()],
      subject: this.scenarioService.getScenarioLabel(scenario),
      message: this.message(),
    });
    // For a task that is already stored this is false, and spreading false adds nothing, so icon
    // and colour are set here for a new task only.
    const look = !this.storedConfiguration() && { iconId, color };
    // The order matters: link() overrides the undefined entries of noLink. A link to the details
    // has no specificTarget, so the undefined one stays and can displace that of an earlier
    // gallery link. What createRecord() put into the properties comes last and wins.
    const properties = { ...noLink, ...this.link(), ...look, ...task.properties };
    this.saveTask({ ...task, properties });
  }
}
