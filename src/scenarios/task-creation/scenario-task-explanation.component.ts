/*
 * Heads a page with the icon, the name and a description of the task in the making. Only the
 * description comes from the parent. Type and category are read from the creation state in the
 * store, so the heading follows when the user's choice changes there.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { StoreService } from '@hb/core/store';
import { ScenarioTaskTextService, selectScenarios } from '@hb/scenarios/data';
import { TaskTypeIcons } from '../tasks/task-icons';

/** Says at the top of a page what the task that is being made is about. */
@Component({
  selector: 'hb-scenario-task-explanation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    <hbb-svg-icon [id]="iconId()" [size]="72" />
    <h2>{{ label() }}</h2>
    <p>{{ description() | translate }}</p>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 8px;
      align-items: center;
      padding: 16px;
      text-align: center;
    }

    p {
      color: var(--font-color-secondary);
    }

    /* A very small phone has room only for what there is to set. */
    @media (height <= 600px) {
      :host {
        padding-block: 0;
      }

      hbb-svg-icon {
        display: none;
      }
    }
  `,
})
export class ScenarioTaskExplanationComponent {
  private readonly taskTextService = inject(ScenarioTaskTextService);
  private readonly state = inject(StoreService).signal(
    (state) => selectScenarios(state).taskCreationState,
  );

  /** A translation key. */
  readonly description = input.required<string>();

  /**
   * A type without an icon in the table ends as null, not as undefined, and so does a state that
   * has no type yet.
   */
  protected readonly iconId = computed(() => TaskTypeIcons[this.state().taskType ?? ''] ?? null);
  /**
   * Type and category come from the same state object, so a new type is never named together with
   * an outdated category.
   */
  protected readonly label = computed(() => {
    const { taskType, config } = this.state();
    return this.taskTextService.getScenarioTaskTypeText(taskType, config.taskCategory);
  });
}
