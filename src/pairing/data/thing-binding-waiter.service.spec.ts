/*
 * Plays short scripts of words against the waiter under fake timers, with a fake backend as the
 * gateway. A word emits a gateway event, changes what the gateway answers, changes the things of
 * the home, moves the clock or calls the waiter. What comes of it is gathered on separate paths:
 * pages from the action bus, answers from the returned observables, and notices from their own
 * stream. The setup first connects the phone and lets the list of things arrive, so a script
 * starts from a known, idle home.
 */
import { TestBed } from '@angular/core/testing';
import { delay, identity, type Observable, type Subscription } from 'rxjs';
import { Logger } from '@hb/base-ui/util';
import {
  ConnectionEvent,
  createMessage,
  FakeCommunicationService,
  type Message,
} from '@hb/core/backend';
import { RootActions, StoreService, WebsocketStatus } from '@hb/core/store';
import {
  addThing,
  createFakeThing,
  deleteThing,
  ItemCategory,
  type Thing,
  ThingActions,
  ThingCategory,
  ThingMetaInfoService,
} from '@hb/things/data';
import { provideFakeHome } from '@hb/testing';
import { BindingActions, selectBinding } from './binding.actions';
import type { WaiterResult } from './binding-outcome';
import { BindingRequestType as Request, DiscoveryEventType as Event } from './media-types';
import { ThingBindingWaiterService } from './thing-binding-waiter.service';
import { ThingWizardActionService } from './thing-wizard-action.service';
import type { RepositoryThingType, WaiterStep, WizardType } from './wizard-document';
import { WizardNoticeService } from './wizard-notice.service';
import { wizardServices } from './wizard-services';

/**
 * Has no version at its end, unlike the `thingDefinitionUID` of a thing: `qzm:marvik:fmdimmer`
 * here, `qzm:marvik:fmdimmer:1` there. The end of a search is matched by the short form.
 */
const TYPE = 'qzm:marvik:fmdimmer';
const dimmer = createFakeThing([[ItemCategory.SWITCH], [ItemCategory.DIMMER]], {
  uid: 'marvik:7',
  thingDefinitionUID: `${TYPE}:1`,
  category: ThingCategory.WALL_SWITCH,
});
const plug = createFakeThing([], { uid: 'marvik:8', thingDefinitionUID: 'qzm:marvik:socket:1' });
/**
 * Differs from `dimmer` in its uid alone, so it shows whether code goes by the uid of a picked
 * device or just by its type.
 */
const twin: Thing = { ...dimmer, uid: 'marvik:9' };
const detector = createFakeThing([], { uid: 'marvik:10', thingDefinitionUID: 'qzm:smoke:1' });
/**
 * With `autoApprove: false`, a thing of this type joins only when somebody picks it. A search that
 * takes things by itself must therefore not count it as its own.
 */
const detectorType: RepositoryThingType = {
  uid: 'qzm:smoke',
  name: 'Smoke detector',
  bindingWizard: { waiter: { pageId: 0, autoApprove: false } },
};
/**
 * The uid is that of `dimmer`, so `added` and `approved` later speak of the very device that was
 * found.
 */
const candidate = {
  uid: dimmer.uid,
  thingDefinitionUID: dimmer.thingDefinitionUID,
  autoApproved: false,
};
const mediaType = (name: string) => `application/vnd.hearthbloom.${name}+json`;
/**
 * Key of the request for the list of things. Its answer is set up apart from the other requests,
 * since it changes with the home.
 */
const SUBSCRIPTION = mediaType('event-subscription-v2');

/** What the gateway reports, by a word for each. */
const reports: Record<string, readonly [type: string, body?: unknown]> = {
  started: [Event.DISCOVERY_STARTED, { maxDiscoveryTimeout: 120 }],
  finished: [Event.DISCOVERY_FINISHED, TYPE],
  finishedOther: [Event.DISCOVERY_FINISHED, 'qzm:marvik:socket'],
  failed: [Event.DISCOVERY_FAILED, 'The radio module does not answer'],
  failedOther: [Event.DISCOVERY_FAILED, detectorType.uid],
  cancelled: [Event.DISCOVERY_CANCELLED, TYPE],
  found: [Event.THING_CANDIDATE_DISCOVERED, candidate],
  foundOther: [
    Event.THING_CANDIDATE_DISCOVERED,
    { ...candidate, thingDefinitionUID: plug.thingDefinitionUID },
  ],
  taken: [Event.THING_CANDIDATE_DISCOVERED, { ...candidate, autoApproved: true }],
  takenOther: [
    Event.THING_CANDIDATE_DISCOVERED,
    { uid: plug.uid, thingDefinitionUID: plug.thingDefinitionUID, autoApproved: true },
  ],
  approved: [Event.THING_APPROVED, dimmer.uid],
  approvedOther: [Event.THING_APPROVED, plug.uid],
  approvedDetector: [Event.THING_APPROVED, detector.uid],
  removing: [Event.REMOVE_THING_STARTED, { maxRemovalTimeout: 60 }],
  removed: [Event.REMOVE_THING_FINISHED, dimmer.uid],
  notRemoved: [Event.REMOVE_THING_FAILED],
};

describe('ThingBindingWaiterService', () => {
  let backend: FakeCommunicationService;
  // Serves both ways: pages are read from it, and `force` sends its action through it.
  let bus: ThingWizardActionService;
  let store: StoreService;
  /** Those that the gateway has, also when the phone has heard nothing of them. */
  let things: Set<Thing>;
  let waiter: ThingBindingWaiterService;
  /** The last parts of the keys of their titles. */
  let pages: string[];
  let notices: string[];
  /** How long the gateway takes to accept a search, in ms. */
  let timeToAccept: number;
  // Holds what the callers are told, not what is shown. An outcome after the beginning goes to
  // `pages` instead.
  let results: WaiterResult[];

  beforeEach(async () => {
    // Has to come before the services are created, so that timers they start run on the fake
    // clock.
    vi.useFakeTimers();
    vi.spyOn(Logger, 'log').mockReturnValue();
    TestBed.configureTestingModule({ providers: [provideFakeHome(), wizardServices] });
    backend = TestBed.inject(FakeCommunicationService);
    store = TestBed.inject(StoreService);
    waiter = TestBed.inject(ThingBindingWaiterService);
    [pages, notices, results] = [[], [], []];
    bus = TestBed.inject(ThingWizardActionService);
    // Other actions pass here too, such as the `close` after a pick, and are no pages.
    bus.getThingWizardAction().subscribe((action) => {
      if (action.type !== 'createStatusStep') return;
      // Keeps the two parts before the end: `THING_BINDING.SUCCESS.BINDING.TITLE` becomes
      // `SUCCESS.BINDING`. A title of another form makes the match null, and the access throws.
      pages.push(/(\w+\.\w+)\.TITLE/.exec(action.params.title!)![1]);
    });
    TestBed.inject(WizardNoticeService).notice$.subscribe(({ title }) => notices.push(title));
    // Gives each request an entry, even if its value is undefined. A script makes a request go
    // unanswered by deleting the entry, which is not the same as an undefined result.
    for (const type of Object.values(Request)) backend.results[type] = undefined;
    things = new Set();
    timeToAccept = 0;
    // A getter, so that each read builds the list from `things` as they are at that moment. It
    // must be configurable, because `mute` deletes it, and in strict mode deleting a fixed
    // property throws.
    Object.defineProperty(backend.results, SUBSCRIPTION, {
      configurable: true,
      get: () => ({
        contentType: mediaType('thing.things-complete-v1'),
        modelDate: 'today',
        content: [...things].map((thing) => ({ ...thing, items: Object.values(thing.items) })),
      }),
    });
    // Bound before the spy takes its place. Otherwise the replacement below would call itself
    // without end.
    const requestContent = backend.requestContent.bind(backend);
    vi.spyOn(backend, 'requestContent').mockImplementation((message: Message) => {
      // Built anew at each call, so `slow` also affects searches that begin after it. The 100 ms
      // for the list leave a gap after `unlock` in which the phone still has the old one.
      const times = { [SUBSCRIPTION]: 100, [Request.START_DISCOVERY]: timeToAccept };
      // Undefined for the other requests, and 0 for a search unless a script says `slow`. Both
      // mean that no delay is added.
      const time = times[message.header.contentType];
      return requestContent(message).pipe(time ? delay(time) : identity) as Observable<never>;
    });
    setRunning(false);
    // Asks for the list of things, which takes 100 ms. The next line waits just that long, so no
    // script begins with this first list still on its way.
    setConnected(true);
    await vi.advanceTimersByTimeAsync(100);
    // The search reads the chosen type when it is created. Without one, the question whether a
    // search is running is answered with false and never sent.
    TestBed.inject(BindingActions).setBindingChosenThingTypeUID(TYPE);
    // Makes `qzm:smoke` a known type. A failure with that text then belongs to another search and
    // is dropped, while `The radio module does not answer` is no type and counts as a failure of
    // this one.
    const categories = [{ name: 'Safety', thingTypes: [detectorType] }];
    TestBed.inject(BindingActions).setThingRepository({ categories });
  });

  afterEach(() => {
    vi.useRealTimers();
  });

  // Changes only what the gateway says when asked. No event tells the phone, so a script needs a
  // report or a question for it to matter.
  const setRunning = (isRunning: boolean) => {
    backend.results[Request.IS_DISCOVERING] = isRunning;
    backend.results[Request.IS_REMOVING] = isRunning;
  };
  let isConnected: boolean;
  // The flag changes first, since `add`, `remove` and `play` go by it to decide what reaches the
  // phone.
  const setConnected = (isNowConnected: boolean) => {
    isConnected = isNowConnected;
    const payload = isConnected ? WebsocketStatus.CONNECTED : WebsocketStatus.DISCONNECTED;
    // The store has the new status before the event of the loss goes out, so listeners to that
    // event already find the phone disconnected.
    store.dispatch({ type: 'SET_SOCKET_CONNECTION_STATUS', payload });
    if (!isConnected) backend.event$.next(createMessage(ConnectionEvent.CLOSED));
    // As the app does after each loss.
    if (isConnected) TestBed.inject(ThingActions).getCurrentThings().catch(identity);
  };
  // The gateway has the thing in any case, but the phone learns of it at once only when connected.
  // In `lock added unlock 1s` it comes with the list, 100 ms after `unlock`.
  const add = (thing: Thing) => {
    things.add(thing);
    if (isConnected) store.dispatch(addThing(thing));
  };
  // While the phone is locked, the thing stays in the store until a new list arrives without it.
  const remove = (thing: Thing) => {
    things.delete(thing);
    if (isConnected) store.dispatch(deleteThing(thing.uid));
  };

  // Kept for `drop`, and replaced by each new search or removal, so `drop` acts on the latest one.
  let preparation: Subscription;
  const prepare = (wizardType: `${WizardType}`, waiterStep?: WaiterStep) => {
    preparation = waiter
      .waiterPreparations(wizardType, waiterStep)
      .subscribe((result) => results.push(result));
  };

  /** Words of a script: reports, pauses such as "5s", and what happens to the phone and the home. */
  const play = async (script: string) => {
    // Words run strictly one after another. A word that is not handled here is looked up in
    // `reports`.
    for (const word of script.split(' ')) {
      // The whole word must match: `120s` moves the clock by 120000 ms, and `0s` only lets pending
      // work run.
      const pause = /^(\d+)s$/.exec(word);
      if (pause) await vi.advanceTimersByTimeAsync(Number(pause[1]) * 1000);
      else if (word === 'lock') setConnected(false);
      else if (word === 'unlock') setConnected(true);
      else if (word === 'search') prepare('bindingWizard');
      else if (word === 'searchForUser')
        prepare('bindingWizard', { pageId: 0, autoApprove: false });
      else if (word === 'remove') prepare('unbindingWizard');
      else if (word === 'force')
        bus.sendThingWizardAction({ type: 'forceUnbind', params: dimmer.uid });
      else if (word === 'drop') preparation.unsubscribe();
      else if (word === 'leave') waiter.clearState();
      else if (word === 'forget') TestBed.inject(RootActions).resetHome();
      else if (word === 'slow') timeToAccept = 7000;
      else if (word === 'busy' || word === 'idle') setRunning(word === 'busy');
      // From now on, the gateway does not tell its things.
      else if (word === 'mute') delete backend.results[SUBSCRIPTION];
      else if (word === 'added') add(dimmer);
      else if (word === 'addedOther') add(plug);
      else if (word === 'addedTwin') add(twin);
      else if (word === 'addedDetector') add(detector);
      else if (word === 'pick') waiter.confirmCandidateSelection(candidate);
      else if (word === 'deleted') remove(dimmer);
      else if (word === 'deletedOther') remove(plug);
      else if (isConnected) {
        // Reached only when connected, so reports are lost while the phone is locked. A misspelt
        // word has no entry, and taking it apart throws, but after `lock` it would pass unnoticed.
        const [contentType, body] = reports[word];
        backend.event$.next({ header: { contentType }, body });
      }
      // Lets promises and timers that are due run before the next word, so that each word meets
      // the effects of the one before.
      await vi.advanceTimersByTimeAsync(0);
    }
  };

  // Each row has a script and the pages it must open, in order; an empty list means none. In
  // `search started finished 5s`, the end names the chosen type and no thing follows within 5 s,
  // hence `ERROR.NO_PAIRED_THING`. In `search started finishedOther 9s`, the end names
  // `qzm:marvik:socket`, is filtered out, and the search goes on.
  it.each([
    ['search started added approved finished', ['SUCCESS.BINDING']],
    ['search started finished 3s added approved 9s', ['SUCCESS.BINDING']],
    ['search started finished 5s', ['ERROR.NO_PAIRED_THING']],
    ['search started failed 5s', ['ERROR.PAIRING_FAILED']],
    ['search started approved 10s', ['ERROR.NO_PAIRED_THING']],
    // The end of an earlier search.
    ['search finished started 9s added approved', ['SUCCESS.BINDING']],
    // The phone was locked, and reports were lost.
    ['search started busy lock unlock 5s added approved', ['SUCCESS.BINDING']],
    ['search started lock added idle unlock 1s', ['SUCCESS.BINDING']],
    ['search started lock idle unlock 5s', ['ERROR.NO_PAIRED_THING']],
    ['search started busy lock added approved unlock 1s', ['SUCCESS.BINDING']],
    ['search lock started added approved unlock 1s', ['SUCCESS.BINDING']],
    ['search lock started busy unlock 20s added', ['SUCCESS.BINDING']],
    ['search started lock idle mute unlock 15s', ['ERROR.NO_ANSWER']],
    // It joins only after the first attempt.
    ['search started finished 5s added search', ['ERROR.NO_PAIRED_THING', 'SUCCESS.BINDING']],
    // The list is still an old one when the user begins.
    ['lock added unlock search 1s started finished 5s', ['ERROR.NO_PAIRED_THING']],
    // The gateway does not come to an end.
    ['search started busy 120s cancelled 5s', ['ERROR.NO_PAIRED_THING']],
    ['search started busy 120s 15s', ['ERROR.NO_PAIRED_THING']],
    ['search started leave cancelled 9s', []],

    ['searchForUser started found finished 9s', []],
    ['searchForUser started foundOther cancelled', ['ERROR.NO_PAIRED_THING']],
    // The end of an earlier search for another type.
    ['searchForUser started finishedOther 9s', []],
    ['search started finishedOther 9s', []],
    ['search started failedOther 9s', []],
    // Somebody else adds a device.
    ['searchForUser started found addedOther approvedOther 9s', []],
    ['searchForUser started found addedTwin 9s', []],
    // Somebody else picks one that the gateway does not take by itself.
    ['search started addedDetector approvedDetector 9s', []],
    // The gateway takes one by itself, though the user could pick one.
    ['searchForUser started taken finished 3s added approved 9s', ['SUCCESS.BINDING']],
    ['searchForUser started found added approved taken', ['SUCCESS.BINDING']],
    ['searchForUser started taken busy lock added unlock 1s', ['SUCCESS.BINDING']],
    ['searchForUser started taken addedTwin finished 5s', ['ERROR.NO_PAIRED_THING']],
    ['searchForUser started takenOther addedOther approvedOther 9s', []],
    ['searchForUser started found taken pick added approved 9s', []],
    // The picked one joins only after the first attempt.
    ['searchForUser started found pick addedTwin added searchForUser', ['SUCCESS.BINDING']],
    ['search started cancelled addedOther approvedOther 5s', ['ERROR.NO_PAIRED_THING']],
    // Found while the phone was locked: the search starts anew.
    ['searchForUser started lock idle unlock 9s started found finished 9s', []],
    ['searchForUser started lock idle unlock 10s', ['ERROR.START_DISCOVERY_FAILED']],
    ['searchForUser started lock 300s', []],

    ['remove removing deleted 9s removed', ['SUCCESS.UNBINDING']],
    ['remove removing deletedOther', ['SUCCESS.UNBINDING']],
    ['remove removing removed 1s', ['ERROR.NO_REMOVED_THING']],
    ['remove removing notRemoved 1s deleted', ['ERROR.REMOVAL_FAILED', 'SUCCESS.UNBINDING']],
    // Somebody else has removed another one before.
    ['deletedOther 1s remove removing removed 1s', ['ERROR.NO_REMOVED_THING']],
    ['remove removing lock idle unlock 5s', ['ERROR.NO_REMOVED_THING']],
    ['remove lock removing deleted removed unlock 1s', ['SUCCESS.UNBINDING']],
    ['remove removing lock idle mute unlock 15s', ['ERROR.NO_ANSWER']],
    ['remove removing leave removed 9s', []],
    ['remove removing forget 9s', []],

    ['force removing deleted removed', ['SUCCESS.UNBINDING_FORCED']],
    ['force removing deletedOther removed 1s', ['ERROR.UNKNOWN']],
    ['force lock removing deleted removed unlock 1s', ['SUCCESS.UNBINDING_FORCED']],
    ['force 59s removing deleted', ['SUCCESS.UNBINDING_FORCED']],
    ['force 60s', ['ERROR.UNKNOWN']],
    // The gateway is still at an ordinary removal.
    ['busy force notRemoved removing deleted', ['SUCCESS.UNBINDING_FORCED']],
    ['busy force 10s', ['ERROR.UNKNOWN']],
  ])('makes the page that fits: %s', async (script, expected) => {
    // A removal needs things to remove, and a forced one shows a plain success at once if its
    // thing is not in the home. The second thing lets a script remove the wrong one.
    if (/remove|force/.test(script)) {
      await play('added addedOther');
      TestBed.inject(BindingActions).setBindingPairedThingUID(dimmer.uid);
    }
    await play(script);
    // Compares the whole list, so a second page for the same outcome fails as well.
    expect(pages).toEqual(expected);
  });

  // Covers the single answer about the beginning. Without `started`, a search has failed after 10
  // s. With `slow`, the gateway accepts after 7 s, and a start at 12 s still counts, so the wait
  // cannot simply run from the moment of sending.
  it.each([
    ['search started', { success: true }],
    ['search 10s', { success: false, errorType: 'START_DISCOVERY_FAILED' }],
    ['slow search 12s started', { success: true }],
    ['remove removing', { success: true }],
    ['remove 10s', { success: false, errorType: 'START_REMOVE_FAILED' }],
  ])('tells whether the gateway begins: %s', async (script, expected) => {
    TestBed.inject(BindingActions).setBindingPairedThingUID(dimmer.uid);
    await play(script);
    expect(results).toEqual([expected]);
    // A run that has not begun gives its failure to the caller alone. Showing a page too would
    // tell the user twice.
    expect(pages).toEqual([]);
  });

  // The columns are the title, the script after the first `search`, what ends the wait, and how
  // many cancellations are sent. In the row that never begins, 9 s and 1 s make up the 10 s
  // allowed for a start, and nothing is cancelled.
  it.each([
    ['begins at that moment', 'busy drop search', 'cancelled', 1],
    ['begins late', 'drop search 6s started 1s', 'cancelled', 1],
    ['never begins', 'drop search 9s', '1s', 0],
    ['is under way', 'started busy leave search 1s', 'cancelled', 1],
    ['goes on without a word', 'started busy leave search 9s', '1s', 1],
  ])(
    'waits for a search that the user has left, and that %s',
    async (_, script, end, cancelled) => {
      const { START_DISCOVERY, CANCEL_DISCOVERY } = Request;
      const count = (type: Request) => backend.calls.filter(({ call }) => call === type).length;
      await play(`search ${script}`);
      // The second search has been asked for by now, but its request must be held back until the
      // first is over.
      expect(count(START_DISCOVERY)).toBe(1);
      await play(`idle ${end}`);
      expect(count(START_DISCOVERY)).toBe(2);
      expect(count(CANCEL_DISCOVERY)).toBe(cancelled);
      // Drops what the first search has answered. `prepare` reads the variable at each push, so
      // later answers land in the new array.
      results = [];
      await play('started');
      expect(results).toEqual([{ success: true }]);
    },
  );

  // The removal carries a search for the chosen type as its rival, and `busy` makes the gateway
  // say that this search is running.
  it('ends an earlier search before a removal', async () => {
    const { CANCEL_DISCOVERY, START_REMOVING } = Request;
    await play('busy remove');
    const calls = backend.calls.map(({ call }) => call as Request);
    // Questions and other calls are left out, so only the order of these two matters: cancel
    // first, then remove.
    expect(calls.filter((call) => [CANCEL_DISCOVERY, START_REMOVING].includes(call))).toEqual([
      CANCEL_DISCOVERY,
      START_REMOVING,
    ]);
  });

  it('lets the user pick one of the chosen type', async () => {
    // The same device is reported twice and another type once, yet one candidate remains.
    await play('searchForUser started found found foundOther');
    expect(waiter.thingCandidates()).toEqual([candidate]);
    waiter.confirmCandidateSelection(candidate);
    // The pick has ended the run, so the cancellation that follows must not open an error page.
    await play('cancelled 9s');
    expect(pages).toEqual([]);
    expect(selectBinding(store.getState()).selectedThingCandidate).toEqual(candidate);
  });

  // The optional third column tells whether the gateway answers the approval. The limits lie close
  // together: a thing after 59 s is still taken, while 65 s without one is a failure. After a loss
  // of 60 s, the thing may still come once the phone is back.
  it.each([
    ['added approved approved', true],
    ['59s added approved', true],
    ['lock added unlock 1s', true],
    ['65s', false],
    // Reports were lost while the phone was locked.
    ['lock 60s unlock added', true],
    ['lock 60s unlock 5s', false],
    ['10s added approved', true, false],
    ['lock 5s added unlock 1s', true, false],
    // Somebody else adds a device.
    ['addedOther approvedOther 9s added approved', true],
    ['lock addedTwin added unlock 1s', true],
    ['addedTwin 65s', false],
  ])('takes the picked one into the home: %s', async (script, success, isAnswered = true) => {
    // A request without an answer may have worked, so it counts as sent and the wait for the thing
    // goes on. Only a refusal ends it early.
    if (!isAnswered) delete backend.results[Request.APPROVE_THING_CANDIDATE];
    waiter.approveThingCandidate(candidate).subscribe((result) => results.push(result));
    await play(script);
    expect(results).toEqual([success ? { success } : { success, errorType: 'PAIRING_FAILED' }]);
    // The paired thing is set on success alone, and by the uid of the picked device, so `twin`
    // leaves it null.
    expect(selectBinding(store.getState()).pairedThingUID).toBe(success ? dimmer.uid : null);
    expect(pages).toEqual([]);
  });

  it('tells of a refused approval', async () => {
    backend.refused.add(Request.APPROVE_THING_CANDIDATE);
    await play('addedTwin');
    waiter.approveThingCandidate(candidate).subscribe((result) => results.push(result));
    // No time passes, so the refusal itself must bring the failure, not the end of a wait. The
    // twin in the home must not turn it into a success.
    await play('0s');
    expect(results).toEqual([{ success: false, errorType: 'PAIRING_FAILED' }]);
  });

  it('gives a new thing its name and look, and one that replaces another keeps them', async () => {
    const metaInfo = TestBed.inject(ThingMetaInfoService);
    await play('search started added approved');
    expect(metaInfo.getMetaInfo(dimmer.uid)).toMatchObject({
      icon: 'flush-mount-dimmer',
      voiceName: 'THING_CATEGORIES.DIMMER',
    });
    // Stands for a choice of the user, which the second search must not overwrite.
    void metaInfo.changeMetaInfo(dimmer.uid, { icon: 'custom_sun' });
    // Without `added`, the approval names a thing that the home already has. That is how a
    // replacement looks.
    await play('search started approved');
    expect(metaInfo.getMetaInfo(dimmer.uid)).toMatchObject({ icon: 'custom_sun' });
  });

  it('says so when another thing has come or gone', async () => {
    await play('search started addedOther approvedOther');
    expect(pages).toEqual(['SUCCESS.BINDING']);
    // The binding follows the thing that really came: the chosen type changes from the dimmer's to
    // that of `plug`, without the `:1` of its definition.
    expect(selectBinding(store.getState())).toMatchObject({
      chosenThingTypeUID: 'qzm:marvik:socket',
      pairedThingUID: plug.uid,
    });
    // The paired thing is now `plug`, so the removal is meant for it. As `deleted` takes the
    // dimmer away, a second notice is due.
    await play('added remove removing deleted');
    expect(notices).toEqual([
      expect.stringContaining('MODAL_THING_TYPE_CHANGED'),
      expect.stringContaining('MODAL_DIFFERENT_THING_REMOVED'),
    ]);
  });
});
