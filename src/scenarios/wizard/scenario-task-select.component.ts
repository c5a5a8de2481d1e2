/*
 * Lists the types a task can have and passes the chosen one on. The choices come from the wizard
 * and the edited task from the store; both shape the list of rows. A tap writes the type to the
 * store and then calls the wizard's callback, which looks up the next page by that type.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import { ScenarioTaskTextService } from '@hb/scenarios/data';
import { ScenarioTaskStepBaseComponent } from '../task-creation/scenario-task-step-base.component';
import { TaskTypeIcons } from '../tasks/task-icons';

/** The first page of the wizard: what kind of task it is to be. */
@Component({
  selector: 'hb-scenario-task-select',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListViewComponent, ListViewContentItemComponent, SvgIconComponent],
  template: `
    <hbc-list-view>
      @for (type of types(); track type) {
        <hbc-list-view-content-item
          [itemText]="getText(type)"
          [selected]="type === previousChoice()"
          (onClick)="selectType(type)"
        >
          <hbb-svg-icon class="front-content" [id]="icons[type]" [size]="32" />
          <hbb-svg-icon class="back-content" id="chevron" [size]="24" />
        </hbc-list-view-content-item>
      }
    </hbc-list-view>
  `,
  styles: `
    hbc-list-view {
      max-width: 480px;
      margin-inline: auto;
    }

    .back-content {
      color: var(--functional-color-neutral-40);
    }
  `,
})
export class ScenarioTaskSelectComponent extends ScenarioTaskStepBaseComponent {
  private readonly taskTextService = inject(ScenarioTaskTextService);

  protected readonly icons = TaskTypeIcons;
  /**
   * Undefined for a new task; then no row is marked and the title speaks of creating.
   */
  protected readonly previousChoice = computed(
    () => this.taskCreationState().config.previousValue?.category,
  );
  /** The types to choose from. The type of the edited task comes first, if it can be changed. */
  protected readonly types = computed(() => {
    // Looked up in the choices, so a type that is not among them adds no row. The set below keeps
    // the first of two equal entries: with TIME edited, MANUAL, ASTRO_TIME, TIME become TIME,
    // MANUAL, ASTRO_TIME.
    const previous = this.choices().filter((type) => type === this.previousChoice());
    return [...new Set([...previous, ...this.availableChoices()])];
  });

  protected override readonly navigationTitle = computed(() => {
    const change = this.previousChoice() ? 'UPDATE' : 'CREATE';
    return `SCENARIO_TASK_SELECT.TITLE_${change}_${this.taskCategory()}`;
  });
  protected override readonly navigationSubTitle = 'SCENARIO_TASK_SELECT.SUBTITLE';

  protected getText(type: string): string {
    return this.taskTextService.getScenarioTaskTypeText(type, this.taskCategory());
  }

  protected selectType(type: string): void {
    // The type has to be in the store before the next page is created, because a page such as the
    // device list reads it from there, partly while it is being constructed.
    this.scenarioActions.setTaskCreationTaskType(type);
    this.onNextStep()(type);
  }
}
