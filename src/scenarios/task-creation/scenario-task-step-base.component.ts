import { computed, Directive, inject, input, type Signal, signal, untracked } from '@angular/core';
import type { NavigationComponent, NavigationItem } from '@hb/base-ui/navigation';
import { isEqual, valuesOf } from '@hb/base-ui/util';
import { StatusNavigationComponent } from '@hb/core/navigation';
import { StoreService } from '@hb/core/store';
import { ScenarioActions, type ScenarioTaskKind, selectScenarios } from '@hb/scenarios/data';
import { ItemCategory, ThingService } from '@hb/things/data';

/**
 * The base of the pages on which a task is put together, from the choice of its type to its editor.
 * They lie on the stack of their wizard, which shows their titles.
 */
@Directive()
export abstract class ScenarioTaskStepBaseComponent extends StatusNavigationComponent {
  protected readonly scenarioActions = inject(ScenarioActions);
  protected readonly store = inject(StoreService);
  protected readonly thingService = inject(ThingService);

  protected readonly taskCreationState = this.store.signal(
    (state) => selectScenarios(state).taskCreationState,
  );

  /** The types of tasks among which the wizard can go on. */
  readonly choices = input<readonly string[]>([]);
  readonly taskCategory = input<ScenarioTaskKind>();
  /** The stack that holds the wizard. */
  readonly outerNavigationController = input<NavigationComponent | null>(null);
  /** Leads on with a type of task. Without one, the wizard closes. */
  readonly onNextStep = input<(taskType?: string) => void>(() => undefined);

  /** Translation keys, or texts. */
  protected readonly navigationTitle: Signal<string> = signal('');
  protected readonly navigationSubTitle: string = '';
  override readonly navigationItem: Signal<NavigationItem> = signal({
    showApplicationBar: false,
    title: '',
  });

  /** Types that concern a device are offered only if the home has a suitable one. */
  protected readonly availableChoices = computed(
    () => {
      const isItem = (type: string) => Object.hasOwn(ItemCategory, type);
      const allowed = this.taskCreationState().config.allowedTaskTypes ?? [];
      const found = this.itemCategories().filter(
        (category) => this.choices().includes(category) && allowed.includes(category),
      );
      return [...this.choices().filter((type) => !isItem(type)), ...found];
    },
    { equal: isEqual },
  );
  /** What kinds of items the home has, in its order. */
  private readonly itemCategories = computed(() => {
    const things = this.thingService.thingUIDs().map((uid) => this.thingService.getThing(uid));
    const items = things.flatMap((thing) => valuesOf(thing?.items));
    return [...new Set<string>(items.map(({ category }) => category))];
  });

  constructor() {
    super();
    this.backIgnoresModals.set(true);
  }

  override onViewAppears(): void {
    super.onViewAppears();
    this.setNavigationTitles();
  }

  protected setNavigationTitles(): void {
    const title = untracked(this.navigationTitle);
    this.scenarioActions.setTaskCreationNavigationTitles(title, this.navigationSubTitle);
  }
}
