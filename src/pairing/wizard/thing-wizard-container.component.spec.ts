/*
 * Plays both the user and the gateway against a rendered thing wizard and checks where it ends up.
 * Pressing labels on the page stands for the user, events pushed into the fake backend stand for
 * the gateway, and counted requests show what the wizard asked for. The helpers build on one
 * another: open a wizard, choose a type, pass its first pages until a search runs, pick a
 * candidate, let the thing join. Each expects the wizard on the page where the one before it
 * stops. Backend, store and dialogs are set up anew before each test.
 */
import type { ComponentFixture } from '@angular/core/testing';
import { TestBed } from '@angular/core/testing';
import { throwError } from 'rxjs';
import type { NavigationComponent } from '@hb/base-ui/navigation';
import { ModalContainerComponent } from '@hb/base-ui/overlays';
import { Logger } from '@hb/base-ui/util';
import { FakeCommunicationService, type Message } from '@hb/core/backend';
import { WebPageService } from '@hb/core/navigation';
import { ENVIRONMENT, localEnvironment } from '@hb/core/settings';
import { DocumentService } from '@hb/core/storage';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import {
  BindingRequestType as Request,
  DiscoveryEventType as Event,
  selectBinding,
  type ThingWizardAction,
  type WizardStep,
  WizardType,
} from '@hb/pairing/data';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing, deleteThing } from '@hb/things/data';
import { ThingWizardContainerComponent } from './thing-wizard-container.component';

const mediaType = (name: string) => `application/vnd.hearthbloom.${name}+json`;
/**
 * Without an action the step has no proceeders, so it offers no "Next". The waiter steps are built
 * that way: an event or a picked candidate leads on from them.
 */
const step = (pageId: number, title: string, action?: ThingWizardAction): WizardStep => ({
  pageId,
  title,
  proceeders: action && [{ type: 'INTERACTION', text: 'Next', action }],
});
const close: ThingWizardAction = { type: 'close' };
/**
 * Page 2 stands before page 1 on purpose. The tests expect the wizard to open with page 1 and to
 * reach page 2 by its id, so going by the order of the list would fail them.
 */
const type = (uid: string, autoApprove: boolean) => ({
  uid,
  name: uid,
  bindingWizard: {
    preSteps: [step(2, `${uid}: press`, close), step(1, uid, { type: 'navigateTo', params: 2 })],
    waiter: { ...step(1, `${uid}: searching`), autoApprove },
  },
  unbindingWizard: { preSteps: [step(1, 'Remove?', close)], waiter: step(1, 'Removing') },
});
/**
 * Its single first step opens a web page and sends "close" once that page has closed. With "close"
 * the first phase ends, which would start a search.
 */
const account = {
  ...type('a:account', true),
  bindingWizard: {
    preSteps: [
      step(1, 'Log in', {
        type: 'openInBrowser',
        params: { url: 'https://maker', onClose: close },
      }),
    ],
    waiter: step(1, 'a:account: searching'),
  },
};
const radio = type('a:siren', true);
/**
 * The one type with a page after the pairing. Compared with the hub it shows whether the wizard
 * counts and shows the pages of the type that has joined.
 */
const siren = {
  ...radio,
  bindingWizard: { ...radio.bindingWizard, postSteps: [step(0, 'Which tone?', close)] },
};
/**
 * One list feeds both the repository document and the UIDs the gateway says it supports, so a new
 * type has to be added here alone.
 */
const thingTypes = [type('a:plug', false), type('a:hub', true), account, siren];
const categories = [{ name: 'Devices', thingTypes }];
/**
 * The definition UID is the type UID with one more part, so that "a:plug:1" leads back to the type
 * "a:plug".
 */
const plug = createFakeThing([], { uid: 'plug:1', thingDefinitionUID: 'a:plug:1' });
const hub = createFakeThing([], { uid: 'hub:1', thingDefinitionUID: 'a:hub:1' });
const bell = createFakeThing([], { uid: 'siren:1', thingDefinitionUID: 'a:siren:1' });

describe('ThingWizardContainerComponent', () => {
  let backend: FakeCommunicationService;
  let modals: ComponentFixture<ModalContainerComponent>;
  // Stands for the navigation behind the dialog. The tests read the second argument of its last
  // push to learn which thing was opened.
  let stack: { pushComponent: ReturnType<typeof vi.fn> } & Record<string, unknown>;

  beforeEach(() => {
    vi.spyOn(Logger, 'log').mockReturnValue();
    // Pages come at once.
    vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList);
    // The loading page waits for the repository and for this time, whichever takes longer. With 0
    // it goes as soon as the repository is there.
    const environment = localEnvironment();
    TestBed.configureTestingModule({
      providers: [
        provideFakeHome(),
        {
          provide: ENVIRONMENT,
          useValue: { ...environment, globals: { ...environment.globals, minLoadingTime: 0 } },
        },
        {
          provide: DocumentService,
          useValue: {
            downloadResourceFromPath: async () => null,
            findAvailableResourcesPath: async () => '',
            loadNewestVersionOfDocumentByType: async () => ({ version: '', data: categories }),
          },
        },
      ],
    });
    // Dialogs are rendered here and not inside the wizard, so their text can still be read after
    // the wizard has been destroyed.
    modals = TestBed.createComponent(ModalContainerComponent);
    backend = TestBed.inject(FakeCommunicationService);
    // Gives each known request an empty answer first. The answers set below have to come after
    // this loop, or it would wipe them out.
    for (const request of Object.values(Request)) backend.results[request] = undefined;
    backend.results[Request.GET_SUPPORTED_THING_TYPE_UIDS] = thingTypes.map(({ uid }) => uid);
    backend.results[Request.IS_DISCOVERING] = false;
    backend.results[mediaType('event-subscription-v2')] = {
      contentType: mediaType('thing.things-complete-v1'),
      modelDate: 'today',
      content: [],
    };
    TestBed.inject(StoreService).dispatch({
      type: 'SET_SOCKET_CONNECTION_STATUS',
      payload: WebsocketStatus.CONNECTED,
    });
    stack = { pushComponent: vi.fn(), getStackComponentsOfType: () => [] };
  });

  const report = (contentType: string, body: unknown = null) =>
    backend.event$.next({ header: { contentType }, body });
  const countCalls = (type: string) => backend.calls.filter(({ call }) => call === type).length;

  class Wizard {
    /**
     * Destroys the wizard as a real dialog would, so closing also runs its clean-up. The fixture
     * is looked up when the call comes, not when the field is set.
     */
    readonly parentModal = { close: vi.fn(() => this.fixture.destroy()) };
    readonly host: HTMLElement;

    constructor(private readonly fixture: ComponentFixture<ThingWizardContainerComponent>) {
      this.host = fixture.nativeElement;
    }

    /** Waits until this page has come to rest. */
    async shows(title: string): Promise<void> {
      // Several pages can be in the document at once. Comparing with a list of exactly one entry
      // fails while two pages are visible, or none, and the last check waits for the animation to
      // end. The title is matched as a part of the text: "a:plug" also fits "a:plug: press" and
      // the list of types.
      await vi.waitFor(() => {
        const pages = [...this.host.querySelectorAll<HTMLElement>('.hbb-navigation__content > *')];
        const top = pages.filter((page) => page.checkVisibility() && !page.inert);
        expect(top.map((page) => page.textContent)).toEqual([expect.stringContaining(title)]);
        expect(this.host.querySelector('.hbb-navigation--moving')).toBeNull();
      });
    }

    /** In percent, on the page on top. */
    get progress(): string | null | undefined {
      // Pages further down the stack may still have a bar, so the last one in the document counts.
      // The result is undefined when no page has a bar.
      const bars = [...this.host.querySelectorAll('[role="progressbar"]')];
      return bars.at(-1)?.getAttribute('aria-valuenow');
    }

    canPress(label: string): boolean {
      return this.find(label) !== undefined;
    }

    /** A row, a button, or an entry of the top bar. */
    async press(label: string): Promise<void> {
      // A button may be disabled or not rendered yet, so this waits for it. The label goes along
      // as the message, to tell which press failed.
      await vi.waitFor(() => expect(this.canPress(label), label).toBe(true));
      this.find(label)!.click();
      await this.fixture.whenStable();
    }

    /**
     * Looks for the label in the text and in the aria-label, and takes the last match, since pages
     * on top come later in the document. Hidden and inert elements have to be left out by hand,
     * because a click from a script would reach them all the same.
     */
    private find(label: string): HTMLElement | undefined {
      return [
        ...this.host.querySelectorAll<HTMLElement>('button:enabled, [role="button"]'),
      ].findLast(
        (button) =>
          button.checkVisibility() &&
          !button.closest('[inert]') &&
          [button.textContent, button.ariaLabel].some((name) => name?.includes(label)),
      );
    }
  }

  // Everything is set before the first wait, since ngOnInit runs with the first change detection
  // and already reads the inputs. The required wizard type would throw there if it were missing.
  async function open(wizardType: WizardType, inputs: Record<string, unknown> = {}) {
    const fixture = TestBed.createComponent(ThingWizardContainerComponent);
    const wizard = new Wizard(fixture);
    fixture.componentRef.setInput('wizardType', wizardType);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.componentInstance.parentModal = wizard.parentModal;
    fixture.componentInstance.navigationController = stack as unknown as NavigationComponent;
    await fixture.whenStable();
    return wizard;
  }

  async function choose(typeUID: string) {
    const wizard = await open(WizardType.BINDING);
    await wizard.shows('Devices');
    await wizard.press('Devices');
    await wizard.shows(typeUID);
    await wizard.press(typeUID);
    return wizard;
  }

  // The type is passed in because it need not be the chosen one: whoever chooses a plug that needs
  // a hub first goes through the pages of the hub.
  async function search(wizard: Wizard, typeUID: string) {
    await wizard.shows(typeUID);
    await wizard.press('Next');
    await wizard.shows(`${typeUID}: press`);
    await begin(wizard, typeUID);
  }

  async function begin(wizard: Wizard, typeUID: string) {
    // A test may search twice, so the count is compared with the one from before. Exactly one more
    // is wanted: a press that began two searches would fail here.
    const earlier = countCalls(Request.START_DISCOVERY);
    // A button takes no second press for a moment.
    await vi.waitFor(async () => {
      await wizard.press('Next');
      expect(countCalls(Request.START_DISCOVERY)).toBe(earlier + 1);
    });
    // Reported only after the request is out. The wizard waits for this event before it leaves the
    // first steps for the search page.
    report(Event.DISCOVERY_STARTED, { maxDiscoveryTimeout: 60 });
    await wizard.shows(`${typeUID}: searching`);
  }

  async function pick(wizard: Wizard) {
    const { uid, thingDefinitionUID } = plug;
    const properties = { MODEL_ID: 'Found' };
    // Not approved by itself, so the user has to pick the candidate and confirm it before the
    // wizard asks for the approval.
    report(Event.THING_CANDIDATE_DISCOVERED, {
      ...{ uid, thingDefinitionUID, properties },
      autoApproved: false,
    });
    await wizard.shows('Found');
    await wizard.press('Found');
    await wizard.press('CONFIRM_CANDIDATE');
  }

  const join = (thing: typeof plug) => {
    // The store has to know the thing before the approval is reported, since the wizard looks it
    // up there by its UID to open its page.
    TestBed.inject(StoreService).dispatch(addThing(thing));
    report(Event.THING_APPROVED, thing.uid);
  };

  it('searches anew after a refused approval, and ends at the page of the new thing', async () => {
    const wizard = await choose('a:plug');
    await search(wizard, 'a:plug');
    backend.refused.add(Request.APPROVE_THING_CANDIDATE);
    await pick(wizard);
    await wizard.shows('PAIRING_FAILED');
    // The plug has two first steps, the search and the page of the outcome, four in all. The
    // search is the third, 3 / 4 = 75, and a failure leaves the bar where it was.
    expect(wizard.progress).toBe('75');
    await wizard.press('BUTTON_LABEL_FAIL');

    await wizard.shows('a:plug: press');
    backend.refused.clear();
    await begin(wizard, 'a:plug');
    await pick(wizard);
    // Nothing can stop the plug any more.
    expect(wizard.canPress('TOP_BAR.BACK')).toBe(false);
    join(plug);
    await wizard.shows('SUCCESS.BINDING');
    expect(wizard.progress).toBe('100');
    expect(countCalls(Request.START_DISCOVERY)).toBe(2);
    await wizard.press('BUTTON_LABEL_SUCCESS');
    await vi.waitFor(() => expect(wizard.parentModal.close).toHaveBeenCalledOnce());
    // The page of the new thing is opened behind the dialog, and closing has destroyed the wizard,
    // which empties the variables.
    expect(stack.pushComponent.mock.lastCall![1]).toMatchObject({ thingUID: plug.uid });
    expect(selectBinding(TestBed.inject(StoreService).getState()).variables).toEqual({});
  });

  it.each([
    ['back', 'TOP_BAR.BACK'],
    ['cancel', 'THING_BINDING_WIZARD.CANCEL'],
  ])('drops a search that has not begun when the user presses %s', async (_, button) => {
    const wizard = await choose('a:plug');
    await wizard.shows('a:plug');
    await wizard.press('Next');
    await wizard.shows('a:plug: press');
    // Leaves the wizard waiting: the start has been requested, but no event has told yet that the
    // search runs.
    await wizard.press('Next');
    backend.results[Request.IS_DISCOVERING] = true;
    await wizard.press(button);
    expect(countCalls(Request.CANCEL_DISCOVERY)).toBe(1);
    // The event comes too late. The wizard has dropped its question by then, so no search page may
    // open over the one the user went back to.
    report(Event.DISCOVERY_STARTED, { maxDiscoveryTimeout: 60 });
    if (button === 'TOP_BAR.BACK') await wizard.shows('a:plug');
    else expect(wizard.parentModal.close).toHaveBeenCalledOnce();
  });

  it('leaves the next wizard alone when a picked thing joins late', async () => {
    const wizard = await choose('a:plug');
    await search(wizard, 'a:plug');
    await pick(wizard);
    // The approval has been sent already and goes on without the wizard. The thing still gets its
    // name, which the one label request shows, but it must not enter the binding state, where a
    // later wizard would take it for its own.
    await wizard.press('THING_BINDING_WIZARD.CANCEL');
    join(plug);
    const naming = mediaType('thing.thing-label-change-request-v1');
    await vi.waitFor(() => expect(countCalls(naming)).toBe(1));
    expect(selectBinding(TestBed.inject(StoreService).getState()).pairedThingUID).toBeNull();
  });

  it("hears nothing of a maker's page that closes after the user has gone back", async () => {
    // Keeps the web page open until the test closes it, long after the user has moved on to
    // another type.
    const visit = Promise.withResolvers<void>();
    vi.spyOn(TestBed.inject(WebPageService), 'visit').mockReturnValue(visit.promise);
    const wizard = await choose('a:account');
    await wizard.shows('Log in');
    await wizard.press('Next');
    await wizard.press('TOP_BAR.BACK');
    await wizard.shows('a:plug');
    await wizard.press('a:plug');
    await wizard.press('Next');
    // If the wizard still listened, the "close" of the account would end the first steps of the
    // plug and begin a search. That is why no start may have been counted.
    visit.resolve();
    await wizard.shows('a:plug: press');
    expect(countCalls(Request.START_DISCOVERY)).toBe(0);
  });

  it('goes on only once it knows what the gateway wants first', async () => {
    // Bound before the spy takes its place. Otherwise the requests passed on would end up in the
    // mock again, without end.
    const requestContent = backend.requestContent.bind(backend);
    const spy = vi.spyOn(backend, 'requestContent').mockImplementation((message: Message) => {
      const isAsked = message.header.contentType === Request.GET_THING_TYPE_PREREQUISITES;
      return isAsked ? throwError(() => new Error('offline')) : requestContent(message);
    });
    const wizard = await choose('a:plug');
    await vi.waitFor(() => expect(modals.nativeElement.textContent).toContain('NO_ANSWER'));
    spy.mockRestore();
    // Closing the notice unlocks the list of types, so the same type can be chosen again, this
    // time with an answer.
    modals.nativeElement.querySelector('button')!.click();
    await wizard.press('a:plug');
    await wizard.press('Next');
    await wizard.shows('a:plug: press');
  });

  it('names a found thing by its type when the gateway tells nothing else of it', async () => {
    const wizard = await choose('a:plug');
    await search(wizard, 'a:plug');
    const { uid, thingDefinitionUID } = plug;
    // Comes without properties, unlike the candidate in pick, so only the type is left to name it
    // by.
    report(Event.THING_CANDIDATE_DISCOVERED, { uid, thingDefinitionUID, autoApproved: false });
    await vi.waitFor(() => expect(wizard.canPress('a:plug')).toBe(true));
  });

  it('adds another thing first where one is needed, and then leads no way back to it', async () => {
    const prerequisites = Request.GET_THING_TYPE_PREREQUISITES;
    backend.results[prerequisites] = { dependentThingTypeUID: 'a:hub' };
    const wizard = await choose('a:plug');
    await search(wizard, 'a:hub');
    join(hub);
    await wizard.shows('TEXT_BEFORE_NEXT');
    // Both wizards share one bar. Each has four pages, two first steps, a search and an outcome,
    // so the outcome of the hub is page 4 of 8.
    expect(wizard.progress).toBe('50');
    // The gateway is asked about the plug again once the hub has joined. With the old answer the
    // wizard would ask for a hub once more.
    backend.results[prerequisites] = {};
    await wizard.press('BUTTON_LABEL_SUCCESS');
    await wizard.shows('a:plug');
    expect(wizard.canPress('TOP_BAR.BACK')).toBe(false);
    expect(wizard.parentModal.close).not.toHaveBeenCalled();
  });

  // What joins is of another type than what was chosen. A siren in place of the hub brings its
  // tone page along: the outcome is page 4 of 5, so 80. A hub in place of the siren drops that
  // page, and the outcome is the last one at 100.
  it.each([
    ['a:hub', bell, '80', true],
    ['a:siren', hub, '100', false],
  ])('goes on with the pages of what has joined: %s', async (typeUID, thing, progress, hasTone) => {
    const wizard = await choose(typeUID);
    await search(wizard, typeUID);
    join(thing);
    await wizard.shows('SUCCESS.BINDING');
    expect(wizard.progress).toBe(progress);
    await wizard.press('BUTTON_LABEL_SUCCESS');
    if (hasTone) {
      await wizard.shows('Which tone?');
      expect(wizard.progress).toBe('100');
      await wizard.press('Next');
    }
    await vi.waitFor(() => expect(wizard.parentModal.close).toHaveBeenCalledOnce());
    expect(stack.pushComponent.mock.lastCall![1]).toMatchObject({ thingUID: thing.uid });
  });

  it('leaves a help that is still open where it is', async () => {
    const help = await open(WizardType.MANUAL);
    await help.shows('Devices');
    const wizard = await choose('a:hub');
    // The test bed takes it away for the second one.
    document.body.append(help.host);
    // Both wizards are alive during these steps. If they shared one bus, the help would follow the
    // actions of the other and leave its list.
    await search(wizard, 'a:hub');
    join(hub);
    await wizard.shows('SUCCESS.BINDING');
    await help.shows('Devices');
  });

  it('lets the user make another choice after one that leads nowhere', async () => {
    const entries = [
      { id: 'low', label: 'Low' },
      { id: 'high', label: 'High', action: close },
    ];
    const tone: WizardStep = {
      ...step(0, 'Which tone?', { type: 'inputValueAction', params: { inputId: 'TONE' } }),
      inputs: [{ type: 'ENUM_LIST', inputId: 'TONE', params: { entries } }],
    };
    const wizard = await open(WizardType.CUSTOM, {
      customWizard: { title: 'Tones', steps: [tone] },
    });
    await wizard.press('Low');
    await wizard.press('Next');
    // "Low" has no action, so the press leads nowhere and the button stays locked. Choosing
    // another entry has to unlock it.
    expect(wizard.canPress('Next')).toBe(false);
    await wizard.press('High');
    await vi.waitFor(async () => {
      await wizard.press('Next');
      expect(wizard.parentModal.close).toHaveBeenCalled();
    });
  });

  it('ends well when somebody else has removed the thing during the first steps', async () => {
    const store = TestBed.inject(StoreService);
    store.dispatch(addThing(plug));
    const wizard = await open(WizardType.UNBINDING, { thingUID: plug.uid });
    await wizard.shows('Remove?');
    // The thing goes while the first page is still open. The next press then ends in success
    // without asking the gateway to remove anything.
    store.dispatch(deleteThing(plug.uid));
    await wizard.press('Next');
    await wizard.shows('SUCCESS.UNBINDING');
    await wizard.press('BUTTON_DONE');
    await vi.waitFor(() => expect(wizard.parentModal.close).toHaveBeenCalledOnce());
    expect(countCalls(Request.START_REMOVING)).toBe(0);
  });

  it.each([
    ['has gone', 'gone', 'GENERIC_POPUP'],
    ['has no instructions', 'radio:1', 'NO_UNBINDING_WIZARD'],
  ])('says so when the thing to remove %s', async (_, thingUID, text) => {
    // Its type is not in the repository, so the thing is found but has no steps. The thing "gone"
    // is not in the store at all and gets the general text.
    const radio = createFakeThing([], { uid: 'radio:1', thingDefinitionUID: 'a:radio:1' });
    TestBed.inject(StoreService).dispatch(addThing(radio));
    const wizard = await open(WizardType.UNBINDING, { thingUID });
    await vi.waitFor(() => expect(wizard.parentModal.close).toHaveBeenCalledOnce());
    await vi.waitFor(() => expect(modals.nativeElement.textContent).toContain(text));
  });
});
