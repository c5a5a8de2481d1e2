import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { ComponentOutletDirective } from '@hb/base-ui/navigation';
import { RegistryService } from '@hb/core/registry';
import type { ScenarioTask, ScenarioTaskKind } from '@hb/scenarios/data';
import { taskRowNames } from './task-row-names';

/** Shows a task as the row that is registered for its category, if there is one. */
@Component({
  selector: 'hb-scenario-task',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ComponentOutletDirective],
  template: `
    <ng-container
      [hbbComponentOutlet]="row()"
      [hbbComponentOutletInputs]="inputs()"
      [hbbComponentOutletOutputs]="outputs"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ScenarioTaskComponent {
  private readonly registry = inject(RegistryService);

  readonly task = input.required<ScenarioTask>();
  readonly taskType = input.required<ScenarioTaskKind>();
  readonly additionalText = input('');
  readonly showSeparator = input(false);
  readonly taskCanBeDeleted = input(true);
  /** A template only proposes the task: it is not part of the scenario yet. */
  readonly isPrepared = input(false);
  readonly selected = input(false);
  readonly onClick = output<void>();
  /** The user has deleted the task from the scenario. */
  readonly onDelete = output<void>();

  protected readonly row = computed(() => {
    const name = taskRowNames[this.task().category ?? ''];
    return name && this.registry.has(name) ? this.registry.getComponent(name) : undefined;
  });
  /** Whether the user has deleted the task that stood here. What the template proposes would mislead then. */
  private readonly isEmptied = linkedSignal<boolean, boolean>({
    source: this.isPrepared,
    computation: (isPrepared, previous) => isPrepared && previous !== undefined,
  });
  protected readonly inputs = computed(() => ({
    task: this.isEmptied() ? { ...this.task(), configuration: {} } : this.task(),
    taskType: this.taskType(),
    additionalText: this.additionalText(),
    showSeparator: this.showSeparator(),
    taskCanBeDeleted: this.taskCanBeDeleted() && !this.isPrepared(),
    isPrepared: this.isPrepared(),
    selected: this.selected(),
  }));
  protected readonly outputs = {
    onClick: () => this.onClick.emit(),
    deletionClicked: () => this.onDelete.emit(),
  };
}
