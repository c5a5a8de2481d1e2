import { TestBed } from '@angular/core/testing';
import { NEVER, type Observable, of, throwError } from 'rxjs';
import { Logger } from '@hb/base-ui/util';
import { FakeCommunicationService, type Message, type Reply } from '@hb/core/backend';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing } from '@hb/things/data';
import type { GeofenceAssignment } from './geofence-assignment';
import { OpenScenarioService } from './open-scenario.service';
import type { Scenario, ScenarioTask } from './scenario';
import { addScenario, deleteScenario, getScenariosInterrupted } from './scenario-action-creators';
import { type Outcome, ScenarioSavingService } from './scenario-saving.service';
import type { TransferScenario, TransferTask } from './scenario-sending';
import { ScenarioActions } from './scenario.actions';
import { assign, createTask, createTaskRecord, deleteTaskInScenario } from './task-operations';

/** A request is refused, never gets there, nobody hears what has come of it, or it takes too long. */
type Mishap = 'refused' | 'lost' | 'unheard' | 'late';

/** Keeps scenarios and assignments, and reports what has become of a scenario. */
class Gateway {
  readonly scenarios = new Map<string, TransferScenario>();
  readonly assignments = new Map<string, string | undefined>();
  /** By a part of the media type, each for one request. */
  readonly mishaps = new Map<string, Mishap>();
  /** Whether the latest scenario found those that it names. */
  hasAllAssignments = false;
  /** What it was last asked to do with a scenario. */
  latest!: Message;
  private counter = 0;
  private isHeard = true;

  constructor(private readonly backend: FakeCommunicationService) {
    vi.spyOn(backend, 'requestContent').mockImplementation(this.receive as never);
  }

  private readonly receive = (message: Message): Observable<Reply> => {
    const { contentType } = message.header;
    if (contentType.includes('.scenario-')) this.latest = message;
    const part = [...this.mishaps.keys()].find((name) => contentType.includes(name)) ?? '';
    const mishap = this.mishaps.get(part);
    this.mishaps.delete(part);
    const reply = { ...message, status: 500, body: { status: 500 } };
    if (mishap === 'refused') return throwError(() => reply);
    if (mishap === 'lost') return NEVER;
    if (mishap === 'late') {
      setTimeout(() => this.carryOut(contentType, message.body), 15_000);
      return NEVER;
    }
    this.isHeard = !mishap;
    const result = this.carryOut(contentType, message.body);
    return mishap ? NEVER : of({ ...reply, status: 200, body: { status: 200, result } });
  };

  private carryOut(contentType: string, body: unknown): unknown {
    const name = /\.([\w-]+?)(?:-request)?-v\d\+json$/.exec(contentType)![1];
    const { topic } = body as { topic?: string };
    if (topic) return this.list(topic);
    const scenario = JSON.parse(JSON.stringify(body)) as TransferScenario;
    const assignment = body as GeofenceAssignment;
    switch (name) {
      case 'geofence-assignment-add':
      case 'geofence-assignment-change':
        expect(this.assignments.has(assignment.uid)).toBe(name.endsWith('change'));
        return this.assignments.set(assignment.uid, assignment.geofenceUID);
      case 'geofence-assignment-remove':
        return this.assignments.delete(body as string);
      case 'scenario-add':
        return this.store({ ...scenario, uid: `s${++this.counter}` }, 'added');
      case 'scenario-update':
        return this.store(scenario, 'updated');
      case 'scenario-label-change':
      case 'scenario-active-change':
        this.scenarios.set(scenario.uid!, { ...this.scenarios.get(scenario.uid!)!, ...scenario });
        return this.report(name.slice('scenario-'.length).concat('d'), scenario);
      case 'scenario-remove':
        this.scenarios.delete(scenario.uid!);
        return this.report('removed', scenario.uid);
      default:
        throw new Error(`Unknown request ${name}`);
    }
  }

  private store(scenario: TransferScenario, event: string): void {
    const named = scenario.triggers.flatMap(
      (task) => task.configuration['geofenceAssignmentUID'] ?? [],
    );
    this.hasAllAssignments = named.every((uid) => this.assignments.has(uid as string));
    const keep = (task: TransferTask) => ({ ...task, uid: task.uid ?? `t${++this.counter}` });
    const stored = { ...scenario, triggers: scenario.triggers.map(keep) };
    this.scenarios.set(scenario.uid!, stored);
    this.report(event, stored);
  }

  private report(event: string, scenario: unknown): void {
    if (!this.isHeard) return;
    const contentType = `application/vnd.hearthbloom.scenario.scenario-${event}-event-v1+json`;
    this.backend.event$.next({ header: { contentType }, body: { scenario } });
  }

  private list(topic: string): object {
    const [name, content] =
      topic === 'scenarios-v1'
        ? ['scenario.scenarios', [...this.scenarios.values()]]
        : ['', [...this.assignments].map(([uid, geofenceUID]) => ({ uid, geofenceUID }))];
    const contentType = `application/vnd.hearthbloom.${name}-complete-v1+json`;
    return { contentType, modelDate: 'today', content };
  }
}

const connect = (payload: WebsocketStatus) => ({ type: 'SET_SOCKET_CONNECTION_STATUS', payload });
const at = (time: string) => createTaskRecord('TIME', { at: time });
const watch = (uid: string, geofenceUID: string): ScenarioTask =>
  assign(createTaskRecord('NOBODY_HOME', {}), { uid, geofenceUID, deviceUUIDs: [] });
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
    vi.useFakeTimers();
    vi.spyOn(Logger, 'log').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [provideFakeHome(), { provide: ErrorToastService, useValue: toast }],
    });
    TestBed.inject(StoreService).dispatch(connect(WebsocketStatus.CONNECTED));
    gateway = new Gateway(TestBed.inject(FakeCommunicationService));
    openScenario = TestBed.inject(OpenScenarioService);
    saving = TestBed.inject(ScenarioSavingService);
    scenarioActions = TestBed.inject(ScenarioActions);
    scenarioActions.reloadScenarios();
    scenarioActions.setCurrentScenario(create('Abend', at('08:00'), watch('a', 'home')));
    expect(await save()).toBe('done');
    vi.clearAllMocks();
  });
  afterEach(() => vi.useRealTimers());

  const current = () => openScenario.scenario()!;
  const watched = () => Object.fromEntries(gateway.assignments);
  const edit = (change: (scenario: Scenario) => Scenario) =>
    scenarioActions.setCurrentScenario(change(current()));
  /** Waits longer than for any answer. */
  async function save(): Promise<Outcome> {
    const outcome = saving.saveScenario(current());
    await vi.advanceTimersByTimeAsync(25_000);
    return outcome;
  }

  it('makes the assignments first, and then knows the scenario as stored', () => {
    expect([watched(), gateway.hasAllAssignments]).toEqual([{ a: 'home' }, true]);
    expect(current()).toMatchObject({ uid: 's1', triggers: [{ uid: 't2' }, { uid: 't3' }] });
    expect(openScenario.hasChanges()).toBe(false);
  });

  const edits: [string, (scenario: Scenario) => Scenario, object][] = [
    [
      'a changed trigger',
      (scenario) => createTask(scenario, 'triggers', watch('a', 'office'), scenario.triggers![1]),
      { a: 'office' },
    ],
    [
      'another trigger in its place',
      (scenario) => createTask(scenario, 'triggers', watch('b', 'office'), scenario.triggers![1]),
      { b: 'office' },
    ],
    [
      'a deleted trigger',
      (scenario) =>
        deleteTaskInScenario(scenario, 'triggers', scenario.triggers![1].properties!.webUid!),
      {},
    ],
  ];
  const mishaps: Mishap[] = ['refused', 'lost', 'unheard', 'late'];

  it.each(edits.flatMap((one) => mishaps.map((mishap) => [...one, mishap] as const)))(
    'leaves the gateway with the right assignments for %s (%s, %s, %s)',
    async (_, change, after, mishap) => {
      edit(change);
      gateway.mishaps.set('scenario-update', mishap);
      const isStored = mishap === 'unheard' || mishap === 'late';
      expect(await save()).toBe(isStored ? 'done' : 'failed');
      expect(toast.showTexts).toHaveBeenCalledTimes(isStored ? 0 : 1);
      expect(watched()).toEqual(isStored ? after : { a: 'home' });
      expect(openScenario.hasChanges()).toBe(!isStored);

      expect(await save()).toBe('done');
      expect([watched(), openScenario.hasChanges()]).toEqual([after, false]);
    },
  );

  it.each(['refused', 'lost'] as const)(
    'does not call a scenario saved whose assignment was %s',
    async (mishap) => {
      edit((scenario) => createTask(scenario, 'triggers', watch('b', 'office')));
      gateway.mishaps.set('assignment-add', mishap);
      expect(await save()).toBe('failed');
      expect(gateway.scenarios.get('s1')?.triggers).toHaveLength(3);
      expect([watched(), openScenario.hasChanges()]).toEqual([{ a: 'home' }, true]);

      expect(await save()).toBe('done');
      expect([watched(), openScenario.hasChanges()]).toEqual([{ a: 'home', b: 'office' }, false]);
    },
  );

  it.each<Mishap | undefined>(['unheard', 'lost', undefined])(
    'makes a new scenario once, also when it is saved twice (%s)',
    async (mishap) => {
      scenarioActions.setCurrentScenario(create('Nacht', watch('n', 'home')));
      if (mishap) gateway.mishaps.set('scenario-add', mishap);
      const first = saving.saveScenario(current());
      edit((scenario) => createTask(scenario, 'triggers', at('22:00')));
      const second = saving.saveScenario(current());
      await vi.advanceTimersByTimeAsync(60_000);
      expect([await first, await second]).toEqual([mishap === 'lost' ? 'failed' : 'done', 'done']);
      expect(gateway.scenarios.size).toBe(2);
      expect(current().triggers).toHaveLength(2);
      expect([watched(), openScenario.hasChanges()]).toEqual([{ a: 'home', n: 'home' }, false]);
    },
  );

  it('looks at what the gateway has when the connection is lost with the answer', async () => {
    const store = TestBed.inject(StoreService);
    edit((scenario) => ({ ...scenario, label: 'Spät' }));
    gateway.mishaps.set('label-change', 'unheard');
    const outcome = saving.saveScenario(current());
    await vi.advanceTimersByTimeAsync(0);
    store.dispatch(connect(WebsocketStatus.DISCONNECTED));
    await vi.advanceTimersByTimeAsync(2000);
    store.dispatch(connect(WebsocketStatus.CONNECTED));
    scenarioActions.getScenarios();
    expect(await outcome).toBe('done');
    expect(openScenario.hasChanges()).toBe(false);
  });

  it('does not know what has come of it while the gateway says nothing at all', async () => {
    edit((scenario) => ({ ...scenario, label: 'Spät' }));
    gateway.mishaps.set('label-change', 'lost').set('subscription', 'lost');
    expect(await save()).toBe('unknown');
    expect([saving.mayBeStored(current()), openScenario.hasChanges()]).toEqual([true, true]);
    edit((scenario) => ({ ...scenario, active: false }));
    expect(saving.mayBeStored(current())).toBe(false);
  });

  it('says so when the gateway refuses a new task whose device is gone', async () => {
    const text = (key: string) => ['SCENARIO.UPDATE.FAILED_TITLE', `SCENARIO.${key}`];
    TestBed.inject(StoreService).dispatch(addThing(createFakeThing([], { uid: 'lamp' })));
    gateway.mishaps.set('scenario-update', 'refused');
    edit((scenario) => createTask(scenario, 'triggers', at('22:00')));
    await save();
    expect(toast.showTexts).toHaveBeenLastCalledWith(...text('UPDATE.FAILED_TEXT'));
    gateway.mishaps.set('scenario-update', 'refused');
    const task = createTaskRecord('SWITCH', { value: true, items: { 'gone:switch': null } });
    edit((scenario) => createTask(scenario, 'actions', task));
    await save();
    expect(toast.showTexts).toHaveBeenLastCalledWith(...text('WARNING.GONE_THING'));
  });

  it('promises nothing when somebody has deleted the scenario meanwhile', async () => {
    edit((scenario) => ({ ...scenario, label: 'Spät' }));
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
    if (command !== 'update') expect(gateway.latest.body).toEqual({ uid: 's1', ...change });
    expect(openScenario.hasChanges()).toBe(false);
  });

  it('keeps what the user changes back while the gateway is busy', async () => {
    edit((scenario) => ({ ...scenario, active: false }));
    const outcome = saving.saveScenario(current());
    edit((scenario) => ({ ...scenario, active: true }));
    expect(await outcome).toBe('done');
    expect([current().active, openScenario.hasChanges()]).toEqual([true, true]);
  });

  it.each([
    ['is asked for', [connect(WebsocketStatus.DISCONNECTED), connect(WebsocketStatus.CONNECTED)]],
    ['has come', [getScenariosInterrupted()]],
  ])('keeps what others have changed during a break, also before the list %s', async (_, news) => {
    gateway.scenarios.set('s1', { ...gateway.scenarios.get('s1')!, label: 'Spät' });
    for (const action of news) TestBed.inject(StoreService).dispatch(action);
    edit((scenario) => ({ ...scenario, active: false }));
    expect(await save()).toBe('done');
    expect(gateway.scenarios.get('s1')).toMatchObject({ label: 'Spät', active: false });
  });

  it('forgets what an abandoned edit has asked for', async () => {
    const stored = current();
    edit((scenario) => ({ ...scenario, triggers: [watch('b', 'office')] }));
    scenarioActions.setCurrentScenario(create('Nacht', at('22:00')));
    expect(await save()).toBe('done');
    expect(watched()).toEqual({ a: 'home' });
    expect(gateway.scenarios.get('s1')?.triggers).toHaveLength(stored.triggers!.length);
  });

  it('knows which scenarios this phone deletes, until one stays or comes back', async () => {
    const [evening, night] = [current(), { ...create('Nacht'), uid: 's9' }];
    gateway.mishaps.set('scenario-remove', 'refused');
    const refused = saving.removeScenario(evening);
    void saving.removeScenario(night);
    expect(saving.removedUIDs()).toEqual(new Set(['s1', 's9']));
    expect(await refused).toBe('failed');
    expect(saving.removedUIDs()).toEqual(new Set(['s9']));

    expect(await saving.removeScenario(evening)).toBe('done');
    expect(saving.removedUIDs()).toEqual(new Set(['s9', 's1']));
    TestBed.inject(StoreService).dispatch(addScenario(evening));
    expect(saving.removedUIDs()).toEqual(new Set(['s9']));
  });

  it('deletes a scenario with its assignments, once the gateway agrees', async () => {
    gateway.mishaps.set('scenario-remove', 'refused');
    expect(await saving.removeScenario(current())).toBe('failed');
    expect(watched()).toEqual({ a: 'home' });
    expect(await saving.removeScenario(current())).toBe('done');
    expect([watched(), openScenario.scenario()]).toEqual([{}, null]);
  });
});
