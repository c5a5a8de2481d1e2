/*
 * Tests the page for ticking devices against a fake home with three lamps, two of which the edited
 * task already switches. The setup fills the store in the order the wizard would, then pushes the
 * page into a navigation component with a mock as its callback. The tests click in the rendered
 * page or dispatch changed devices, and read the result from the store, the callback or the list
 * component.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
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
import { ScenarioTaskThingComponent } from './scenario-task-thing.component';
import { ThingsByRoomComponent } from './things-by-room.component';

/**
 * The label equals the uid, so that a row can be found by its name.
 */
const createLamp = (uid: string, isOn = false) =>
  createFakeThing([[ItemCategory.SWITCH, isOn]], { uid, label: uid });

describe('ScenarioTaskThingComponent', () => {
  const onNextStep = vi.fn();
  let store: StoreService;
  let page: HTMLElement;
  let list: ThingsByRoomComponent;
  const find = (name: string) =>
    [...page.querySelectorAll<HTMLElement>('hbc-list-view-content-item')].find(({ textContent }) =>
      textContent.includes(name),
    );

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    useGermanTexts();
    store = TestBed.inject(StoreService);
    store.dispatch(...['Flur', 'Bad', 'Küche'].map((uid) => addThing(createLamp(uid))));
    const scenarioActions = TestBed.inject(ScenarioActions);
    // Through this task Flur and Bad are ticked at first. The values a1 and a2 do not carry over:
    // the page writes null for each item.
    scenarioActions.initializeTaskCreation({
      taskCategory: ScenarioTaskKind.SCENARIO_ACTION,
      entryPoint: 'SWITCH',
      allowedTaskTypes: ['SWITCH'],
      previousValue: createTaskRecord('SWITCH', { items: { 'Flur:0': 'a1', 'Bad:0': 'a2' } }),
    });
    scenarioActions.setTaskCreationTaskType('SWITCH');
    const fixture = TestBed.createComponent(NavigationComponent);
    const given = { taskCategory: ScenarioTaskKind.SCENARIO_ACTION, onNextStep };
    const view = await fixture.componentInstance.pushComponent(ScenarioTaskThingComponent, given);
    page = view.elementRef.nativeElement;
    list = fixture.debugElement.query(By.directive(ThingsByRoomComponent)).componentInstance;
    await vi.waitFor(() => expect(find('Küche')).toBeDefined());
  });

  it('leads on with the devices that are ticked and still suit the task', async () => {
    find('Küche')!.querySelector<HTMLElement>('[aria-pressed]')!.click();
    // A Bad without items no longer suits a switch task, so it leaves the offer although it was
    // ticked: Flur, Bad, Küche become Flur and Küche, hence the 2.
    store.dispatch(addThing(createFakeThing([], { uid: 'Bad' })));
    await vi.waitFor(() => expect(page.querySelector('[role=status]')!.textContent).toContain('2'));
    page.querySelector<HTMLElement>('hb-step-button button')!.click();
    const { items } = selectScenarios(store.getState()).taskCreationState;
    expect(items).toEqual({ 'Flur:0': null, 'Küche:0': null });
    expect(onNextStep).toHaveBeenCalledWith('SWITCH');
  });

  it('draws no row anew when a device reports', () => {
    const read = () => [list.thingUIDs(), list.selectedUIDs()];
    const before = read();
    store.dispatch(addThing(createLamp('Flur', true)));
    // `toBe` asks for the same array, not an equal one. The page's offeredUIDs keeps its old array
    // when the new one is equal, and the selection computed from it then stays as well.
    read().forEach((value, index) => expect(value).toBe(before[index]));
  });
});
