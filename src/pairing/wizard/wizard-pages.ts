import type { Type } from '@angular/core';
import type { BaseView, Bindings, NavigationComponent } from '@hb/base-ui/navigation';
import {
  calculateMaxSteps,
  type WizardDefinition,
  WizardPhase,
  type WizardStep,
  WizardType,
} from '@hb/pairing/data';
import { ThingBindingWaiterComponent } from './thing-binding-waiter.component';
import { ThingWizardGenericStepComponent } from './thing-wizard-generic-step.component';
import type { ThingWizardStepComponent } from './thing-wizard-step.component';
import { ThingWizardUnbindingWaiterComponent } from './thing-wizard-unbinding-waiter.component';
import { WaiterStepBase } from './waiter-step-base';

/** Pages name their phase by its place in this order. */
const wizardStepsTypeOrder = [WizardPhase.PRESTEPS, WizardPhase.WAITER, WizardPhase.POSTSTEPS];

const waiters: Partial<Record<WizardType, Type<ThingWizardStepComponent>>> = {
  [WizardType.BINDING]: ThingBindingWaiterComponent,
  [WizardType.UNBINDING]: ThingWizardUnbindingWaiterComponent,
};

/** The pages of an open wizard, and how far the user has come. */
export class WizardPages {
  /** Null before the first phase. */
  private stepsTypeIndex: number | null = null;
  private wizard: WizardDefinition = {};
  private navigationTitle = '';
  private shownPages = 0;
  private expectedPages = 0;
  /** Pages of a wizard that is done, to which no way leads back. They go once another page covers them. */
  private outdatedPages: readonly BaseView[] = [];

  constructor(
    private readonly stack: NavigationComponent,
    private readonly wizardType: WizardType,
  ) {}

  get phase(): WizardPhase | undefined {
    return this.stepsTypeIndex === null ? undefined : wizardStepsTypeOrder[this.stepsTypeIndex];
  }

  set phase(phase: WizardPhase) {
    this.stepsTypeIndex = wizardStepsTypeOrder.indexOf(phase);
  }

  get waiter() {
    return this.wizard.waiter;
  }

  get top(): ThingWizardStepComponent | null {
    return this.stack.peekViewStack() as ThingWizardStepComponent | null;
  }

  /** Answers false when there is nothing in the wizard. */
  begin(wizard: WizardDefinition, navigationTitle: string, isFollowingAnother: boolean): boolean {
    this.outdatedPages = isFollowingAnother ? this.stack.viewStack() : [];
    this.wizard = wizard;
    this.navigationTitle = navigationTitle;
    this.stepsTypeIndex = null;
    this.shownPages = 0;
    this.expectedPages = calculateMaxSteps(wizard, this.wizardType);
    return this.showNextPhase();
  }

  /** Goes on to the next phase that has pages. Answers false when none is left. */
  showNextPhase(): boolean {
    const next = wizardStepsTypeOrder.findIndex(
      (phase, index) => index > (this.stepsTypeIndex ?? -1) && this.getSteps(phase).length > 0,
    );
    this.stepsTypeIndex = next < 0 ? wizardStepsTypeOrder.length : next;
    return this.showStep();
  }

  /** Shows a page of the phase: the one of that id or, without an id, the first one. */
  showStep(pageId?: number): boolean {
    const { phase } = this;
    const steps = phase ? this.getSteps(phase) : [];
    const waiter = phase === WizardPhase.WAITER ? waiters[this.wizardType] : undefined;
    const searchedId = pageId ?? Math.min(...steps.map((step) => step.pageId));
    const step =
      phase === WizardPhase.WAITER ? steps[0] : steps.find((s) => s.pageId === searchedId);
    if (!step) return false;
    this.showCounted(waiter ?? ThingWizardGenericStepComponent, {
      step,
      canGoBack:
        phase === WizardPhase.PRESTEPS ? this.outdatedPages.length === 0 : step.pageId !== 0,
    });
    return true;
  }

  /** Shows a page that counts as one of the wizard's steps. */
  showCounted(type: Type<ThingWizardStepComponent>, inputs: Bindings): void {
    this.shownPages++;
    const currentProgress = Math.min(1, this.shownPages / Math.max(1, this.expectedPages));
    void this.show(type, { ...inputs, currentProgress, navigationTitle: this.navigationTitle });
  }

  async show(type: Type<ThingWizardStepComponent>, inputs: Bindings): Promise<void> {
    const { outdatedPages, stack, stepsTypeIndex } = this;
    this.outdatedPages = [];
    const isFirst = stack.viewStack().length === 0;
    await stack.pushComponent(type, { ...inputs, stepsTypeIndex }, !isFirst);
    for (const page of outdatedPages) stack.deleteComponent(page);
  }

  /** Leads to the page before, and into its phase. Answers false when there is none. */
  goBack(): boolean {
    const covered = this.stack.peekViewStack(2);
    // What the gateway was at is over: the page before that begins it anew.
    if (covered instanceof WaiterStepBase) {
      covered.backClicked();
      this.stack.deleteComponent(covered);
      this.shownPages--;
    }
    const target = this.stack.peekViewStack(2) as ThingWizardStepComponent | null;
    if (!target) return false;
    this.top?.backClicked();
    this.stepsTypeIndex = target.stepsTypeIndex();
    this.shownPages = Math.max(0, this.shownPages - 1);
    void this.stack.popComponent(true);
    return true;
  }

  private getSteps(phase: WizardPhase): readonly WizardStep[] {
    return [this.wizard[phase] ?? []].flat();
  }
}
