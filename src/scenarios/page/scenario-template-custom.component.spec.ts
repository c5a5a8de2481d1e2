/*
 * Opens a scenario in a navigation stack and tests the summary page that ends its template. The
 * template has two steps, one for the trigger and the summary. It sits in the shared template list
 * only while a test runs. The setup registers a component for each name the template needs, stores
 * the scenario and lets ScenarioNavigationService open the last step. The tests then read the page
 * on top of the stack and click its buttons by their German names.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { RegistryService } from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
import {
  addScenario,
  createTaskRecord,
  OpenScenarioService,
  type Scenario,
  ScenarioActions,
  ScenarioStatus,
  type ScenarioTemplate,
  scenarioTemplates,
} from '@hb/scenarios/data';
import { provideFakeHome, useGermanTexts } from '@hb/testing';
import { ScenarioNavigationService } from '../scenario-navigation.service';
import { TemplateTaskStepComponent } from '../steps/template-task-step.component';
import { ScenarioTaskRowComponent } from '../tasks/scenario-task-row.component';
import { ScenarioTemplateCustomComponent } from './scenario-template-custom.component';

/**
 * The values in `more` are spread last and win over the empty defaults, so the summary step, which
 * passes no processes, keeps an empty list of them.
 */
const createStep = (componentName: string, more: object) => ({
  ...{ componentName, label: '', description: '', taskCreationProcesses: [] },
  ...more,
});
const taskConfig = { days: [1], at: '06:30' };
const template = {
  id: 'EARLY',
  label: 'Früh',
  templateComponents: [
    createStep('ScenarioTemplateBaseTriggerComponent', {
      taskCreationType: 'SCENARIO_TRIGGER',
      taskCreationProcesses: [
        {
          entryPoint: 'TIME',
          allowedTaskTypes: ['TIME'],
          defaultValue: { taskConfig, getsCreated: true },
        },
      ],
    }),
    createStep('ScenarioTemplateSummaryComponent', { triggerSection: { label: 'Am Morgen' } }),
  ],
};

describe('the summary of a scenario', () => {
  // This is the imported array itself, not a copy, so a template pushed here stays until it is
  // popped.
  const known = scenarioTemplates as ScenarioTemplate[];
  const scenario: Scenario = {
    uid: 's1',
    label: 'Früh',
    scenarioTemplate: 'EARLY',
    status: ScenarioStatus.VALID,
    triggers: [createTaskRecord('TIME', taskConfig)],
    actions: [createTaskRecord('PUSH_MESSAGE', { message: 'Guten Morgen' })],
  };
  let stack: NavigationComponent;
  // Looks the page up on each call, because the top of the stack changes while a test runs.
  const top = (): HTMLElement => stack.peekViewStack()!.elementRef.nativeElement;
  const names = () =>
    [...top().querySelectorAll('button')].map(({ textContent }) => textContent.trim());
  // While no button has that name, the index is -1 and the click throws, so waitFor tries again
  // until the button is there.
  const press = (name: string) =>
    vi.waitFor(() => top().querySelectorAll('button')[names().indexOf(name)].click());

  beforeEach(async () => {
    // Has to be in the list before the scenario is opened, for a scenario without a known template
    // gets no page.
    known.push(template as unknown as ScenarioTemplate);
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    useGermanTexts();
    const registry = TestBed.inject(RegistryService);
    registry.registerComponent('ScenarioTemplateBaseTriggerComponent', TemplateTaskStepComponent);
    registry.registerComponent('ScenarioTemplateSummaryComponent', ScenarioTemplateCustomComponent);
    for (const row of ['Time', 'Message']) {
      registry.registerComponent(`ScenarioTask${row}ListItemComponent`, ScenarioTaskRowComponent);
    }
    TestBed.inject(StoreService).dispatch(addScenario(scenario));
    stack = TestBed.createComponent(NavigationComponent).componentInstance;
    await TestBed.inject(ScenarioNavigationService).openScenarioDetail(scenario, stack, false);
  });

  // Removes the last entry, which is the pushed template as long as nothing is added behind it.
  afterEach(() => void known.pop());

  it('shows its tasks, which neither come nor go', () => {
    expect(top().textContent).toContain('Am Morgen');
    expect(top().textContent).toContain('Was passiert?');
    // One row for the TIME trigger and one for the PUSH_MESSAGE action.
    expect(top().querySelectorAll('hb-scenario-task-row')).toHaveLength(2);
    expect(top().querySelector('hbc-list-view-swipe-item-button')).toBeNull();
    // A picture that is not found yet.
    expect(top().querySelector('img[src=""]')).toBeNull();
    expect(names().filter((name) => /Weiter|Noch etwas|Bedingung/.test(name))).toEqual([]);
  });

  it('leads through the steps again and takes over what was changed there', async () => {
    const summary = stack.peekViewStack();
    const open = TestBed.inject(OpenScenarioService).scenario;
    await press('Schritt für Schritt ändern');
    await vi.waitFor(() => expect(stack.animationInProgress()).toBe(false));
    // Compares by identity: merely walking into the steps must not replace the open scenario, even
    // by an equal copy.
    expect(open()).toBe(scenario);
    stack.peekViewStack()!.navigateBack();
    await vi.waitFor(() => expect(stack.animationInProgress()).toBe(false));
    expect(open()).toBe(scenario);

    await press('Schritt für Schritt ändern');
    const triggers = [createTaskRecord('TIME', { days: [1], at: '07:15' })];
    // Stands in for an edit in the first step: the trigger moves from 06:30 to 07:15.
    TestBed.inject(ScenarioActions).setCurrentScenario({ ...scenario, triggers });
    await press('Weiter');
    // Going on from the first step has to lead back to the same summary, not put a second one on
    // the stack.
    await vi.waitFor(() => expect(stack.viewStack()).toEqual([summary]));
    await vi.waitFor(() => expect(top().textContent).toContain('07:15'));
  });
});
