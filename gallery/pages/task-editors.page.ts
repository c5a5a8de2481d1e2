import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  createEnvironmentInjector,
  EnvironmentInjector,
  inject,
} from '@angular/core';
import { StoreService } from '@hb/core/store';
import { ScenarioActions } from '@hb/scenarios/data';
import { ThingService } from '@hb/things/data';
import { TaskEditorComponent } from '../../src/scenarios/editors/task-editor.component';
import { taskEditors } from '../../src/scenarios/editors/task-editors';
import { StateComponent } from '../state.component';

/** All of them side by side: a stranger should take them for one. */
@Component({
  selector: 'hb-task-editors-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgComponentOutlet, StateComponent],
  template: `
    @for (editor of editors; track editor.label) {
      <hb-gallery-state [label]="editor.label">
        <div class="screen">
          <ng-container
            *ngComponentOutlet="
              component;
              inputs: { taskCategory: editor.kind };
              environmentInjector: editor.injector
            "
          />
        </div>
      </hb-gallery-state>
    }
  `,
  styles: `
    .screen {
      width: 358px;
      max-width: 100%;
      height: 640px;
      border: 1px solid var(--separator-color);
    }
  `,
})
export class TaskEditorsPage {
  private readonly parent = inject(EnvironmentInjector);

  protected readonly component = TaskEditorComponent;
  protected readonly editors = Object.entries(taskEditors).flatMap(([kind, types]) =>
    Object.keys(types).map((type) => ({
      label: `${kind} ${type}`,
      kind,
      injector: this.startWizard(kind, type),
    })),
  );

  /** In a home of its own, for there is only one wizard at a time. */
  private startWizard(taskCategory: string, type: string): EnvironmentInjector {
    const injector = createEnvironmentInjector(
      [StoreService, ScenarioActions, ThingService],
      this.parent,
    );
    const scenarioActions = injector.get(ScenarioActions);
    scenarioActions.initializeTaskCreation({
      taskCategory,
      entryPoint: type,
      allowedTaskTypes: [type],
    });
    scenarioActions.setTaskCreationTaskType(type);
    return injector;
  }
}
