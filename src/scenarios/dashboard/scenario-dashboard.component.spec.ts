/*
 * Tests the scenario dashboard with room for a page beside the list, mainly for what happens to
 * unsaved changes. The setup fills the store with four scenarios, pushes the dashboard on a real
 * navigation stack and waits until one of them is open. The tests then change the open scenario
 * through the store, as an editor would, and answer the question about dropping changes through
 * one mocked function.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { OrientationService } from '@hb/base-ui/components';
import { NavigationComponent, NavigationService } from '@hb/base-ui/navigation';
import { ModalService } from '@hb/base-ui/overlays';
import { AlertService } from '@hb/controls';
import { DashboardFrameComponent } from '@hb/core/navigation';
import { RegistryService } from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
import { addScenario, OpenScenarioService, ScenarioActions } from '@hb/scenarios/data';
import { provideFakeHome } from '@hb/testing';
import { provideScenarios } from '../provide-scenarios';
import { ScenarioDashboardComponent } from './scenario-dashboard.component';

const task = (webUid: string) => ({ category: 'TIME', properties: { webUid } });
/**
 * The uid doubles as the label, so a changed label is easy to tell from the stored one. Calling
 * this again with the same uid gives an equal object to compare with.
 */
const createScenario = (uid: string, status = 'VALID') => ({
  uid,
  label: uid,
  status,
  scenarioTemplate: 'CUSTOM',
  active: true,
  triggers: [task('t')],
  actions: [task('a')],
});

describe('ScenarioDashboardComponent', () => {
  let fixture: ComponentFixture<NavigationComponent>;
  let dashboard: ScenarioDashboardComponent;
  const ask = vi.fn<AlertService['ask']>();
  const open = () => TestBed.inject(OpenScenarioService).scenario();
  const rename = (label: string) =>
    TestBed.inject(ScenarioActions).setCurrentScenario({ ...open()!, label });

  beforeEach(async () => {
    // The mock is shared by the tests. The reset clears its calls, which are counted below, and
    // any answers left in its queue.
    ask.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideFakeHome(),
        provideScenarios(),
        { provide: AlertService, useValue: { ask } },
      ],
    });
    vi.spyOn(TestBed.inject(OrientationService), 'isTabletMode').mockReturnValue(true);
    const scenarios = [
      createScenario('0', 'INVALID'),
      createScenario('a'),
      createScenario('b'),
      createScenario('c', 'INITIALIZING'),
    ];
    TestBed.inject(StoreService).dispatch(...scenarios.map((scenario) => addScenario(scenario)));
    // Loaded first, so that the test need not wait for the code of the pages.
    await TestBed.inject(RegistryService).loadComponent('ScenarioTemplateCustomComponent');
    fixture = TestBed.createComponent(NavigationComponent);
    dashboard = await fixture.componentInstance.pushComponent(ScenarioDashboardComponent);
    // The first scenario is INVALID and is passed over: the one that opens by itself is the first
    // valid one.
    await vi.waitFor(() => expect(open()?.uid).toBe('a'));
  });

  it('keeps what was changed beside the list until users drop it', async () => {
    const stepsBack = TestBed.inject(NavigationService).stepsBack;
    expect(stepsBack()).toBe(0);
    rename('new');
    // The changed scenario counts as one step back, although no further page lies on the stack.
    // Going back then takes back the change instead of leaving the dashboard.
    expect(stepsBack()).toBe(1);
    ask.mockResolvedValueOnce(false);
    dashboard.navigateBack();
    await fixture.whenStable();
    expect(open()?.label).toBe('new');
    ask.mockResolvedValueOnce(true);
    dashboard.navigateBack();
    // After a yes, the stored version replaces the changed one, and the same scenario stays open.
    await vi.waitFor(() => expect(open()).toEqual(createScenario('a')));

    rename('new');
    ask.mockResolvedValueOnce(false);
    await dashboard.openScenario('b');
    expect(open()?.label).toBe('new');
    ask.mockResolvedValueOnce(true);
    await dashboard.openScenario('b');
    await vi.waitFor(() => expect(open()?.uid).toBe('b'));
    // Two questions for going back and two for opening another scenario, with a no and a yes each
    // time.
    expect(ask).toHaveBeenCalledTimes(4);
  });

  it('still shows what was changed beside the list when a phone is turned upright', async () => {
    // Leaves out the dashboard itself, the first page on the stack of the tab.
    const pages = () => fixture.componentInstance.viewStack().slice(1);
    const turn = async (hasRoom: boolean, innerWidth: number) => {
      vi.spyOn(TestBed.inject(OrientationService), 'isTabletMode').mockReturnValue(hasRoom);
      vi.spyOn(window, 'innerWidth', 'get').mockReturnValue(innerWidth);
      // The mocked values notify nobody by themselves, so the event has to announce the turn.
      window.dispatchEvent(new Event('resize'));
      await fixture.whenStable();
    };
    // Also runs when the test fails, so the mocked window width cannot reach the tests that
    // follow.
    onTestFinished(() => void vi.restoreAllMocks());
    await turn(false, 390);
    // Nothing was changed yet, so turning the phone leaves just the list.
    expect(pages()).toEqual([]);
    await turn(true, 844);
    rename('new');
    await turn(false, 390);
    await vi.waitFor(() => expect(pages()).toHaveLength(1));
    // The page that now covers the list must show the open scenario with its change, not the
    // stored version.
    expect(pages()[0].elementRef.nativeElement.querySelector('input')!.value).toBe('new');
  });

  it('begins one new scenario for two taps that had to wait', async () => {
    // Opens no dialog and never calls the closing callback, so the dashboard goes on regarding a
    // scenario as being created.
    const create = vi
      .spyOn(TestBed.inject(ModalService), 'create')
      .mockReturnValue({ destroy: vi.fn(), update: vi.fn() });
    const frame = fixture.debugElement.query(By.directive(DashboardFrameComponent));
    const { onAdd } = frame.componentInstance as DashboardFrameComponent;
    rename('new');
    ask.mockResolvedValue(true);
    onAdd.emit();
    // Comes before the first question is answered, so both calls are waiting at the same time. The
    // first to go on marks the creation as begun, and the second then finds that mark and stops.
    onAdd.emit();
    await fixture.whenStable();
    expect(ask).toHaveBeenCalledTimes(1);
    expect(create).toHaveBeenCalledTimes(1);
  });

  it('stays with its scenario when another one cannot be opened yet', async () => {
    // This one is still INITIALIZING. openScenario has to turn back before it closes anything, or
    // no scenario would be left open.
    await dashboard.openScenario('c');
    await fixture.whenStable();
    expect(open()?.uid).toBe('a');
  });
});
