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

/** A page's `stepsTypeIndex` is the place of its phase in this order. */
const wizardStepsTypeOrder = [WizardPhase.PRESTEPS, WizardPhase.WAITER, WizardPhase.POSTSTEPS];

const waiters: Partial<Record<WizardType, Type<ThingWizardStepComponent>>> = {
  [WizardType.BINDING]: ThingBindingWaiterComponent,
  [WizardType.UNBINDING]: ThingWizardUnbindingWaiterComponent,
};

/** The pages of an open wizard, and how far the user has come. */
export class WizardPages {
  /** The place of the phase in `wizardStepsTypeOrder`. Null while the user is choosing a thing. */
  private stepsTypeIndex: number | null = null;
  private wizard: WizardDefinition = {};
  private navigationTitle = '';
  /** The name of the thing that the wizard is about. */
  navigationSubTitle = '';
  private shownPages = 0;
  private expectedPages = 0;
  /** Pages shown by the wizard of another thing that had to be added first. */
  private earlierPages = 0;
  /** Removed as soon as a new page covers them, so that nobody gets back to them. */
  private outdatedPages: readonly BaseView[] = [];
  private isFollowing = false;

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

  /**
   * Shows the first page of a wizard, or answers false when it has none. The wizards in `following` come
   * after it and count for the progress. With `isFollowing` another one came before, and there is no way
   * back to its pages.
   */
  begin(
    wizard: WizardDefinition,
    navigationTitle: string,
    { isFollowing = false, following = [] as readonly WizardDefinition[] } = {},
  ): boolean {
    if (isFollowing) this.forgetPages();
    this.isFollowing = isFollowing;
    this.wizard = wizard;
    this.navigationTitle = navigationTitle;
    this.stepsTypeIndex = null;
    this.earlierPages = isFollowing ? this.shownPages : 0;
    this.shownPages = this.earlierPages;
    this.expectedPages = [wizard, ...following].reduce(
      (count, part) => count + calculateMaxSteps(part, this.wizardType),
      this.earlierPages,
    );
    return this.showNextPhase();
  }

  /** Takes the last phase from the wizard of another type, for a thing of that type has joined. */
  takeOver({ postSteps = [] }: WizardDefinition = {}): void {
    const count = (wizard: WizardDefinition) => calculateMaxSteps(wizard, this.wizardType);
    const former = this.wizard;
    this.wizard = { ...former, postSteps };
    this.expectedPages += count(this.wizard) - count(former);
  }

  /** Whether a later phase of this wizard has pages. */
  get hasMore(): boolean {
    return this.findNextPhase() < wizardStepsTypeOrder.length;
  }

  /** Goes on to the next phase that has pages. Answers false when none is left. */
  showNextPhase(): boolean {
    this.stepsTypeIndex = this.findNextPhase();
    return this.showStep();
  }

  /** Ends the last phase, whatever is left of the steps. */
  finish(): void {
    this.stepsTypeIndex = wizardStepsTypeOrder.length;
  }

  /** Shows the page of the current phase with that id or, without an id, the first one. */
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
        phase === WizardPhase.PRESTEPS
          ? !this.isFollowing || this.shownPages > this.earlierPages
          : step.pageId !== 0 && waiter !== ThingWizardUnbindingWaiterComponent,
    });
    return true;
  }

  /** Shows a page that counts for the progress. With `progress`, its bar shows that share instead. */
  showCounted(type: Type<ThingWizardStepComponent>, inputs: Bindings, progress?: number): void {
    this.shownPages++;
    const share = this.shownPages / Math.max(1, this.expectedPages);
    const currentProgress = progress ?? Math.min(1, share);
    const { navigationSubTitle, navigationTitle } = this;
    void this.show(type, { ...inputs, currentProgress, navigationSubTitle, navigationTitle });
  }

  async show(
    type: Type<ThingWizardStepComponent>,
    inputs?: Bindings,
    isAnimated = true,
  ): Promise<void> {
    const { outdatedPages, stack, stepsTypeIndex } = this;
    this.outdatedPages = [];
    await stack.pushComponent(type, { ...inputs, stepsTypeIndex }, isAnimated);
    for (const page of outdatedPages) stack.deleteComponent(page);
  }

  forgetPages(): void {
    this.outdatedPages = this.stack.viewStack();
  }

  /** Goes back by one page, and to its phase. Answers false when there is none. */
  goBack(): boolean {
    const covered = this.stack.peekViewStack(2);
    // Its search or removal is over, and the page before it begins a new one.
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

  /** The place of the next phase that has pages, or the one after the last phase. */
  private findNextPhase(): number {
    const next = wizardStepsTypeOrder.findIndex(
      (phase, index) => index > (this.stepsTypeIndex ?? -1) && this.getSteps(phase).length > 0,
    );
    return next < 0 ? wizardStepsTypeOrder.length : next;
  }

  private getSteps(phase: WizardPhase): readonly WizardStep[] {
    return [this.wizard[phase] ?? []].flat();
  }
}
