/*
 * Opens the editors of tasks on a fake home and checks what reaches the scenario in the store when
 * the user saves. Each test puts a scenario and the state of the wizard into the store, opens the
 * page with `open` and works its controls through the DOM. The broadest test sends every entry of
 * `stored` through the conversion from the gateway, an untouched save and the conversion back. The
 * others cover deletions by somebody else, drafts that outlive a page, the time after which a
 * device goes back, the layout and failed saves.
 */
import type { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { InputHarness } from '@hb/controls/testing';
import { StoreService } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import {
  addScenario,
  type GeofenceAssignment,
  GeofenceStateBehaviour,
  getTasksOfScenario,
  ScenarioActions,
  ScenarioTaskKind,
  selectScenarios,
  type TaskConfiguration,
} from '@hb/scenarios/data';
import { provideFakeHome, useGermanTexts } from '@hb/testing';
import { addThing, createFakeThing, ItemCategory } from '@hb/things/data';
import { transferToScenarioDTO } from '../data/scenario-sending';
import { transferToScenarioWebModel } from '../data/scenario-transfer';
import { ScenarioTriggerKeyControlComponent } from './key-editor.component';
import { ScenarioActionMessageComponent } from './message-editor.component';
import { TaskEditorComponent } from './task-editor.component';

const { SCENARIO_ACTION, SCENARIO_CONDITION, SCENARIO_TRIGGER } = ScenarioTaskKind;
const days = [5, 1];
const item = 'lamp:0';
/**
 * `scenarioComponentUID` is the uid that `createSentScenario` gives to the edited task, and
 * `deviceUUIDs` is what the test of untouched tasks chooses as phones. Both have to agree for the
 * assignment to come back unchanged.
 */
const assignment: GeofenceAssignment = {
  uid: 'geofence:assignment:0000000000000001',
  geofenceUID: 'garden',
  deviceUUIDs: ['phone'],
  geofenceStateBehaviour: GeofenceStateBehaviour.SOMEBODY_LEFT_FENCE,
  scenarioComponentUID: 'edited',
};
/**
 * Such a task only names its assignment. Place, behaviour and phones are in the assignment itself,
 * which the store gets in `beforeEach`.
 */
const presence = { geofenceAssignmentUID: assignment.uid };

/** What the gateway keeps, by kind and type. Much of it is nothing that the app puts into new tasks. */
const stored: Readonly<Record<string, Readonly<Record<string, TaskConfiguration>>>> = {
  SCENARIO_TRIGGER: {
    MANUAL: {},
    SWITCH: { item, value: false },
    MOTION: { item, value: false },
    WATER: { item, value: true },
    SMOKE: { item, value: true },
    MILDEW: { item, value: true },
    CONTACT: { item, value: false },
    TEMPERATURE: { item, operator: 'EQ', value: 31.3 },
    HUMIDITY: { item, operator: 'GT', value: 64.5 },
    ENERGY_CURRENT: { item, operator: 'GT', value: '300' },
    SHUTTER: { item, operator: 'GT', value: 33 },
    TIME: { days, at: '06:31' },
    INACTIVITY: { items: ['lamp:0', 'keys:0'], days, from: '22:00', to: '05:00' },
    ASTRO_TIME: { days, astroTime: 'SUNSET' },
    NOBODY_HOME: presence,
    GEOLOCATION: presence,
    KEY: { item: 'keys:0', pushed: true, pushType: 'LONG' },
  },
  SCENARIO_CONDITION: {
    SWITCH: { item, value: false },
    WATER: { item, value: true },
    SMOKE: { item, value: true },
    CONTACT: { item, value: false },
    TEMPERATURE: { item, operator: 'GT', value: 19.5 },
    HUMIDITY: { item, operator: 'GT', value: 70 },
    ENERGY_CURRENT: { item, operator: 'GT', value: '150' },
    SHUTTER: { item, operator: 'GT', value: 20 },
    TIME_SPAN: { days, from: '22:00', to: '05:00' },
    ASTRO_TIME_SPAN: { days: [1, 2, 3, 4, 5, 6, 7], astroTimeSpan: 'NIGHT' },
    NOBODY_HOME: presence,
    GEOLOCATION: presence,
  },
  SCENARIO_ACTION: {
    SWITCH: { item, value: false },
    TEMPERATURE_SETPOINT: { item, value: 30.2 },
    DIMMER: { item, value: 33 },
    SHUTTER: { item, value: 30 },
    SCENARIO_ACTIVATION: { value: false, scenario: 'other' },
    IMAGE: { item, imageCount: 10, interval: 60 },
    ALARM: { item, value: false },
    PUSH_MESSAGE: {
      recipients: ['phone'],
      subject: 'A',
      message: 'APP',
      template: 'notification',
      configuration: { sound: 'bell' },
    },
  },
};
/**
 * Goes into the properties of push messages only. No field of the configuration holds it, so it
 * shows whether saving keeps the properties too.
 */
const link = { tabPageName: 'Thing', subPage: 'lamp', specificTargetLabel: 'Gerät' };
/**
 * These types have no entry in `taskEditors` but a component of their own. For all others, `open`
 * takes `TaskEditorComponent`.
 */
const ownEditors: Readonly<Record<string, Type<unknown>>> = {
  KEY: ScenarioTriggerKeyControlComponent,
  PUSH_MESSAGE: ScenarioActionMessageComponent,
};
/**
 * Seconds are not a unit that `taskEditors` gives to new tasks, so both durations show that an
 * untouched save keeps stored units. They are added to edited actions only.
 */
const later = {
  delayedExecution: { value: 20, unit: 'SECONDS' },
  backToInitialState: { value: 90, unit: 'SECONDS' },
};
/**
 * Builds a task in the gateway's form. `more` is spread last and can add what lies beside the
 * configuration, such as conditions or durations.
 */
const task = (uid: string, category: string, configuration: object, more = {}) => ({
  uid,
  category,
  configuration,
  properties: {
    webUid: uid,
    ...(category === 'PUSH_MESSAGE' && link),
  },
  ...more,
});

/** Twelve keys. Their items are known by the ends of their uids, from "0" to "11". */
function createKeypad() {
  // The ids serve twice: joined as the layout pattern, and by their number as the count of items.
  // Twelve fill the 4 rows and 3 columns given below, so these numbers have to change together.
  const ids = Array.from({ length: 12 }, (_, index) => `${index}`);
  const properties = {
    KEY_LAYOUT_PATTERN: ids.join(', '),
    KEY_LAYOUT_NUMBER_ROWS: '4',
    KEY_LAYOUT_NUMBER_COLUMNS: '3',
  };
  // With "keys" as the uid of the thing, `stored` can name its first item as "keys:0".
  return createFakeThing(
    ids.map(() => [ItemCategory.KEY]),
    { uid: 'keys', properties },
  );
}

/** In the gateway's form, with a task of the kind and type. */
function createSentScenario(kind: string, type: string) {
  // The configuration comes from `stored`, and the uid is fixed, so that the test can find the
  // task again after the conversion.
  const edited = (more = {}) => task('edited', type, stored[kind][type], more);
  // The edited task takes one of three places: trigger, condition or action. Plain tasks fill the
  // other two, so the scenario is whole for each kind and also shows whether saving leaves the
  // neighbours alone.
  const condition = kind === SCENARIO_CONDITION ? edited() : task('c', 'SMOKE', { item });
  const conditions = [condition];
  return {
    uid: 's',
    label: 'A',
    properties: { scenarioTemplate: 'PANIC' },
    triggers: [
      kind === SCENARIO_TRIGGER
        ? edited({ conditions })
        : task('t', 'SMOKE', { item }, { conditions }),
    ],
    actions: [
      kind === SCENARIO_ACTION ? edited(later) : task('a', 'SWITCH', { item, value: true }),
    ],
  };
}

describe('TaskEditorComponent', () => {
  let scenarioActions: ScenarioActions;
  // One mock for all tests, which is why `beforeEach` clears it. Otherwise the last test, which
  // expects no call, would see those of earlier tests.
  const onNextStep = vi.fn();
  // Reads the store anew at each call, so it shows the state after the latest action and from the
  // store of the current test.
  const state = () => selectScenarios(TestBed.inject(StoreService).getState());

  // Fills the store with all that the tasks in `stored` refer to: the lamp, the keypad, the
  // scenario "other", the assignment and its place "garden". Without the last two or the other
  // scenario, tasks that name them could not be saved, as their choice would count as deleted.
  beforeEach(() => {
    onNextStep.mockClear();
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    useGermanTexts();
    scenarioActions = TestBed.inject(ScenarioActions);
    const places = [{ uid: 'garden', label: 'Garten', radius: 150 }];
    TestBed.inject(StoreService).dispatch(
      addThing(createFakeThing([[ItemCategory.SWITCH]], { uid: 'lamp' })),
      addThing(createKeypad()),
      addScenario({ uid: 'other', label: 'Panik' }),
      { type: 'GET_ASSIGNMENTS_FINISHED', payload: [assignment] } as never,
      ...places.map((place) => ({ type: 'UPDATE_GEOFENCE', payload: place }) as never),
    );
  });

  // Does what the earlier pages of the wizard do: it begins a task and sets its type. `more`
  // brings what only some tests need, such as `previousValue` for a task that is edited rather
  // than new.
  function startWizard(taskCategory: string, type: string, more: object = {}): void {
    const config = { taskCategory, entryPoint: type, allowedTaskTypes: [type], ...more };
    scenarioActions.initializeTaskCreation(config);
    scenarioActions.setTaskCreationTaskType(type);
  }

  // Opens the last page only, on the state that `startWizard` left in the store. It can be called
  // again without a new start, as when the user returns to the page. The inputs are set before the
  // first wait, since the editor is looked up by the category.
  async function open(taskCategory: string, type: string) {
    const fixture = TestBed.createComponent(ownEditors[type] ?? TaskEditorComponent);
    fixture.componentRef.setInput('taskCategory', taskCategory);
    fixture.componentRef.setInput('onNextStep', onNextStep);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const button = page.querySelector<HTMLButtonElement>('hb-step-button button')!;
    return { fixture, page, button };
  }

  // Makes one test for each entry of `stored`, so a type added there is tested without a further
  // row.
  it.each(
    Object.entries(stored).flatMap(([kind, types]) =>
      Object.keys(types).map((type) => [kind, type]),
    ),
  )('%s %s, saved untouched, leaves the gateway with what it had', async (kind, type) => {
    const scenario = transferToScenarioWebModel(createSentScenario(kind, type), '')!;
    const tasks = [
      ...scenario.triggers!,
      ...scenario.triggers![0].conditions!,
      ...scenario.actions!,
    ];
    // Looked up after the conversion, because the wizard gets the app's form of the task and not
    // the gateway's. Conditions are in the list as well, since they hang below their trigger.
    const previousValue = tasks.find(({ uid }) => uid === 'edited')!;
    scenarioActions.setCurrentScenario(scenario);
    startWizard(kind, type, { previousValue, parentTrigger: scenario.triggers![0] });
    // The page before offers whole devices.
    const items = type === 'KEY' ? createKeypad().items : previousValue.configuration!.items;
    const isPresence = 'geofenceAssignmentUID' in previousValue.configuration!;
    // Has to come before the page saves: `savePresence` takes the phones from here and not from
    // the old assignment. Without "phone", the assignment would be saved with an empty list.
    if (items || isPresence) scenarioActions.setTaskCreationItems((items ?? ['phone']) as string[]);

    const { button } = await open(kind, type);
    button.click();
    // Without arguments: the call must not pass on the click event or the task.
    expect(onNextStep).toHaveBeenCalledWith();
    const saved = state().currentScenario!;
    // Shows that saving did write something. If it did nothing, the comparison below would hold as
    // well.
    expect(saved).not.toEqual(scenario);
    // Blanks each `webUid` at any depth, because these may differ after a save. The way through
    // JSON also drops fields that are undefined, so only what would be sent is compared.
    const withoutWebUids = (sent: object) =>
      JSON.parse(JSON.stringify(sent, (key, value) => (key === 'webUid' ? '' : value)));
    expect(withoutWebUids(transferToScenarioDTO(saved))).toEqual(
      withoutWebUids(transferToScenarioDTO(scenario)),
    );
    // It is saved beside the scenario.
    const assignments = getTasksOfScenario(saved).flatMap(
      (task) => task.properties?.assignment ?? [],
    );
    // For presence tasks, exactly the known assignment has to come back, with its uid. All other
    // types must bring none.
    expect(assignments).toEqual(isPresence ? [assignment] : []);
  });

  // The first deletes the scenario that an action switches, the second the place that a trigger
  // watches. Both are rows of kind SCENARIO or PLACE, whose choice has to be among the current
  // options.
  it.each([
    ['SCENARIO_ACTION SCENARIO_ACTIVATION', { type: 'DELETE_SCENARIO', payload: 'other' }],
    ['SCENARIO_TRIGGER NOBODY_HOME', { type: 'REMOVE_GEOFENCE_FINISHED', payload: 'garden' }],
  ])('%s: takes nothing over that somebody else has just deleted', async (name, deletion) => {
    const [kind, type] = name.split(' ');
    const configuration = stored[kind][type];
    startWizard(kind, type, { previousValue: { category: type, configuration } });
    const { button, fixture } = await open(kind, type);
    // The button has to be enabled first. Otherwise the test would also pass if the task had been
    // incomplete from the start.
    expect(button.disabled).toBe(false);
    TestBed.inject(StoreService).dispatch(deletion);
    await fixture.whenStable();
    expect(button.disabled).toBe(true);
  });

  // The expected text is the unit alone, as "Minuten" or "Stunden". The number is not part of it.
  const readBackAfter = (page: HTMLElement) =>
    page.querySelector('hbc-input-number')!.textContent.trim();
  async function enterBackAfter(fixture: ComponentFixture<unknown>, text: string) {
    new InputHarness(fixture.nativeElement.querySelector('hbc-input-number')).enter(text);
    await fixture.whenStable();
  }

  it('keeps what was set while the user looks at an earlier page', async () => {
    scenarioActions.setCurrentScenario({ uid: 's', label: 'A', actions: [] });
    startWizard(SCENARIO_ACTION, 'SWITCH');
    const first = await open(SCENARIO_ACTION, 'SWITCH');
    first.page.querySelector<HTMLElement>('[role=switch]')!.click();
    // Turns going back on. The draft then holds 5 minutes, the usual time in the unit that
    // `taskEditors` names for a switch.
    first.page.querySelector<HTMLElement>('hb-back-after-field button')!.click();
    await first.fixture.whenStable();
    expect(readBackAfter(first.page)).toBe('Minuten');
    // An empty field and a zero both count as a missing time: saving is blocked, and an alert says
    // why.
    for (const text of ['', '0']) {
      await enterBackAfter(first.fixture, text);
      expect(first.button.disabled).toBe(true);
      expect(first.page.querySelector('[role=alert]')!.textContent).toContain('Zeit fehlt');
    }
    await enterBackAfter(first.fixture, '15');
    // Destroys the component with all its signals. What the second page shows can only come from
    // the drafts in the store, as `startWizard` is not called again.
    first.fixture.destroy();

    const { button } = await open(SCENARIO_ACTION, 'SWITCH');
    button.click();
    // The switch begins as on, so one click makes `value` false. `items` is empty because this
    // test chooses no devices, and the 15 is the last number entered.
    expect(state().currentScenario!.actions).toEqual([
      expect.objectContaining({
        configuration: { value: false, items: {} },
        backToInitialState: { value: 15, unit: 'MINUTES' },
      }),
    ]);
  });

  // The first row enters a new number and keeps the unit. In the second, null stands for pressing
  // the button that stops the device from going back, after which the field has to be gone from
  // the task.
  it.each([
    ['3', { value: 3, unit: 'HOURS' }],
    [null, undefined],
  ])('of a device that goes back after 2 hours, "%s" makes %o', async (entered, expected) => {
    const backToInitialState = { value: 2, unit: 'HOURS' };
    const previousValue = task('edited', 'SWITCH', { value: true }, { backToInitialState });
    scenarioActions.setCurrentScenario({ uid: 's', label: 'A', actions: [previousValue as never] });
    startWizard(SCENARIO_ACTION, 'SWITCH', { previousValue });
    const { button, fixture, page } = await open(SCENARIO_ACTION, 'SWITCH');
    // A new task of this type would begin with minutes. The stored unit wins.
    expect(readBackAfter(page)).toBe('Stunden');
    if (entered) {
      await enterBackAfter(fixture, entered);
      // The enter key.
      page.querySelector('form')!.requestSubmit();
    } else {
      page.querySelector<HTMLElement>('[aria-label="Nicht zurückstellen"]')!.click();
      await fixture.whenStable();
      button.click();
    }
    await fixture.whenStable();
    expect(onNextStep).toHaveBeenCalledWith();
    // The draft holds null in the second case, which `save` turns into undefined. If null were
    // taken for "not set", the 2 hours would return.
    expect(state().currentScenario!.actions![0].backToInitialState).toEqual(expected);
  });

  it('keeps the position of a shutter, also when another one is gone', async () => {
    // The items are taken out so that the shutter can get its maximum before the thing enters the
    // store.
    const { items, ...blind } = createFakeThing([[ItemCategory.SHUTTER]], { uid: 'blind' });
    const [item] = Object.values(items);
    const shutter = { ...item, properties: { VALUE_MAXIMUM: '255' } };
    TestBed.inject(StoreService).dispatch(addThing({ ...blind, items: { [item.uid]: shutter } }));
    // Nothing in the store has the uid "gone:0", so the level comes from the other shutter alone,
    // whose 255 leaves room for 200. Both uids still count as chosen.
    const chosen = { 'gone:0': 'a', [item.uid]: 'b' };
    const previousValue = task('edited', 'SHUTTER', { items: chosen, value: 200 });
    scenarioActions.setCurrentScenario({ uid: 's', label: 'A', actions: [previousValue as never] });
    startWizard(SCENARIO_ACTION, 'SHUTTER', { previousValue });
    scenarioActions.setTaskCreationItems(chosen);
    const { button } = await open(SCENARIO_ACTION, 'SHUTTER');
    button.click();
    expect(state().currentScenario!.actions![0].configuration!['value']).toBe(200);
  });

  it('shows an open wheel whole, also on a very small phone', async () => {
    startWizard(SCENARIO_TRIGGER, 'INACTIVITY');
    const { fixture, page } = await open(SCENARIO_TRIGGER, 'INACTIVITY');
    Object.assign(page.style, { width: '320px', height: '380px' });
    // Opens the last of the time controls. The page was made small before, so the wheel has to
    // find its place within 380 pixels.
    [...page.querySelectorAll<HTMLElement>('[role=combobox]')].at(-1)!.click();
    await fixture.whenStable();
    const wheel = page.querySelector('hbc-wheel')!.getBoundingClientRect();
    const room = page.querySelector('.hb-step-page__content')!.getBoundingClientRect();
    // Both edges count: a wheel that is moved up to show its lower end must not lose its upper
    // one.
    expect(wheel.top).toBeGreaterThanOrEqual(room.top);
    expect(wheel.bottom).toBeLessThanOrEqual(room.bottom);
  });

  // In the first row there is a scenario, but no trigger to put the condition under. In the
  // second, no scenario is set at all, and the state stays null.
  it.each([
    ['the trigger of a condition', { uid: 's', label: 'A', triggers: [] }, 'TRIGGER_GONE'],
    ['the scenario', null, 'SCENARIO_GONE'],
  ])('tells when %s is gone, and stays', async (_, scenario, text) => {
    if (scenario) scenarioActions.setCurrentScenario(scenario);
    startWizard(SCENARIO_CONDITION, 'SWITCH');
    // The spy has to be in place before the click, since the message is shown while saving.
    const showToast = vi.spyOn(TestBed.inject(ErrorToastService), 'show');
    const { button } = await open(SCENARIO_CONDITION, 'SWITCH');
    button.click();
    expect(showToast).toHaveBeenCalledWith(`SCENARIO_TASK.${text}`);
    expect(onNextStep).not.toHaveBeenCalled();
    // Compares by identity, so a failed save may not even replace the scenario with an equal copy.
    expect(state().currentScenario).toBe(scenario);
  });
});
