/*
 * Runs the loading of the repository against a fake gateway and a stubbed document service, while
 * the document itself goes through the real reader. Each test sets documents first and then calls
 * load, which gives the gateway its answer, lets the time pass and checks the store. What the
 * loader emits ends up in results, and the titles of the messages to the user in notices.
 */
import { TestBed } from '@angular/core/testing';
import { Logger } from '@hb/base-ui/util';
import { FakeCommunicationService } from '@hb/core/backend';
import { DocumentService } from '@hb/core/storage';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { selectThingRepository } from './binding.actions';
import { BindingRequestType } from './media-types';
import { ThingRepositoryService } from './thing-repository.service';
import { WizardNoticeService } from './wizard-notice.service';
import { wizardServices } from './wizard-services';

const { GET_SUPPORTED_THING_TYPE_UIDS } = BindingRequestType;
/**
 * A uid, a name and one page with an id are enough to get through the reader, so a test adds just
 * the detail it is about.
 */
const type = (uid: string, preSteps: unknown = [{ pageId: 0 }]) => ({
  uid,
  name: uid,
  bindingWizard: { preSteps },
});
const plugs = { name: 'plugs', thingTypes: [type('plug'), type('big plug')] };
const lamps = { name: 'lamps', thingTypes: [type('lamp')] };

describe('ThingRepositoryService', () => {
  /** The newest document, and the one that came with the app. */
  let documents: unknown[];
  let notices: string[];
  let results: unknown[];

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(Logger, 'log').mockReturnValue();
    // Looks into documents only when it is called, so a test can still set them after this hook.
    // With a single entry, the shipped copy is undefined.
    const loadNewestVersionOfDocumentByType = async (_type: string, isShipped: boolean) => ({
      version: '',
      data: documents[isShipped ? 1 : 0],
    });
    TestBed.configureTestingModule({
      providers: [
        provideFakeHome(),
        wizardServices,
        { provide: DocumentService, useValue: { loadNewestVersionOfDocumentByType } },
      ],
    });
    [notices, results] = [[], []];
    TestBed.inject(WizardNoticeService).notice$.subscribe(({ title }) => notices.push(title));
  });

  afterEach(() => {
    vi.useRealTimers();
  });

  const load = async (supported?: unknown) => {
    const backend = TestBed.inject(FakeCommunicationService);
    // Without an answer here the request stays open, which is what the timeout case needs.
    if (supported) backend.results[GET_SUPPORTED_THING_TYPE_UIDS] = supported;
    TestBed.inject(ThingRepositoryService)
      .loadThingRepository()
      .subscribe((repository) => results.push(repository));
    // Goes past both the 2000 ms pause before a retry and the time limit. The async variant also
    // lets the promises of the document service settle in between.
    await vi.advanceTimersByTimeAsync(10_000);
    expect(selectThingRepository(TestBed.inject(StoreService).getState())).toEqual(results[0]);
  };

  it('offers what the gateway supports, in the order of the document', async () => {
    // The gateway names the lamp first, yet the plugs stay in front. The big plug and the camera
    // are not supported, the siren is not described, and the broken category has no types.
    documents = [
      [plugs, { name: 'broken' }, lamps, { name: 'cameras', thingTypes: [type('camera')] }],
    ];
    await load(['lamp', 'plug', 'siren']);
    expect(results).toEqual([
      { categories: [{ name: 'plugs', thingTypes: [type('plug')] }, lamps] },
    ]);
  });

  it.each([
    ['without a uid', { name: 'lamp' }],
    ['whose page has no id', type('lamp', [{ title: 'A' }])],
    ['whose pages are no list', type('lamp', { pageId: 0 })],
  ])('leaves out a type %s', async (_fault, defective) => {
    documents = [[{ ...plugs, thingTypes: [defective, type('plug')] }], [lamps]];
    await load(['lamp', 'plug']);
    expect(results).toEqual([{ categories: [{ name: 'plugs', thingTypes: [type('plug')] }] }]);
  });

  it('loses nothing else with an odd detail', async () => {
    const message = { header: { contentType: 'test' }, body: { mode: null } };
    const button = (action?: unknown) => ({ type: 'INTERACTION', action });
    const oddButtons = [
      { type: 'HINT' },
      null,
      button(null),
      button({ type: 'explode' }),
      button({ type: 'sendToBackend', params: {} }),
      button({ type: 'sendToGateway', params: { message, onError: { errorTypes: null } } }),
    ];
    // The null entry is gone and the null action is dropped from its button. The sendToBackend
    // action without usable params has become a popup, and the errorTypes that are no list are
    // missing from onError.
    const buttons = [
      { type: 'HINT' },
      button(),
      button({ type: 'explode' }),
      button({ type: 'popup' }),
      button({ type: 'sendToGateway', params: { message, onError: {} } }),
    ];
    const lamp = (proceeders: unknown) => type('lamp', [{ pageId: 0, proceeders }]);
    // The unbinding wizard has no list of pages, so it is left out while the type stays.
    const oddLamp = { ...lamp(oddButtons), unbindingWizard: { preSteps: {} } };
    documents = [[{ ...lamps, thingTypes: [oddLamp] }]];
    await load(['lamp']);
    expect(results).toEqual([{ categories: [{ ...lamps, thingTypes: [lamp(buttons)] }] }]);
  });

  it('takes the copy that came with the app when the newest one is of no use', async () => {
    documents = [[{ name: 'plugs', thingTypes: [{}] }], [lamps]];
    await load(['lamp']);
    expect(results).toEqual([{ categories: [lamps] }]);
  });

  // In the second row both sources fail, and the gateway is the one reported.
  it.each([
    ['REPOSITORY_TIMEOUT', [plugs], undefined],
    ['REPOSITORY_NO_GATEWAY_CONNECTION', null, 'no list'],
    ['REPOSITORY_NO_INTERNET_CONNECTION', null, ['plug']],
    ['REPOSITORY_NO_THING_TYPES', [plugs], ['lamp']],
  ])('tells the user: %s', async (errorType, document, supported) => {
    documents = [document, null];
    await load(supported);
    expect(results).toEqual([null]);
    expect(notices).toEqual([`THING_BINDING.ERROR.${errorType}.TITLE`]);
  });
});
