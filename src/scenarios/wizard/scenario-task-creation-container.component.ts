import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  OnInit,
  output,
  type Type,
  viewChild,
} from '@angular/core';
import { OrientationService } from '@hb/base-ui/components';
import { type BaseView, NavigationHeadlessComponent } from '@hb/base-ui/navigation';
import { Logger, LogLevel, translateIfKey } from '@hb/base-ui/util';
import { StatusNavigationComponent } from '@hb/core/navigation';
import { RegistryService } from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
import { ScenarioActions, selectScenarios, type TaskCreationConfig } from '@hb/scenarios/data';
import {
  findChoices,
  findFirstStep,
  getAllowedTypes,
  type TaskCreationStep,
} from './creation-trees';
import { ScenarioTaskSelectComponent } from './scenario-task-select.component';

/** Leads from the type of a task over its devices to the editor, which puts it into the scenario. */
@Component({
  selector: 'hb-scenario-task-creation-container',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationHeadlessComponent],
  template: `<hbb-navigation-headless [hasToastContainer]="false" (onLastLeft)="close()" />`,
})
export class ScenarioTaskCreationContainerComponent
  extends StatusNavigationComponent
  implements OnInit
{
  private readonly registry = inject(RegistryService);
  private readonly scenarioActions = inject(ScenarioActions);
  private readonly isTablet = inject(OrientationService).isTabletMode();
  private readonly titles = inject(StoreService).signal(
    (state) => selectScenarios(state).taskCreationState.navigationTitles,
  );

  readonly taskCreationConfig = input.required<TaskCreationConfig>();
  /** For a wizard that lies on no stack: it is to close. */
  readonly onNavigateBack = output<void>();

  private readonly pages = viewChild.required(NavigationHeadlessComponent);

  /** Pages from other domains, such as the list of places, bring a title of their own. */
  private readonly ownTitle = computed(() => this.pages().currentNavigationItem().title);
  // The wizard's own pages hand over translation keys or texts.
  override readonly title = computed(
    () => this.ownTitle() || translateIfKey(this.translateService, this.titles()?.title),
  );
  override readonly defaultSubTitle = computed(() =>
    this.ownTitle() ? '' : translateIfKey(this.translateService, this.titles()?.subTitle),
  );

  /** Whether the user has got further than to the choice of the type. */
  readonly isBegun = computed(
    () => !(this.pages().peekViewStack() instanceof ScenarioTaskSelectComponent),
  );

  private allowedTypes: readonly string[] = [];

  ngOnInit(): void {
    const config = this.taskCreationConfig();
    this.pages().owner ??= this;
    this.scenarioActions.initializeTaskCreation(config);
    const first = findFirstStep(config);
    if (!first) return this.logMissingPage();
    this.allowedTypes = getAllowedTypes(config, first);
    this.scenarioActions.setTaskCreationTaskType(first.taskType ?? first.selection);
    void this.show(first);
  }

  /** One page back. From the first one, that closes the wizard. */
  override navigateBack(): void {
    void this.pages().popComponent();
  }

  protected close(): void {
    if (this.navigationController) super.navigateBack(!this.isTablet);
    else this.onNavigateBack.emit();
  }

  /** Each page knows what follows it, so that no way back and forth can lead astray. */
  private goOn({ steps }: TaskCreationStep, type?: string): void {
    const next = steps.find(({ selection }) => selection === type);
    if (next && this.allowedTypes.includes(next.selection)) void this.show(next);
    else this.close();
  }

  private async show(step: TaskCreationStep): Promise<void> {
    const before = this.pages().peekViewStack();
    const page = await this.registry.loadComponent(step.component);
    if (!page) return this.logMissingPage();
    if (this.pages().peekViewStack() !== before) return;
    void this.pages().pushComponent(page as Type<BaseView>, {
      choices: findChoices(step, this.allowedTypes),
      taskCategory: this.taskCreationConfig().taskCategory,
      outerNavigationController: this.navigationController,
      onNextStep: (type?: string) => this.goOn(step, type),
    });
  }

  private logMissingPage(): void {
    const text = 'Could not start task creation process! TaskCreationConfig is invalid.';
    Logger.log(LogLevel.ERROR, 'ScenarioTaskCreationContainerComponent', text);
  }
}
