/*
 * Tests how saving and deleting scenarios copes with a gateway that refuses, stays silent or
 * answers late, and with changes made by another phone. A fake gateway takes over the backend's
 * requests: it keeps scenarios and assignments in maps, sends events back, and checks on the way
 * that the assignments a scenario names exist. Before a test, one scenario is saved through the
 * service itself, so that the test starts from a stored scenario that is open for editing. Time is
 * faked, so a save that meets silence ends only when the test moves the clock on.
 */
import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';
import { Logger } from '@hb/base-ui/util';
import {
  ConnectionEvent,
  createMessage,
  FakeCommunicationService,
  type Message,
  type Reply,
} from '@hb/core/backend';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing } from '@hb/things/data';
import type { GeofenceAssignment } from './geofence-assignment';
import { OpenScenarioService } from './open-scenario.service';
import type { Scenario, ScenarioTask } from './scenario';
import { addScenario, deleteScenario, getScenariosInterrupted } from './scenario-action-creators';
import { type Outcome, ScenarioSavingService } from './scenario-saving.service';
import {
  transferToScenarioDTO,
  type TransferScenario,
  type TransferTask,
} from './scenario-sending';
import { transferToScenarioWebModel } from './scenario-transfer';
import { ScenarioActions } from './scenario.actions';
import {
  assign,
  createCondition,
  createTask,
  createTaskRecord,
  deleteTaskInScenario,
} from './task-operations';

/** A request is refused, never gets there, nobody hears what has come of it, or it takes too long. */
type Mishap = 'refused' | 'lost' | 'unheard' | 'late';

/**
 * The phones that the gateway knows as recipients. It refuses an assignment that names any other.
 */
const phones = ['Mia', 'Ben'];

/** Keeps scenarios and assignments, and reports what has become of a scenario. */
class Gateway {
  /**
   * store() and the single changes put a new object here for each write, so a test can tell by
   * identity whether a scenario was touched.
   */
  readonly scenarios = new Map<string, TransferScenario>();
  readonly assignments = new Map<string, GeofenceAssignment>();
  /** By a part of the media type or the topic, each for one request. */
  readonly mishaps = new Map<string, Mishap>();
  /** What it was last asked to do with a scenario. */
  latest!: Message;
  /**
   * Scenarios and tasks share this counter: the first scenario becomes s1, its two triggers t2 and
   * t3, and its action t4.
   */
  private counter = 0;
  /** Whether events arrive. */
  isHeard = true;

  constructor(private readonly backend: FakeCommunicationService) {
    const content = phones.map((uuid) => ({ uuid }));
    backend.answers['GET /notification-service/api/v1/recipients/'] = { content };
    // From here on requests end in receive(). That is an arrow function in a field, so it exists
    // before this body runs and keeps its `this`.
    vi.spyOn(backend, 'requestContent').mockImplementation(this.receive as never);
  }

  private readonly receive = (message: Message): Observable<Reply> => {
    const { contentType } = message.header;
    if (contentType.includes('.scenario-')) this.latest = message;
    const name = contentType + (message.body as { topic?: string }).topic;
    // The topic is part of the name, so a mishap can also hit the request for one list. Without a
    // match the key is empty, which finds no mishap and deletes nothing.
    const part = [...this.mishaps.keys()].find((one) => name.includes(one)) ?? '';
    const mishap = this.mishaps.get(part);
    this.mishaps.delete(part);
    const reply = { ...message, status: 500, body: { status: 500 } };
    // Bodies without phones, such as the bare uid of a removal, give an empty list, and that
    // passes the check below.
    const { deviceUUIDs = [] } = message.body as Partial<GeofenceAssignment>;
    const arePhonesThere = deviceUUIDs.every((uuid) => phones.includes(uuid));
    if (mishap === 'refused' || !arePhonesThere) return throwError(() => reply);
    if (mishap === 'lost') return this.backend.silence$;
    if (mishap === 'late') {
      // The 15 s lie within the 25 s for which save() moves the clock, so the change and its event
      // still come before the test looks at the result.
      setTimeout(() => this.carryOut(contentType, message.body), 15_000);
      return this.backend.silence$;
    }
    const { isHeard } = this;
    // Only "unheard" gets here as a mishap. The change is then made without an event, and
    // afterwards the test's own setting is put back.
    this.isHeard &&= !mishap;
    const result = this.carryOut(contentType, message.body);
    this.isHeard = isHeard;
    return mishap
      ? this.backend.silence$
      : of({ ...reply, status: 200, body: { status: 200, result } });
  };

  carryOut(contentType: string, body: unknown): unknown {
    // Takes the last part of the media type without "-request" and the version:
    // ".scenario-add-request-v1+json" gives "scenario-add". The names that the other phone uses
    // have no "-request", and match too.
    const name = /\.([\w-]+?)(?:-request)?-v\d\+json$/.exec(contentType)![1];
    const { topic } = body as { topic?: string };
    if (topic) return this.list(topic);
    // What is sent loses all that is undefined.
    const scenario = JSON.parse(JSON.stringify(body)) as TransferScenario;
    const assignment = body as GeofenceAssignment;
    switch (name) {
      case 'geofence-assignment-add':
        // An assignment is not overwritten: a changed one has to come under a new uid, so that the
        // stored scenario keeps its old one until it is replaced.
        expect(this.assignments.has(assignment.uid)).toBe(false);
        return this.assignments.set(assignment.uid, assignment);
      case 'geofence-assignment-remove':
        // The order matters: an assignment may go once no stored scenario names it, so the
        // scenario has to be updated or removed first.
        expect(this.findNamed()).not.toContain(body);
        return this.assignments.delete(body as string);
      case 'scenario-add':
        return this.store({ ...scenario, uid: `s${++this.counter}` }, 'added');
      case 'scenario-update':
        return this.store(scenario, 'updated');
      case 'scenario-label-change':
      case 'scenario-active-change':
        // Such a request carries just the uid and one field, so the rest is taken from the stored
        // scenario.
        this.scenarios.set(scenario.uid!, { ...this.scenarios.get(scenario.uid!)!, ...scenario });
        // Makes the event's name from the request's: "scenario-label-change" becomes
        // "label-changed".
        return this.report(name.slice('scenario-'.length).concat('d'), scenario);
      case 'scenario-remove':
        this.scenarios.delete(scenario.uid!);
        return this.report('removed', scenario.uid);
      default:
        throw new Error(`Unknown request ${name}`);
    }
  }

  private store(scenario: TransferScenario, event: string): void {
    // New tasks get a uid, known ones keep theirs. Conditions are tasks too and go through the
    // same function.
    const keep = (task: TransferTask): TransferTask => ({
      ...task,
      uid: task.uid ?? `t${++this.counter}`,
      ...(task.conditions && { conditions: task.conditions.map(keep) }),
    });
    const { actions, triggers } = scenario;
    const stored = { ...scenario, triggers: triggers.map(keep), actions: actions.map(keep) };
    this.scenarios.set(scenario.uid!, stored);
    // Fails the test when a scenario arrives before the assignments that its triggers and their
    // conditions name.
    for (const uid of this.findNamed()) expect(this.assignments.has(uid)).toBe(true);
    this.report(event, stored);
  }

  /** The uids of all assignments that scenarios name. */
  findNamed(): string[] {
    // Looks at triggers and the conditions directly below them. Tasks without an assignment add
    // nothing, and the order is that of the scenarios and their triggers, on which the expected
    // lists of places rely.
    const triggers = [...this.scenarios.values()].flatMap((scenario) => scenario.triggers);
    return triggers
      .flatMap((trigger) => [trigger, ...(trigger.conditions ?? [])])
      .flatMap(({ configuration }) => (configuration['geofenceAssignmentUID'] ?? []) as string[]);
  }

  private report(event: string, scenario: unknown): void {
    if (!this.isHeard) return;
    const contentType = `application/vnd.hearthbloom.scenario.scenario-${event}-event-v1+json`;
    this.backend.event$.next({ header: { contentType }, body: { scenario } });
  }

  private list(topic: string): object {
    // Any topic but that of the scenarios is answered with the assignments.
    const [name, content] =
      topic === 'scenarios-v1'
        ? ['scenario.scenarios', [...this.scenarios.values()]]
        : ['', [...this.assignments.values()]];
    const contentType = `application/vnd.hearthbloom.${name}-complete-v1+json`;
    return { contentType, modelDate: 'today', content };
  }
}

const connect = (payload: WebsocketStatus) => ({ type: 'SET_SOCKET_CONNECTION_STATUS', payload });
const at = (time: string) => createTaskRecord('TIME', { at: time });
/**
 * The uid is the same for all, yet the gateway takes each uid once. Saving must therefore hand out
 * its own, or two of these triggers would share one assignment. Without phones the list is empty,
 * which the gateway accepts.
 */
const watch = (geofenceUID: string, ...deviceUUIDs: string[]): ScenarioTask =>
  assign(createTaskRecord('NOBODY_HOME', {}), { uid: 'a', geofenceUID, deviceUUIDs });
/**
 * There is no uid, so the first save adds the scenario. The null marks a task that is new to the
 * gateway, which matters for the check for things that are gone.
 */
const create = (label: string, ...triggers: ScenarioTask[]): Scenario => ({
  label,
  active: true,
  triggers,
  actions: [createTaskRecord('SWITCH', { value: true, items: { lamp: null } })],
});

describe('ScenarioSavingService', () => {
  const toast = { show: vi.fn(), showTexts: vi.fn(), withdraw: vi.fn() };
  let gateway: Gateway;
  let openScenario: OpenScenarioService;
  let saving: ScenarioSavingService;
  let scenarioActions: ScenarioActions;

  beforeEach(async () => {
    // The clock is faked before any service exists, so that their timers run on it as well.
    vi.useFakeTimers();
    vi.spyOn(Logger, 'log').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [provideFakeHome(), { provide: ErrorToastService, useValue: toast }],
    });
    TestBed.inject(StoreService).dispatch(connect(WebsocketStatus.CONNECTED));
    // The gateway has to be in place before the services are created, as those may send requests
    // from the start.
    gateway = new Gateway(TestBed.inject(FakeCommunicationService));
    openScenario = TestBed.inject(OpenScenarioService);
    saving = TestBed.inject(ScenarioSavingService);
    scenarioActions = TestBed.inject(ScenarioActions);
    scenarioActions.reloadScenarios();
    // This scenario becomes s1, with a trigger for a time at index 0 and one for presence at index
    // 1. The tests below pick them by these positions.
    scenarioActions.setCurrentScenario(create('Abend', at('08:00'), watch('home')));
    expect(await save()).toBe('done');
    vi.clearAllMocks();
  });
  afterEach(() => vi.useRealTimers());

  const current = () => openScenario.scenario()!;
  /** The places that stored scenarios watch. */
  const watched = () => gateway.findNamed().map((uid) => gateway.assignments.get(uid)!.geofenceUID);
  // Changes just the open scenario. The gateway hears of it with the next save.
  const edit = (change: (scenario: Scenario) => Scenario) =>
    scenarioActions.setCurrentScenario(change(current()));
  /** Waits longer than for any answer. */
  async function save(): Promise<Outcome> {
    // The outcome is not awaited yet: with a faked clock, a save that waits for a timeout would
    // hang until the next line moves the time.
    const outcome = saving.saveScenario(current());
    await vi.advanceTimersByTimeAsync(25_000);
    return outcome;
  }

  it('makes the assignments first, and then knows the scenario as stored', () => {
    expect(watched()).toEqual(['home']);
    // These uids come from the gateway, so the open scenario has taken over the stored version.
    expect(current()).toMatchObject({ uid: 's1', triggers: [{ uid: 't2' }, { uid: 't3' }] });
    expect(openScenario.hasChanges()).toBe(false);
  });

  // A name, the change, and the places that are watched once it is stored. Both changes replace or
  // drop the trigger that watches "home".
  const edits: [string, (scenario: Scenario) => Scenario, string[]][] = [
    [
      'a changed trigger',
      (scenario) => createTask(scenario, 'triggers', watch('office'), scenario.triggers![1]),
      ['office'],
    ],
    [
      'a deleted trigger',
      (scenario) => deleteTaskInScenario(scenario, 'triggers', scenario.triggers![1]),
      [],
    ],
  ];
  const mishaps: Mishap[] = ['refused', 'lost', 'unheard', 'late'];

  it.each(edits.flatMap((one) => mishaps.map((mishap) => [...one, mishap] as const)))(
    'leaves the gateway with the right assignments for %s (%s, %s, %s)',
    async (_, change, after, mishap) => {
      edit(change);
      gateway.mishaps.set('scenario-update', mishap);
      // In these two cases the gateway does carry out the update, so the save finds it there in
      // spite of the silence and shows no message.
      const isStored = mishap === 'unheard' || mishap === 'late';
      expect(await save()).toBe(isStored ? 'done' : 'failed');
      expect(toast.showTexts).toHaveBeenCalledTimes(isStored ? 0 : 1);
      expect(watched()).toEqual(isStored ? after : ['home']);
      expect(openScenario.hasChanges()).toBe(!isStored);

      // Saving again must work from either state: it repeats an update that failed, and does no
      // harm after one that was stored.
      expect(await save()).toBe('done');
      expect([watched(), openScenario.hasChanges()]).toEqual([after, false]);
      // Assignments from the failed attempt and those of replaced triggers must be gone: one is
      // left for the changed trigger, none for the deleted one.
      expect(gateway.assignments.size).toBe(after.length);
    },
  );

  it.each<[string, Mishap]>([
    ['assignments-v1', 'refused'],
    ['assignment-add', 'refused'],
    ['assignment-add', 'lost'],
    ['assignment-add', 'unheard'],
    ['assignment-add', 'late'],
  ])('changes nothing in the home without all assignments (%s %s)', async (request, mishap) => {
    const stored = gateway.scenarios.get('s1');
    // Two new assignments are needed, but the mishap hits one request. The save has to fail as a
    // whole even if the other one gets through.
    edit((scenario) => createTask(scenario, 'triggers', watch('office'), scenario.triggers![1]));
    edit((scenario) => createTask(scenario, 'triggers', watch('garden')));
    gateway.mishaps.set(request, mishap);
    expect(await save()).toBe('failed');
    // Only a refusal has to do with what the user has chosen.
    const text = mishap === 'refused' ? 'SCENARIO.WARNING.PRESENCE' : 'SCENARIO.UPDATE.FAILED_TEXT';
    const texts = ['SCENARIO.UPDATE.FAILED_TITLE', text];
    expect(toast.showTexts).toHaveBeenCalledExactlyOnceWith(...texts);
    // The very same object shows that no update was carried out, not even one with equal content.
    expect(gateway.scenarios.get('s1')).toBe(stored);
    expect([watched(), openScenario.hasChanges()]).toEqual([['home'], true]);

    expect(await save()).toBe('done');
    expect([watched(), openScenario.hasChanges()]).toEqual([['office', 'garden'], false]);
  });

  it.each<[string[], Outcome, string[]]>([
    [['Mia', 'gone', 'Ben'], 'done', ['Mia', 'Ben']],
    [['gone'], 'failed', []],
  ])('no longer watches phones that are gone: %s (%s)', async (named, outcome, kept) => {
    const task = watch('office', ...named);
    edit((scenario) => createTask(scenario, 'triggers', task, scenario.triggers![1]));
    expect(await save()).toBe(outcome);
    // When the save has failed, this is still the assignment for "home", which was made without
    // phones. That is why an empty list is expected there.
    const [uid] = gateway.findNamed();
    expect(gateway.assignments.get(uid)!.deviceUUIDs).toEqual(kept);
  });

  it.each<Mishap | undefined>(['unheard', 'lost', undefined])(
    'makes a new scenario once, also when it is saved twice (%s)',
    async (mishap) => {
      scenarioActions.setCurrentScenario(create('Nacht', watch('office')));
      if (mishap) gateway.mishaps.set('scenario-add', mishap);
      const first = saving.saveScenario(current());
      // The first save has no answer yet, so this version has no uid either. The second save must
      // find out by itself that the scenario exists by then.
      edit((scenario) => createTask(scenario, 'triggers', at('22:00')));
      const second = saving.saveScenario(current());
      await vi.advanceTimersByTimeAsync(60_000);
      expect([await first, await second]).toEqual([mishap === 'lost' ? 'failed' : 'done', 'done']);
      // "Abend" and "Nacht". A second "add" for a scenario that was stored unheard would make
      // three.
      expect(gateway.scenarios.size).toBe(2);
      expect(current().triggers).toHaveLength(2);
      expect([watched(), openScenario.hasChanges()]).toEqual([['home', 'office'], false]);
    },
  );

  it('keeps whose presence a scenario watches when an earlier one arrives late', async () => {
    scenarioActions.setCurrentScenario(create('Nacht', watch('office')));
    gateway.mishaps.set('scenario-add', 'lost');
    expect(await save()).toBe('failed');
    // Keeps the lost request, so that it can be delivered later.
    const { header, body } = gateway.latest;
    scenarioActions.setCurrentScenario(create('Urlaub', watch('garden')));
    gateway.mishaps.set('scenario-add', 'unheard');
    const { assignments } = gateway;
    // Delivers the lost "Nacht" at the worst moment, while the assignment of "Urlaub" is being
    // stored. The gateway then checks that the one for "office" still exists, so it must not be
    // tidied away after mere silence.
    vi.spyOn(assignments, 'set').mockImplementationOnce((uid, assignment) => {
      gateway.carryOut(header.contentType, body);
      return assignments.set(uid, assignment);
    });
    expect(await save()).toBe('done');
    expect(watched()).toEqual(['home', 'office', 'garden']);
  });

  it.each<[string, Mishap, Outcome]>([
    ['answer', 'unheard', 'done'],
    ['request', 'lost', 'failed'],
  ])('looks at the next list when the connection is lost with the %s', async (_, mishap, end) => {
    const { event$ } = TestBed.inject(FakeCommunicationService);
    edit((scenario) => ({ ...scenario, label: 'Spät' }));
    gateway.mishaps.set('label-change', mishap);
    const outcome = saving.saveScenario(current());
    // Lets the request go out before the connection closes. Otherwise there would be nothing to
    // lose.
    await vi.advanceTimersByTimeAsync(0);
    event$.next(createMessage(ConnectionEvent.CLOSED));
    await vi.advanceTimersByTimeAsync(2000);
    event$.next(createMessage(ConnectionEvent.ESTABLISHED));
    scenarioActions.getScenarios();
    // A tenth of a second has to do: what got lost with the connection cannot come later, so the
    // new list decides at once, without the long wait for an answer.
    await vi.advanceTimersByTimeAsync(100);
    expect(await outcome).toBe(end);
    expect(openScenario.hasChanges()).toBe(end === 'failed');
  });

  it('does not know what has come of it while the gateway says nothing at all', async () => {
    edit((scenario) => ({ ...scenario, label: 'Spät' }));
    // With the list lost too, nothing can show which version the gateway has.
    gateway.mishaps.set('label-change', 'lost').set('subscription', 'lost');
    expect(await save()).toBe('unknown');
    expect([saving.mayBeStored(current()), openScenario.hasChanges()]).toEqual([true, true]);
    edit((scenario) => ({ ...scenario, active: false }));
    // Only the version that was sent may be stored. One more edit makes it a different one.
    expect(saving.mayBeStored(current())).toBe(false);
  });

  it('says so when the gateway refuses a new task whose device is gone', async () => {
    const text = (key: string) => ['SCENARIO.UPDATE.FAILED_TITLE', `SCENARIO.${key}`];
    // The lamp from create() has to be a known thing, so that the first refusal gets the general
    // text.
    TestBed.inject(StoreService).dispatch(addThing(createFakeThing([], { uid: 'lamp' })));
    gateway.mishaps.set('scenario-update', 'refused');
    edit((scenario) => createTask(scenario, 'triggers', at('22:00')));
    await save();
    expect(toast.showTexts).toHaveBeenLastCalledWith(...text('UPDATE.FAILED_TEXT'));
    // The first mishap is used up, so the second refusal needs its own.
    gateway.mishaps.set('scenario-update', 'refused');
    // The null makes this a new task, and the store has no thing for its item. Both are needed for
    // the special text.
    const task = createTaskRecord('SWITCH', { value: true, items: { 'gone:switch': null } });
    edit((scenario) => createTask(scenario, 'actions', task));
    await save();
    expect(toast.showTexts).toHaveBeenLastCalledWith(...text('WARNING.GONE_THING'));
  });

  it('promises nothing when somebody has deleted the scenario meanwhile', async () => {
    edit((scenario) => ({ ...scenario, label: 'Spät' }));
    // Taken before the deletion, as the page would still hold it. Saving it must give one message
    // of its own instead of the title and text of a failed update.
    const scenario = current();
    TestBed.inject(StoreService).dispatch(deleteScenario('s1'));
    gateway.mishaps.set('scenario-update', 'refused');
    expect(await saving.saveScenario(scenario)).toBe('failed');
    expect(toast.show).toHaveBeenCalledExactlyOnceWith('SCENARIO.GONE');
    expect(toast.showTexts).not.toHaveBeenCalled();
  });

  it.each([
    ['active-change', { active: false }],
    ['label-change', { label: 'Spät' }],
    ['update', { label: 'Spät', active: false }],
  ])('sends no more than a change needs: %s', async (command, change) => {
    edit((scenario) => ({ ...scenario, ...change }));
    expect(await save()).toBe('done');
    const { contentType } = gateway.latest.header;
    expect(contentType).toContain(`.scenario-${command}-request-`);
    // The name can go alone because the scenario has no message, whose subject would have to
    // change with it.
    if (command !== 'update') expect(gateway.latest.body).toEqual({ uid: 's1', ...change });
    expect(openScenario.hasChanges()).toBe(false);
  });

  it('keeps what the user changes back while the gateway is busy', async () => {
    edit((scenario) => ({ ...scenario, active: false }));
    const outcome = saving.saveScenario(current());
    // This comes while the save is under way. The gateway gets false, and the open scenario must
    // keep true as a change that is still to be saved.
    edit((scenario) => ({ ...scenario, active: true }));
    expect(await outcome).toBe('done');
    expect([current().active, openScenario.hasChanges()]).toEqual([true, true]);
  });

  it('saves what the user changes back before the gateway has reported the change', async () => {
    // The gateway answers but sends no event. Going back to "Abend" then looks like no change to
    // anyone who trusts the old state, and "Spät" would stay stored.
    gateway.isHeard = false;
    edit((scenario) => ({ ...scenario, label: 'Spät' }));
    expect(await save()).toBe('done');
    edit((scenario) => ({ ...scenario, label: 'Abend' }));
    expect(await save()).toBe('done');
    expect(gateway.scenarios.get('s1')!.label).toBe('Abend');
  });

  it.each([
    ['is asked for', [connect(WebsocketStatus.DISCONNECTED), connect(WebsocketStatus.CONNECTED)]],
    ['has come', [getScenariosInterrupted()]],
  ])('keeps what others have changed during a break, also before the list %s', async (_, news) => {
    // Changes the stored scenario without an event, as if during the break. The edit below still
    // builds on the old name, which must not be sent back.
    gateway.scenarios.set('s1', { ...gateway.scenarios.get('s1')!, label: 'Spät' });
    for (const action of news) TestBed.inject(StoreService).dispatch(action);
    edit((scenario) => ({ ...scenario, active: false }));
    expect(await save()).toBe('done');
    expect(gateway.scenarios.get('s1')).toMatchObject({ label: 'Spät', active: false });
  });

  describe('with another phone', () => {
    /** What it asks of the gateway. */
    const ask = (request: string, body: unknown) => gateway.carryOut(`.${request}-v1+json`, body);
    // Starts from what the gateway has, not from this phone's version, and keeps the uids, so that
    // both phones change the same tasks.
    const editThere = (change: (scenario: Scenario) => Scenario) => {
      const stored = transferToScenarioWebModel(gateway.scenarios.get('s1'), '')!;
      ask('scenario-update', transferToScenarioDTO(change(stored)));
    };
    // One row for each trigger: its time, then the sorted times of its conditions. Tasks of
    // presence have no time and show as undefined.
    const triggers = () =>
      gateway.scenarios
        .get('s1')!
        .triggers.map(({ configuration, conditions = [] }) => [
          configuration['at'],
          ...conditions.map((condition) => condition.configuration['at']).sort(),
        ]);

    describe.each([
      ['at once', true],
      ['after a break', false],
    ])('whose changes are heard %s', (_, isHeard) => {
      /** What the other phone does during a break is only seen in the lists that come afterwards. */
      const meanwhile = async (act: () => void) => {
        const store = TestBed.inject(StoreService);
        // This stays set for the rest of the test, so after a break the later saves have to do
        // without events too.
        gateway.isHeard = isHeard;
        if (!isHeard) store.dispatch(connect(WebsocketStatus.DISCONNECTED));
        act();
        if (!isHeard) store.dispatch(connect(WebsocketStatus.CONNECTED));
        await vi.advanceTimersByTimeAsync(0);
      };

      it('keeps the later settings of a task, and the conditions of both', async () => {
        const [before] = current().triggers!;
        edit((scenario) => createTask(scenario, 'triggers', at('09:00'), before));
        await meanwhile(() =>
          editThere((scenario) => {
            // The other phone changes the same trigger and adds a condition to it, while this
            // phone has an unsaved time of its own.
            const changed = createTask(scenario, 'triggers', at('10:00'), before);
            return createCondition(changed, changed.triggers![0], at('there'))!;
          }),
        );
        // The page for the condition was open all the time.
        edit((scenario) => createCondition(scenario, before, at('here'))!);
        expect(await save()).toBe('done');
        // This phone saves last, so its 09:00 wins over 10:00, but neither condition is lost. The
        // second row is the trigger for presence.
        expect(triggers()).toEqual([['09:00', 'here', 'there'], [undefined]]);
      });

      it('keeps a changed task that was deleted there, and whose presence it watches', async () => {
        const [time] = current().triggers!;
        edit((scenario) => createCondition(scenario, time, watch('office'))!);
        expect(await save()).toBe('done');
        edit((scenario) => createTask(scenario, 'triggers', at('09:00'), time));
        await meanwhile(() => {
          editThere((scenario) => ({ ...scenario, triggers: scenario.triggers!.slice(1) }));
          // Read after the trigger is gone, so that "office" counts as unnamed. Removing it
          // earlier would break the gateway's own check.
          const named = gateway.findNamed();
          for (const uid of gateway.assignments.keys()) {
            if (!named.includes(uid)) ask('geofence-assignment-remove', uid);
          }
        });
        expect(await save()).toBe('done');
        // The trigger is back with its condition of presence, which has no time.
        expect(triggers()).toEqual([['09:00', undefined], [undefined]]);
        // The other phone had removed the assignment for "office", so saving has to make a new
        // one.
        expect(watched()).toEqual(['office', 'home']);
      });
    });

    it('takes what is switched off and on there for no change of its own', async () => {
      for (const active of [false, true]) {
        ask('scenario-active-change', { uid: 's1', active });
        await vi.advanceTimersByTimeAsync(1000);
      }
      expect([current().active, openScenario.hasChanges()]).toEqual([true, false]);
    });
  });

  it('forgets what an abandoned edit has asked for', async () => {
    const stored = current();
    edit((scenario) => ({ ...scenario, triggers: [watch('office')] }));
    // Opening another scenario abandons the edit. Neither its assignment nor its shorter list of
    // triggers may reach the gateway with the next save.
    scenarioActions.setCurrentScenario(create('Nacht', at('22:00')));
    expect(await save()).toBe('done');
    expect(watched()).toEqual(['home']);
    expect(gateway.scenarios.get('s1')?.triggers).toHaveLength(stored.triggers!.length);
  });

  it('knows which scenarios this phone deletes, until one stays or comes back', async () => {
    // The second scenario was never stored, so deleting it ends well without a request.
    const [evening, night] = [current(), { ...create('Nacht'), uid: 's9' }];
    gateway.mishaps.set('scenario-remove', 'refused');
    const refused = saving.removeScenario(evening);
    void saving.removeScenario(night);
    // Both uids are there at once, before any answer, although the deletions run one after the
    // other.
    expect(saving.removedUIDs()).toEqual(new Set(['s1', 's9']));
    expect(await refused).toBe('failed');
    expect(saving.removedUIDs()).toEqual(new Set(['s9']));

    expect(await saving.removeScenario(evening)).toBe('done');
    expect(saving.removedUIDs()).toEqual(new Set(['s9', 's1']));
    // The scenario returns, as after a backup, so its uid must leave the set. The other one stays
    // away and keeps its place.
    TestBed.inject(StoreService).dispatch(addScenario(evening));
    expect(saving.removedUIDs()).toEqual(new Set(['s9']));
  });

  it('deletes a scenario with its assignments, once the gateway agrees', async () => {
    gateway.mishaps.set('scenario-remove', 'refused');
    expect(await saving.removeScenario(current())).toBe('failed');
    expect(watched()).toEqual(['home']);
    expect(await saving.removeScenario(current())).toBe('done');
    // The assignments go after the scenario, so they get some time before they are counted.
    await vi.advanceTimersByTimeAsync(5000);
    expect([gateway.assignments.size, openScenario.scenario()]).toEqual([0, null]);
  });
});
