import { computed, Directive, inject } from '@angular/core';
import { ThingBindingService, ThingBindingWaiterService, type WaiterStep } from '@hb/pairing/data';
import { ThingWizardStepComponent } from './thing-wizard-step.component';

/** A page that is there while the gateway searches for a device or removes one. */
@Directive()
export abstract class WaiterStepBase extends ThingWizardStepComponent {
  protected readonly bindingService = inject(ThingBindingService);
  protected readonly waiterService = inject(ThingBindingWaiterService);

  protected readonly waiter = computed((): WaiterStep | undefined => this.step());
  private hasAppeared = false;

  /** Shows one search or removal. The page before begins the next one. */
  override onViewAppears(): void {
    super.onViewAppears();
    const hasBegun = this.bindingService.isGatewayDiscoveringOrRemoving();
    if (this.hasAppeared || !hasBegun) this.sendAction({ type: 'retry' });
    this.bindingService.setGatewayDiscoveringOrRemoving(false);
    this.hasAppeared = true;
  }

  override backClicked(): void {
    this.waiterService.clearState();
  }
}
