import { computed, Directive, inject } from '@angular/core';
import { ThingBindingService, ThingBindingWaiterService, type WaiterStep } from '@hb/pairing/data';
import { ThingWizardStepComponent } from './thing-wizard-step.component';

/** The base of the pages that show while the gateway searches for a device or removes one. */
@Directive()
export abstract class WaiterStepBase extends ThingWizardStepComponent {
  protected readonly bindingService = inject(ThingBindingService);
  protected readonly waiterService = inject(ThingBindingWaiterService);

  protected readonly waiter = computed((): WaiterStep | undefined => this.step());

  /** When no search or removal has begun, the user goes back to the page that begins one. */
  override onViewAppears(): void {
    super.onViewAppears();
    const hasBegun = this.bindingService.isGatewayDiscoveringOrRemoving();
    this.bindingService.setGatewayDiscoveringOrRemoving(false);
    if (!hasBegun) this.sendAction({ type: 'retry' });
  }

  override backClicked(): void {
    this.waiterService.clearState();
  }
}
