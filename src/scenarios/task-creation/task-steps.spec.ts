/*
 * Checks the base classes of the wizard's pages through a small editor that is pushed onto a real
 * navigation stack. One test covers which types are offered, the other the way of a task from the
 * editor into the open scenario. Both fill the store first and open the page afterwards, then
 * compare what the page shows or what the store holds.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { StoreService } from '@hb/core/store';
import {
  createTaskRecord,
  ScenarioActions,
  ScenarioTaskKind,
  selectScenarios,
} from '@hb/scenarios/data';
import { provideFakeHome, useGermanTexts } from '@hb/testing';
import { addThing, createFakeThing, ItemCategory } from '@hb/things/data';
import { ScenarioTaskControlBaseComponent } from './scenario-task-control-base.component';
import { ScenarioTaskExplanationComponent } from './scenario-task-explanation.component';

/**
 * The least that an editor needs: it lists the offered types and saves a fixed value of true with
 * the chosen items. The button goes through `createRecord` and `saveTask`, as the tests are about
 * these and not about any controls.
 */
@Component({
  selector: 'hb-switch-editor',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ScenarioTaskExplanationComponent],
  template: `
    <hb-scenario-task-explanation description="Was soll sie tun?" />
    <ul>
      @for (type of availableChoices(); track type) {
        <li>{{ type }}</li>
      }
    </ul>
    <button (click)="saveTask(createRecord({ value: true, items: thingItemUIDs() }))">
      Speichern
    </button>
  `,
})
class SwitchEditor extends ScenarioTaskControlBaseComponent {
  protected override readonly navigationSubTitle = 'Einstellungen';
}

const { SCENARIO_ACTION } = ScenarioTaskKind;

describe('the pages of a new task', () => {
  const onNextStep = vi.fn();
  let scenarioActions: ScenarioActions;
  let wizard: NavigationComponent;
  // A function, since each call must read the store as it is by then: the second test looks before
  // and after the click.
  const state = () => selectScenarios(TestBed.inject(StoreService).getState());

  // The mock is shared by the tests, so its calls are cleared first. The providers must be
  // configured before the first `inject`, which creates the injector.
  beforeEach(() => {
    onNextStep.mockClear();
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    useGermanTexts();
    scenarioActions = TestBed.inject(ScenarioActions);
    wizard = TestBed.createComponent(NavigationComponent).componentInstance;
  });

  async function open(inputs: object = {}): Promise<HTMLElement> {
    // Inputs of a test come last and win over the defaults.
    const given = { taskCategory: SCENARIO_ACTION, onNextStep, ...inputs };
    const page = await wizard.pushComponent(SwitchEditor, given);
    return page.elementRef.nativeElement;
  }

  it('offer only what the home has and the step allows', async () => {
    // The home has motion and switch, the step allows time, switch and smoke. So smoke fails for
    // want of a device, and motion because it isn't allowed. Time needs no device and comes first,
    // since `availableChoices` puts the item types last.
    const thing = createFakeThing([[ItemCategory.MOTION], [ItemCategory.SWITCH]]);
    TestBed.inject(StoreService).dispatch(addThing(thing));
    scenarioActions.initializeTaskCreation({
      taskCategory: SCENARIO_ACTION,
      entryPoint: 'SWITCH',
      allowedTaskTypes: ['TIME', 'SWITCH', 'SMOKE'],
    });
    const page = await open({ choices: ['SMOKE', 'SWITCH', 'TIME', 'MOTION'] });
    expect([...page.querySelectorAll('li')].map((item) => item.textContent)).toEqual([
      'TIME',
      'SWITCH',
    ]);
  });

  it('put the task into the place of the one that is edited, and close', async () => {
    // Both records have the same type and step, so the test can tell whether the right one of two
    // similar tasks is replaced.
    const [first, edited] = ['SWITCH', 'SWITCH'].map((type) => createTaskRecord(type, {}, 2));
    const actions = [first, { ...edited, uid: 'a2' }];
    scenarioActions.setCurrentScenario({ uid: 's', label: 'A', actions });
    scenarioActions.initializeTaskCreation({
      taskCategory: SCENARIO_ACTION,
      entryPoint: 'SWITCH',
      allowedTaskTypes: [],
      previousValue: actions[1],
    });
    scenarioActions.setTaskCreationTaskType('SWITCH');
    scenarioActions.setTaskCreationItems({ 'lamp:0': null });
    // Showing the page also writes its titles to the store, which is why they are expected before
    // anything is clicked.
    const page = await open();
    expect(page.querySelector('h2')!.textContent).toBe('Schalter');
    expect(state().taskCreationState.navigationTitles).toEqual({
      title: 'Schalter',
      subTitle: 'Einstellungen',
    });

    page.querySelector('button')!.click();
    // The editor builds its record without a uid of its own, yet 'a2' has to survive, and the
    // first action must stay as it was.
    expect(state().currentScenario!.actions).toEqual([
      first,
      expect.objectContaining({
        uid: 'a2',
        category: 'SWITCH',
        configuration: { value: true, items: { 'lamp:0': null } },
        properties: expect.objectContaining({ templateStep: 2, webUid: expect.any(String) }),
      }),
    ]);
    // No argument means that the wizard closes; a task type would lead on to another page.
    expect(onNextStep).toHaveBeenCalledWith();
  });
});
