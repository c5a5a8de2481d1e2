/*
 * Renders one task row at a time against a small fake home and checks what a user would read
 * there: title, details and coin number, joined by bars into one string. Each test sets up a task
 * through `showTask()`, waits for `whenStable()` so that the row has rendered, and then reads the
 * DOM. The store set up in `beforeEach` is shared by the row and the test, so a later dispatch has
 * to show in a row that already stands. The last test goes the other way: it acts on the row and
 * looks at the store.
 */
import { TestBed } from '@angular/core/testing';
import { PointerHarness } from '@hb/base-ui/testing';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { addPlace } from '@hb/places/data';
import {
  addScenario,
  GeofenceStateBehaviour,
  ScenarioActions,
  ScenarioDurationUnit,
  ScenarioTaskKind,
  selectScenarios,
  type TaskConfiguration,
} from '@hb/scenarios/data';
import { provideFakeHome, useGermanTexts } from '@hb/testing';
import { addThing, createFakeThing, ItemCategory, ThingCategory } from '@hb/things/data';
import { ScenarioTaskRowComponent } from './scenario-task-row.component';

const { SCENARIO_ACTION, SCENARIO_CONDITION, SCENARIO_TRIGGER } = ScenarioTaskKind;
/**
 * Goes beside the configuration of a task, not into it, and adds "(für 5 Minuten)" to the details.
 */
const back = { value: 5, unit: ScenarioDurationUnit.MINUTES };
/**
 * The keys are item UIDs. The part before the colon leads to the device, so 'lamp:0' belongs to
 * the thing 'lamp'. The coin counts keys, which is why an item with the value null still gives 1.
 */
const lamp = { 'lamp:0': 'a1' };
const lamps = { 'lamp:0': 'a1', 'light:0': 'a2' };

/**
 * Both required inputs are set before the first rendering, as reading a required input without a
 * value throws. `more` is spread last and adds fields next to `configuration`. `read` looks at the
 * DOM anew on each call, so the same function serves before and after a change.
 */
function showTask(
  kind: ScenarioTaskKind,
  category: string,
  configuration: TaskConfiguration,
  more: object = {},
) {
  const fixture = TestBed.createComponent(ScenarioTaskRowComponent);
  fixture.componentRef.setInput('taskType', kind);
  const task = { category, configuration, properties: { webUid: 'w' }, ...more };
  fixture.componentRef.setInput('task', task);
  return { fixture, read: () => readRow(fixture.nativeElement) };
}

/** Its lines, and the number in the coin. */
function readRow(row: HTMLElement): string {
  // An element that is absent reads as an empty string. The bars therefore stay in place: 'Rauch |
  // | 1' is a row without details, 'Taste |  | ' one that has no number either.
  const read = (selector: string) => row.querySelector(selector)?.textContent.trim() ?? '';
  return [
    read('.hbc-list-view-swipe-item__text'),
    read('.hbc-list-view-swipe-item__additional-text'),
    read('hb-coin-text'),
  ]
    .join(' | ')
    .replaceAll('\u00a0', ' ');
}

describe('ScenarioTaskRowComponent', () => {
  let store: StoreService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    useGermanTexts();
    store = TestBed.inject(StoreService);
    // 'keys' is one device with two items, which lets the tests tell a count of devices from a
    // count of items.
    const things = [
      createFakeThing([[ItemCategory.SWITCH]], { uid: 'lamp', label: 'Stehlampe' }),
      createFakeThing([[ItemCategory.SWITCH]], { uid: 'light', label: 'Spiegel' }),
      createFakeThing([[ItemCategory.KEY], [ItemCategory.KEY]], {
        uid: 'keys',
        label: 'Am Bett',
        category: ThingCategory.REMOTE_SWITCH,
      }),
    ];
    for (const thing of things) store.dispatch(addThing(thing));
    // The lamp and the light stand in different rooms, so a task with both has to read "Mehrere
    // Räume". The geofence supplies the name and radius that the presence test expects.
    store.dispatch(
      addPlace({ uid: 'p1', label: 'Flur', things: ['lamp'] }),
      addPlace({ uid: 'p2', label: 'Bad', things: ['light'] }),
      addScenario({ uid: 's1', label: '', scenarioTemplate: 'PANIC' }),
      {
        type: 'UPDATE_GEOFENCE',
        payload: { uid: 'g1', label: 'Garten', radius: 150 },
      } as never,
    );
  });

  // Each entry holds kind, category, configuration, expected text and, where needed, further task
  // fields. Many sit on an edge: the values 0 and '0' must show as amounts and not count as
  // absent, and two keys of one device give 1 in the coin while two switches give 2. UIDs with
  // 'gone' fall back to the text of the type without an error message, because the lists have not
  // been reported as loaded here.
  it.each<[ScenarioTaskKind, string, TaskConfiguration, string, object?]>([
    [SCENARIO_ACTION, 'SWITCH', { items: lamp, value: false }, 'Stehlampe | aus | 1'],
    [
      SCENARIO_ACTION,
      'SWITCH',
      { items: lamps, value: true },
      'Schalter | an (für 5 Minuten) | 2',
      { backToInitialState: back },
    ],
    // Not saved yet.
    [SCENARIO_ACTION, 'SWITCH', { items: { 'lamp:0': null }, value: true }, 'Stehlampe | an | 1'],
    [SCENARIO_TRIGGER, 'SMOKE', { items: lamp, value: true }, 'Stehlampe | Flur | 1'],
    [SCENARIO_TRIGGER, 'SMOKE', { items: lamps, value: true }, 'Rauch | Mehrere Räume | 2'],
    [SCENARIO_TRIGGER, 'SMOKE', { items: { 'gone:0': 'a1' } }, 'Rauch |  | 1'],
    [
      SCENARIO_ACTION,
      'ALARM',
      { items: lamp, value: true, tone: 1 },
      'Stehlampe | an (für 5 Minuten) | 1',
      { backToInitialState: back },
    ],
    [
      SCENARIO_TRIGGER,
      'TEMPERATURE',
      { items: lamp, operator: 'LT', value: -3 },
      'Stehlampe | unter -3 °C | 1',
    ],
    [
      SCENARIO_CONDITION,
      'ENERGY_CURRENT',
      { items: lamp, operator: 'GT', value: '0' },
      'Stehlampe | über 0 W | 1',
    ],
    [
      SCENARIO_TRIGGER,
      'ENERGY_TOTAL',
      { items: lamps, operator: 'GT', value: 250 },
      'Stromverbrauch | über 250 kWh | 2',
    ],
    [SCENARIO_ACTION, 'SHUTTER', { items: lamp, value: 0 }, 'Stehlampe | 0 % | 1'],
    [
      SCENARIO_ACTION,
      'IMAGE',
      { items: lamp, imageCount: 1, interval: 5 },
      'Stehlampe | 1 Bild, alle 5 Sekunden | 1',
    ],
    [SCENARIO_TRIGGER, 'KEY', { items: { 'keys:0': 'a', 'keys:1': 'b' } }, 'Am Bett |  | 1'],
    [SCENARIO_TRIGGER, 'KEY', { items: { 'gone:0': 'a' } }, 'Taste |  | '],
    [
      SCENARIO_TRIGGER,
      'INACTIVITY',
      { items: { 'keys:0': 'a', 'keys:1': 'a' }, days: [1, 2], from: '08:00', to: '09:00' },
      'Nichts bewegt sich | Mo, Di; 08:00 bis 09:00 Uhr | 1',
    ],
    [SCENARIO_TRIGGER, 'ASTRO_TIME', { astroTime: 'SUNSET' }, 'Sonne | Sie geht unter | '],
    [
      SCENARIO_ACTION,
      'PUSH_MESSAGE',
      { message: 'APP', recipients: ['a', 'b'] },
      'Nachricht | APP | 2',
    ],
    [
      SCENARIO_ACTION,
      'SCENARIO_ACTIVATION',
      { value: false, scenario: 's1' },
      'Panik | Szenario ausschalten | ',
    ],
    [
      SCENARIO_ACTION,
      'SCENARIO_ACTIVATION',
      { value: true, scenario: 'gone' },
      'Szenario an oder aus | Szenario einschalten | ',
    ],
  ])('%s %s %j says "%s"', async (kind, category, configuration, expected, more) => {
    const { fixture, read } = showTask(kind, category, configuration, more);
    await fixture.whenStable();
    expect(read()).toBe(expected);
  });

  // The same kind of dangling reference as above, but now the lists do arrive. An assignment can
  // fail in two ways: 'gone' does not exist itself, while 'placeless' exists and points to a
  // geofence that does not.
  it.each<[ScenarioTaskKind, string, TaskConfiguration, string]>([
    [SCENARIO_TRIGGER, 'SMOKE', { items: { 'gone:0': 'a' } }, 'Ein Gerät gibt es nicht mehr'],
    [SCENARIO_TRIGGER, 'NOBODY_HOME', { geofenceAssignmentUID: 'gone' }, 'Der Ort fehlt'],
    [SCENARIO_TRIGGER, 'NOBODY_HOME', { geofenceAssignmentUID: 'placeless' }, 'Der Ort fehlt'],
    [
      SCENARIO_ACTION,
      'SCENARIO_ACTIVATION',
      { value: true, scenario: 'gone' },
      'Das Szenario gibt es nicht mehr',
    ],
  ])('%s %s %j says "%s" once that is certain', async (kind, category, configuration, expected) => {
    const connect = (status: WebsocketStatus) =>
      store.dispatch({ type: 'SET_SOCKET_CONNECTION_STATUS', payload: status });
    connect(WebsocketStatus.CONNECTED);
    // The open scenario carries the category and configuration under `triggers` in all four cases,
    // even where the row is shown as an action.
    const scenario = { uid: 's2', label: 'A', triggers: [{ category, configuration }] };
    store.dispatch(addScenario(scenario));
    TestBed.inject(ScenarioActions).setCurrentScenario(scenario);
    const { fixture, read } = showTask(kind, category, configuration);
    await fixture.whenStable();
    // Until the lists are in, an unknown UID may just not have arrived, so the row must not report
    // it as gone.
    expect(read()).not.toContain(expected);
    const assignments = [{ uid: 'placeless', geofenceUID: 'gone', deviceUUIDs: ['a'] }];
    // The row is read again only after all four lists are in, so the cases need not know which
    // list their message waits for.
    for (const [list, payload] of Object.entries({
      GET_THINGS_AFTER: {},
      GET_SCENARIOS_AFTER: {},
      GET_GEOFENCES_FINISHED: {},
      GET_ASSIGNMENTS_FINISHED: assignments,
    })) {
      store.dispatch({ type: list, payload } as never);
    }
    // A lost connection takes back nothing.
    for (const status of [WebsocketStatus.DISCONNECTED, WebsocketStatus.CONNECTED]) {
      // The check comes before the change of status. The first pass therefore reads while still
      // connected, the second while disconnected, and the read after the loop covers the time
      // after the reconnect.
      await fixture.whenStable();
      // The bars tie the message to the details, between title and coin.
      expect(read()).toContain(`| ${expected} |`);
      connect(status);
    }
    await fixture.whenStable();
    expect(read()).toContain(`| ${expected} |`);
  });

  // WATER has no text for a value, so the details name the room. The row is rendered once with the
  // lamp in its room, which makes the second reading prove an update and not just a first
  // rendering.
  it('names the room that a device is in now', async () => {
    const { fixture, read } = showTask(SCENARIO_TRIGGER, 'WATER', { items: lamp });
    await fixture.whenStable();
    // Dispatching the place again without things takes the lamp out of it. With no room left and
    // no additional text, the details are empty.
    store.dispatch(addPlace({ uid: 'p1', label: 'Flur', things: [] }));
    await fixture.whenStable();
    expect(read()).toBe('Stehlampe |  | 1');
  });

  it('tells of presence as soon as it is known', async () => {
    const uid = 'geofence:assignment:0000000000000001';
    // The task knows just the UID of the assignment. While that cannot be resolved, details and
    // coin stay empty.
    const { fixture, read } = showTask(SCENARIO_TRIGGER, 'NOBODY_HOME', {
      geofenceAssignmentUID: uid,
    });
    await fixture.whenStable();
    expect(read()).toBe('Alle sind gegangen |  | ');
    const assignment = {
      uid,
      geofenceUID: 'g1',
      deviceUUIDs: ['a', 'b'],
      geofenceStateBehaviour: GeofenceStateBehaviour.NOBODY_IN_FENCE,
    };
    store.dispatch({ type: 'GET_ASSIGNMENTS_FINISHED', payload: [assignment] } as never);
    await fixture.whenStable();
    // "Garten" and 150 come from geofence g1, "verlassen" from the behaviour, and 2 from the two
    // entries in `deviceUUIDs`.
    expect(read()).toBe('Alle sind gegangen | Garten (150 m) verlassen | 2');
  });

  it('is taken out of the scenario, and leaves all others', async () => {
    // All tasks share one category, so `webUid` is what tells them apart. The row's own task has
    // 'w', set in `showTask()`.
    const task = (webUid: string) => ({ category: 'SMOKE', properties: { webUid } });
    const trigger = { ...task('t'), conditions: [task('w'), task('c')] };
    const scenario = { uid: 's2', label: 'A', triggers: [trigger], actions: [task('a')] };
    // Deleting reads the open scenario from the store and does nothing if there is none, so it has
    // to be set first.
    TestBed.inject(ScenarioActions).setCurrentScenario(scenario);
    const { fixture } = showTask(SCENARIO_CONDITION, 'SMOKE', {});
    await fixture.whenStable();
    const layer = fixture.nativeElement.querySelector('.hbc-list-view-swipe-item--positioning');
    new PointerHarness(layer, 'touch').drag(-60);
    // Until then, a click counts as the end of the drag.
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
    // The layer stays open after the drag, which gives access to the button beneath.
    expect(layer.style.transform).toContain('-60px');
    fixture.nativeElement.querySelector('hbc-list-view-swipe-item-button button').click();
    await fixture.whenStable();
    // The next task may stand here now.
    expect(layer.style.transform).toContain('(0px');
    // The whole scenario is compared, so the test also fails if the trigger around the condition,
    // its neighbour 'c' or the action 'a' gets lost.
    expect(selectScenarios(store.getState()).currentScenario).toEqual({
      ...scenario,
      triggers: [{ ...trigger, conditions: [task('c')] }],
    });
  });
});
