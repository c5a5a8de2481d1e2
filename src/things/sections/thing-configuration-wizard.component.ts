/*
 * Shows a section with a button that opens a wizard dialog for the thing, with the steps taken
 * from the wizard input. The dialog is found by its name in the wizard registry, so nothing here
 * imports it. While the registry does not have that name, the host element is hidden.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { NavigationComponent } from '@hb/base-ui/navigation';
import { ScreenOpener, ThingWizardRegistryService } from '@hb/core/registry';
import type { ThingTypeWizard } from '@hb/things/data';
import { ConfigurationSectionComponent } from './configuration-section.component';
import { ThingConfigurationBaseComponent } from './thing-configuration-base.component';

/**
 * The name in the registry. The test in hasWizard and the call that opens the dialog must use the
 * same one, or the button could show for a dialog that cannot be found.
 */
const WIZARD = 'ThingWizardContainerComponent';

/** Leads users step by step through something that the type of the device describes. */
@Component({
  selector: 'hb-thing-configuration-wizard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ConfigurationSectionComponent],
  host: { '[hidden]': '!hasWizard()' },
  template: `
    <hb-configuration-section
      [thing]="thing()"
      [type]="thingTypeInfoWizard()"
      [isDisabled]="thingCommandsDisabled()"
      (buttonClick)="buttonClick()"
    />
  `,
})
export class ThingConfigurationWizardComponent extends ThingConfigurationBaseComponent {
  private readonly screenOpener = inject(ScreenOpener);
  private readonly wizardRegistry = inject(ThingWizardRegistryService);

  readonly navigationController = input<NavigationComponent>();
  readonly thingTypeInfoWizard = input.required<ThingTypeWizard>();

  protected readonly hasWizard = computed(() => this.wizardRegistry.has(WIZARD));

  protected buttonClick(): void {
    // The inputs are read at the click, so the dialog gets the steps as they are then.
    void this.screenOpener.openDialog(ThingWizardRegistryService, WIZARD, {
      wizardType: 'CUSTOM_STEPS',
      thingUID: this.thingUID(),
      navigationController: this.navigationController(),
      customWizard: this.thingTypeInfoWizard(),
    });
  }
}
