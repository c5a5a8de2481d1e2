/*
 * Looks up one parameter of the thing, shows its present value if it may be read and, when there
 * are at least two options, a button that opens them in a modal. The type input supplies the uid
 * to look for and the names of the values, while the parameter on the thing supplies the value and
 * the permitted entries; findValue joins the two. Ids are compared through toId throughout. For
 * one key layout, a check against scenarios comes before the modal.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ModalService } from '@hb/base-ui/overlays';
import { TranslateIfKeyPipe } from '@hb/base-ui/util';
import {
  ButtonComponent,
  ListViewContentItemComponent,
  outletInputs,
  OutletModalComponent,
} from '@hb/controls';
import { PendingSpinnerComponent } from '@hb/core/navigation';
import { ScenarioUsageService } from '@hb/scenarios/data';
import {
  type ConfigurationParameterType,
  findConfigurationParameter,
  getItemsOfThing,
} from '@hb/things/data';
import { ScenarioConflictService } from '../scenario-conflict.service';
import { DetailSectionComponent } from './detail-section.component';
import {
  type ParameterOption,
  ThingConfigurationParameterEnumerationListComponent,
} from './thing-configuration-enumeration-list.component';
import { ThingConfigurationBaseComponent } from './thing-configuration-base.component';

/** A setting with a fixed choice: what is set, and a button that leads to the choice. */
@Component({
  selector: 'hb-thing-configuration-enumeration',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    DetailSectionComponent,
    ListViewContentItemComponent,
    PendingSpinnerComponent,
    TranslateIfKeyPipe,
  ],
  template: `
    @let type = configurationParameterType();
    <hb-detail-section [heading]="type.title | translateIfKey">
      @if (readAccess()) {
        <hbc-list-view-content-item
          [itemText]="type.valueTitle || type.title | translateIfKey"
          [showSeparator]="false"
        >
          <hb-pending-spinner class="back-content" [isShown]="isLocked()" />
          @if (currentValue()?.name; as name) {
            <span class="back-content">{{ name | translateIfKey }}</span>
          }
        </hbc-list-view-content-item>
      }
      @if (enumerationListOptions().length > 1) {
        <hbc-button
          name="change value button"
          shape="hbc-button--medium"
          theme="hbc-button--outline-primary"
          [label]="type.actionTitle | translateIfKey"
          [isDisabled]="isLocked()"
          (buttonClicked)="buttonClick()"
        />
      }
    </hb-detail-section>
  `,
})
export class ThingConfigurationParameterEnumerationComponent extends ThingConfigurationBaseComponent {
  private readonly modalService = inject(ModalService);
  private readonly scenarioConflictService = inject(ScenarioConflictService);
  private readonly scenarioUsageService = inject(ScenarioUsageService);

  readonly configurationParameterType = input.required<ConfigurationParameterType>();

  /**
   * Besides the state from the base class, a running check of this same thing locks the section,
   * so the button cannot start a second one. A check of another thing has no effect here.
   */
  protected readonly isLocked = computed(
    () =>
      this.thingCommandsDisabled() ||
      this.scenarioConflictService.checkedThingUID() === this.thingUID(),
  );
  /**
   * Undefined while the thing is not there or has no such parameter. There are then no options,
   * and therefore no button.
   */
  private readonly configurationParameter = computed(() => {
    const thing = this.thing();
    return (
      thing && findConfigurationParameter(thing, this.configurationParameterType().uid)?.parameter
    );
  });
  /**
   * A parameter that was not found counts as readable too, because undefined differs from 'WRITE'.
   */
  protected readonly readAccess = computed(
    () => this.configurationParameter()?.accessType !== 'WRITE',
  );
  /**
   * Undefined for a parameter that can just be written, so the row is left out and the list opens
   * with no option marked.
   */
  protected readonly currentValue = computed(() => {
    const { value, defaultValue } = this.configurationParameter() ?? {};
    return this.readAccess() ? this.findValue(value || defaultValue) : undefined;
  });
  /**
   * Entries that the type has no name for are dropped, since flatMap turns an empty array into
   * nothing. With the entries 'a', 'b' and 'c' and names for 'A' and 'C', the options are 'A' and
   * 'C' and the button is shown; with a name for 'A' alone, it is not.
   */
  protected readonly enumerationListOptions = computed(() =>
    (this.configurationParameter()?.constraints?.entries ?? []).flatMap(
      (entry): ParameterOption | [] => {
        const name = this.findValue(entry)?.name;
        return name === undefined ? [] : { id: toId(entry), displayValue: name };
      },
    ),
  );

  protected async buttonClick(): Promise<void> {
    const parameter = this.configurationParameter();
    if (!parameter?.name) return;
    // The check comes before the list opens and so does not depend on what users choose there.
    // Other parameters, and a key layout with another value than 'SERIES', go straight to the
    // list.
    const isKeyLayout = parameter.name === 'keyLayout' && parameter.value === 'SERIES';
    if (isKeyLayout && !(await this.canLoseKeys())) return;
    // The current id goes through toId like the ids of the options, because the list compares them
    // by identity. It stays undefined when the present value has no name in the type.
    const params = {
      thingUID: this.thingUID(),
      navigationTitle: this.configurationParameterType().title,
      configurationParameterUID: parameter.uid,
      options: this.enumerationListOptions(),
      currentId: this.currentValue() && toId(parameter.value || parameter.defaultValue),
    };
    const type = ThingConfigurationParameterEnumerationListComponent;
    this.modalService.create(
      OutletModalComponent,
      outletInputs(type, params, { hasNavigation: true }),
    );
  }

  /** Another layout has fewer keys, and scenarios that start with a lost one would never start. */
  private canLoseKeys(): Promise<boolean> {
    // The lookup is passed as a function, so the scenarios are searched when the service calls it,
    // with the items that the thing has at that moment. A result of false ends buttonClick without
    // a modal.
    return this.scenarioConflictService.isFree(
      this.thingUID(),
      () => this.scenarioUsageService.areKeysInUse(getItemsOfThing(this.thing())),
      {
        title: 'THING_CONFIGURATION.SCENARIO_CONFLICT.TITLE',
        message: 'THING_CONFIGURATION.SCENARIO_CONFLICT.DESCRIPTION',
        confirm: 'THING_CONFIGURATION.SCENARIO_CONFLICT.CLOSE',
      },
    );
  }

  /**
   * Converts both sides, so a value 'series' finds the entry with the id 'SERIES'. Undefined when
   * the type lists no values or none matches.
   */
  private findValue(id: unknown) {
    return this.configurationParameterType().values?.find((value) => toId(value.id) === toId(id));
  }
}

/** Ignores the case, for devices do not agree on capital letters. */
function toId(value: unknown): unknown {
  // Both 'Series' and 'series' become 'SERIES'. Other types pass unchanged, so 1 and '1' stay
  // different. The converted form is also what the list sends as the new value.
  return typeof value === 'string' ? value.toUpperCase() : value;
}
