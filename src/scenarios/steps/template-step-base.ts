import {
  computed,
  Directive,
  inject,
  input,
  linkedSignal,
  Signal,
  signal,
  Type,
  viewChild,
} from '@angular/core';
import { OrientationService } from '@hb/base-ui/components';
import type { BaseView } from '@hb/base-ui/navigation';
import type { OutletModalComponent } from '@hb/controls';
import { StatusNavigationComponent } from '@hb/core/navigation';
import { RegistryService } from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
import {
  createTaskCreationConfig,
  getScenarioTemplate,
  OpenScenarioService,
  type Scenario,
  ScenarioActions,
  ScenarioService,
  type ScenarioTemplateComponent,
  selectScenarios,
} from '@hb/scenarios/data';
import type { PageRequest, TaskRequest } from '../page/page-request';
import { ScenarioQuestionService } from '../scenario-question.service';
import { ScenarioTaskCreationContainerComponent } from '../wizard/scenario-task-creation-container.component';
import { StepFrameComponent } from './step-frame.component';

/** The base of the steps of a new scenario. The last one is also the page of a stored scenario. */
@Directive()
export abstract class TemplateStepBase extends StatusNavigationComponent {
  protected readonly scenarioActions = inject(ScenarioActions);
  protected readonly scenarioService = inject(ScenarioService);
  private readonly registry = inject(RegistryService);
  private readonly isTablet = inject(OrientationService).followTabletMode();
  protected readonly openScenarioService = inject(OpenScenarioService);
  protected readonly scenarioQuestionService = inject(ScenarioQuestionService);

  /** Absent for a new scenario. */
  readonly scenarioUID = input<string>();
  readonly scenarioTemplateComponent = input.required<ScenarioTemplateComponent>();
  /** The dialog in which a new scenario is made. */
  readonly parentModal = input<OutletModalComponent | null>(null);
  /** False while a new scenario is made. */
  readonly isDetailView = input(true);

  private readonly frame = viewChild(StepFrameComponent);

  protected readonly stepId = selectScenarios(inject(StoreService).getState()).stepId;
  /** The scenario of this page. It stays as it was while the page closes and another one opens. */
  protected readonly scenario = linkedSignal<Scenario | null, Scenario | null>({
    source: this.openScenarioService.scenario,
    computation: (open, previous) => {
      // A new scenario gets its uid from the gateway while this page is still open.
      const isOwn = open && (!this.isDetailView() || open.uid === this.scenarioUID());
      return isOwn ? open : (previous?.value ?? null);
    },
  });
  private readonly stepCount = computed(() => {
    const scenario = this.scenario();
    return (scenario && getScenarioTemplate(scenario)?.templateComponents.length) ?? 1;
  });

  override readonly title = computed(() => {
    const scenario = this.scenario();
    return scenario ? this.scenarioService.getScenarioLabel(scenario) : '';
  });
  /** Whether this is a last step that sums up the others and leads through them again. */
  protected readonly isSummary = computed(
    () => this.scenarioTemplateComponent().componentName === 'ScenarioTemplateSummaryComponent',
  );
  override readonly defaultSubTitle = computed(() => {
    if (this.isSummary()) return this.text('SCENARIO_TEMPLATE_SUMMARY.HEADLINE');
    const [number, count] = [this.stepId + 1, this.stepCount()];
    const isAlone = count === 1 || (this.isDetailView() && number === count);
    return isAlone ? '' : this.text('SCENARIO.SCENARIO_STEP', { stepId: number, count });
  });
  protected readonly processes = computed(
    () => this.scenarioTemplateComponent().taskCreationProcesses,
  );
  /** Whether the step has all that it needs. */
  protected readonly isComplete: Signal<boolean> = signal(true);
  /** Whether the step needs a task. Otherwise it can be skipped. */
  protected readonly mustCreateTask = computed(
    () => this.scenarioTemplateComponent().mustCreateTask ?? true,
  );
  protected readonly buttonLabel = computed(() =>
    this.isComplete() || this.mustCreateTask()
      ? 'SCENARIO_TASK_TEMPLATE_BASE.BUTTON_LABEL'
      : 'SCENARIO_TASK_TEMPLATE_BASE.BUTTON_SKIP_LABEL',
  );
  /** The share of the steps that is done. At the first one, the bar has only begun. */
  protected readonly progress = computed(() =>
    this.stepId === 0 ? 0.09 : (this.stepId + 1) / this.stepCount(),
  );

  /** The page beside the step, where there is room. While it is there, the step is dimmed. */
  protected readonly pane = signal<PageRequest | null>(null);

  constructor() {
    super();
    this.backIgnoresModals.set(true);
  }

  /** Leads one page back beside the step, else one step back. Asks before changes would be lost. */
  override navigateBack(animated = true): void {
    if (this.pane()) this.frame()?.navigateBack();
    else if (this.isFirst() && !this.findSummary()) void this.giveUp(animated);
    else this.leave(animated);
  }

  protected goOn(): Promise<void> {
    return this.openStep(this.stepId + 1);
  }

  protected async openStep(stepId: number): Promise<void> {
    const scenario = this.scenario();
    const step = scenario && getScenarioTemplate(scenario)?.templateComponents[stepId];
    const page = step && (await this.registry.loadComponent(step.componentName));
    const stack = this.navigationController;
    if (!page || stack?.peekViewStack() !== this) return;
    // The page reads its step as soon as it is on the stack.
    this.scenarioActions.setStepId(stepId);
    const summary = this.findSummary();
    if (summary?.stepId === stepId) return this.returnTo(summary);
    const inputs = {
      scenarioTemplateComponent: step,
      scenarioUID: this.scenarioUID(),
      parentModal: this.parentModal(),
      isDetailView: this.isDetailView(),
    };
    await stack.pushComponent(page as Type<BaseView>, inputs, true);
  }

  protected openTask(request: TaskRequest): void {
    const { taskCategory, entryPoint = taskCategory, previousValue, parentTrigger } = request;
    const step = this.scenarioTemplateComponent();
    const taskCreationConfig = {
      ...createTaskCreationConfig(step, taskCategory, entryPoint, previousValue),
      ...(parentTrigger && { parentTrigger }),
    };
    this.openPage({
      component: ScenarioTaskCreationContainerComponent,
      config: { taskCreationConfig },
    });
  }

  /** Opens a page beside the step of a new scenario, if there is room, else over the step. */
  protected openPage(request: PageRequest): void {
    if (this.isTablet() && !this.isDetailView()) this.pane.set(request);
    // After a quick second tap, the first one's page is on top already.
    else if (this.navigationController?.peekViewStack() === this) {
      void this.navigationController.pushComponent(request.component, request.config, true);
    }
  }

  /** Leads one step back. From the first step, this drops the scenario. */
  protected leave(animated = true): void {
    const summary = this.findSummary();
    if (!this.isFirst()) this.scenarioActions.setStepId(this.stepId - 1);
    else if (summary) this.scenarioActions.setStepId(summary.stepId);
    else this.scenarioActions.clearCurrentScenario();
    super.navigateBack(animated);
  }

  /** Whether the user sees nothing but this page: an answer may come when another one is open. */
  protected isInFront(): boolean {
    return !this.pane() && this.navigationController?.peekViewStack() === this;
  }

  protected async giveUp(animated: boolean): Promise<void> {
    const mayLeave = await this.scenarioQuestionService.mayDropChanges();
    if (mayLeave && this.isInFront()) this.leave(animated);
  }

  /** A stored scenario has only its page, unless the user goes through the steps once more. */
  private isFirst(): boolean {
    return this.stepId === 0 || (this.isDetailView() && !this.findSummary());
  }

  /** The page from which the user has begun to go through all steps once more. */
  protected findSummary(): TemplateStepBase | undefined {
    return this.navigationController
      ?.viewStack()
      .filter((page) => page instanceof TemplateStepBase)
      .find((page) => page !== this && page.isSummary());
  }

  private returnTo(summary: TemplateStepBase): void {
    const stack = this.navigationController!;
    const pages = stack.viewStack();
    const between = pages.slice(pages.indexOf(summary) + 1, -1);
    for (const page of between) stack.deleteComponent(page);
    void stack.popComponent(true);
  }
}
