import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ListViewContentItemComponent } from '@hb/controls';
import { IllustrationLoaderService } from '@hb/core/storage';
import { type Scenario, ScenarioTaskKind } from '@hb/scenarios/data';
import { ScenarioTaskSeparatorComponent } from '../tasks/scenario-task-separator.component';
import { ScenarioTaskComponent } from '../tasks/scenario-task.component';
import type { TaskRequest } from './page-request';

/** What a scenario does. */
@Component({
  selector: 'hb-scenario-template-custom-action',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ListViewContentItemComponent,
    ScenarioTaskComponent,
    ScenarioTaskSeparatorComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <img class="custom-tasks__picture" alt="" [src]="actionImagePath() ?? ''" />
    <h2>{{ 'SCENARIO_CUSTOM.ACTION.HEADING' | translate }}</h2>
    <p>{{ 'SCENARIO_CUSTOM.ACTION.DESCRIPTION' | translate }}</p>
    <hb-scenario-task-separator text="SCENARIO_CUSTOM.ACTION.SEPARATOR" />
    @for (action of actions(); track action.properties?.webUid) {
      <hb-scenario-task
        [task]="action"
        [taskType]="kind"
        [showSeparator]="true"
        (onClick)="onTask.emit({ taskCategory: kind, previousValue: action })"
      />
    }
    <hbc-list-view-content-item
      [itemText]="
        (actions().length
          ? 'SCENARIO_CUSTOM.ACTION.ADD_ACTION'
          : 'SCENARIO_CUSTOM.ACTION.CHOOSE_ACTION'
        ) | translate
      "
      [showSeparator]="false"
      (onClick)="onTask.emit({ taskCategory: kind })"
    >
      <hbb-svg-icon class="front-content" [id]="actions().length ? 'plus' : 'action'" [size]="32" />
    </hbc-list-view-content-item>
  `,
  styleUrl: './custom-tasks.scss',
})
export class ScenarioTemplateCustomActionComponent {
  readonly scenario = input.required<Scenario>();
  /** The user wants to add an action or to change one. */
  readonly onTask = output<TaskRequest>();

  protected readonly kind = ScenarioTaskKind.SCENARIO_ACTION;
  protected readonly actions = computed(() => this.scenario().actions ?? []);
  protected readonly actionImagePath = toSignal(
    inject(IllustrationLoaderService).loadIllustrationById('then'),
  );
}
