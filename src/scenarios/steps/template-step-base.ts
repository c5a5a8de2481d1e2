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

/** The base of the steps in which a scenario comes about. The last one is the page of the scenario. */
@Directive()
export abstract class TemplateStepBase extends StatusNavigationComponent {
  protected readonly scenarioActions = inject(ScenarioActions);
  protected readonly scenarioService = inject(ScenarioService);
  private readonly registry = inject(RegistryService);
  private readonly isTablet = inject(OrientationService).followTabletMode();
  protected readonly openScenarioService = inject(OpenScenarioService);
  protected readonly scenarioQuestionService = inject(ScenarioQuestionService);

  /** Absent for a new one. */
  readonly scenarioUID = input<string>();
  readonly scenarioTemplateComponent = input.required<ScenarioTemplateComponent>();
  /** The dialog in which a new scenario is made. */
  readonly parentModal = input<OutletModalComponent | null>(null);
  /** False while a new scenario is made. */
  readonly isDetailView = input(true);

  private readonly frame = viewChild(StepFrameComponent);

  protected readonly stepId = selectScenarios(inject(StoreService).getState()).stepId;
  /** Stays as it was while the page gives way to another scenario's. */
  protected readonly scenario = linkedSignal<Scenario | null, Scenario | null>({
    source: this.openScenarioService.scenario,
    computation: (open, previous) => {
      // The gateway gives a new one its uid before its page closes.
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
  /** A last step that can do without the steps before it. */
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
  /** Otherwise the step can be skipped. */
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

  /** What stands beside the step, where there is room. Meanwhile the step itself is dimmed. */
  protected readonly pane = signal<PageRequest | null>(null);

  constructor() {
    super();
    this.backIgnoresModals.set(true);
  }

  /** One page back beside the step, else one step. Whoever would lose something is asked. */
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
    // The stack draws a page at once.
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

  /** Beside the step of a new scenario, if there is room, else above the step. */
  protected openPage(request: PageRequest): void {
    if (this.isTablet() && !this.isDetailView()) this.pane.set(request);
    // Of two quick taps, the second one finds another page on top.
    else if (this.navigationController?.peekViewStack() === this) {
      void this.navigationController.pushComponent(request.component, request.config, true);
    }
  }

  /** From the first step, that drops the scenario. */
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
