/*
 * Builds a list of entries from the `taskEditors` table, adds four components by hand, and renders
 * each entry through a component outlet. Every entry brings its own environment injector, in which
 * a task creation for its category and type has already been started. This happens while the
 * fields are initialized, so the wizards are ready before the template creates the first editor.
 */
import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  createEnvironmentInjector,
  EnvironmentInjector,
  inject,
  type Type,
} from '@angular/core';
import { StoreService } from '@hb/core/store';
import { ScenarioActions } from '@hb/scenarios/data';
import { addThing, type Thing, ThingService } from '@hb/things/data';
import { ScenarioTriggerKeyControlComponent } from '../../src/scenarios/editors/key-editor.component';
import { ScenarioTriggerKeyModeComponent } from '../../src/scenarios/editors/key-mode.component';
import { ScenarioActionMessageComponent } from '../../src/scenarios/editors/message-editor.component';
import { ScenarioActionRecipientComponent } from '../../src/scenarios/editors/recipients.component';
import { TaskEditorComponent } from '../../src/scenarios/editors/task-editor.component';
import { taskEditors } from '../../src/scenarios/editors/task-editors';
import { addSampleThing } from '../sample-things';
import { StateComponent } from '../state.component';

/** All task editors side by side. They should look like one. */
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
              editor.component;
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
  /**
   * Must stay above `editors`: fields are initialized in order, and `startWizard` reads this one
   * while that list is built.
   */
  private readonly parent = inject(EnvironmentInjector);

  /**
   * The table is keyed by category and then by type, and each pair becomes one entry. The suffixes
   * ' 1' and ' 2' keep apart the labels of two entries with the same pair, for the template tracks
   * by label.
   */
  protected readonly editors = [
    ...Object.entries(taskEditors).flatMap(([kind, types]) =>
      Object.keys(types).map((type) => this.describe(kind, type, TaskEditorComponent)),
    ),
    this.describe('SCENARIO_TRIGGER', 'KEY', ScenarioTriggerKeyModeComponent, ' 1'),
    this.describe('SCENARIO_TRIGGER', 'KEY', ScenarioTriggerKeyControlComponent, ' 2'),
    this.describe('SCENARIO_ACTION', 'PUSH_MESSAGE', ScenarioActionRecipientComponent, ' 1'),
    this.describe('SCENARIO_ACTION', 'PUSH_MESSAGE', ScenarioActionMessageComponent, ' 2'),
  ];

  private describe(kind: string, type: string, component: Type<unknown>, page = '') {
    const label = `${kind} ${type}${page}`;
    return { label, kind, component, injector: this.startWizard(kind, type) };
  }

  /** Gives each wizard a home of its own, for a home has only one wizard at a time. */
  private startWizard(taskCategory: string, type: string): EnvironmentInjector {
    // The three services listed here get fresh instances in this injector. Everything else is
    // looked up in the parent and therefore shared between the editors.
    const injector = createEnvironmentInjector(
      [StoreService, ScenarioActions, ThingService],
      this.parent,
    );
    const keypad = addSampleThing('hall-keypad');
    // `addSampleThing` has put the keypad into the store that the page itself injects. The wizard
    // reads from its own store, so the keypad has to be added there as well.
    injector.get(StoreService).dispatch(addThing(keypad));
    const scenarioActions = injector.get(ScenarioActions);
    // Starts the creation before the type and the items are filled in below. The type is the only
    // one allowed.
    scenarioActions.initializeTaskCreation({
      taskCategory,
      entryPoint: type,
      allowedTaskTypes: [type],
    });
    scenarioActions.setTaskCreationTaskType(type);
    if (type === 'KEY') scenarioActions.setTaskCreationItems(nameItems(keypad));
    return injector;
  }
}

/**
 * Turns the items of a thing into a record with null under each uid. A thing with the uid 'a' and
 * two items gives { 'a:0': null, 'a:1': null }.
 */
function nameItems({ items }: Thing) {
  return Object.fromEntries(Object.keys(items).map((uid) => [uid, null]));
}
