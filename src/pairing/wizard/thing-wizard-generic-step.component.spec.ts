/*
 * Checks how a wizard page waits for the end of a removal, using fake timers and a fake backend.
 * Each test starts from a page that has just appeared, feeds it socket events, connection changes
 * or silence, and compares the actions that reach the bus with `sent`. The order in `sent`
 * matters, since the back listener has to speak before the page leaves.
 */
import { TestBed } from '@angular/core/testing';
import { Logger } from '@hb/base-ui/util';
import { FakeCommunicationService } from '@hb/core/backend';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import {
  DiscoveryEventType as Event,
  type ThingWizardAction,
  ThingWizardActionService,
  wizardServices,
} from '@hb/pairing/data';
import { provideFakeHome } from '@hb/testing';
import { ThingWizardGenericStepComponent } from './thing-wizard-generic-step.component';

// Time moves only through `advanceTimersByTimeAsync`, which also runs the microtasks between
// timers.
describe('ThingWizardGenericStepComponent', () => {
  let sent: unknown[];
  let page: ThingWizardGenericStepComponent;
  const report = (contentType: string) =>
    TestBed.inject(FakeCommunicationService).event$.next({ header: { contentType }, body: null });

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(Logger, 'log').mockReturnValue();
    TestBed.configureTestingModule({ providers: [provideFakeHome(), wizardServices] });
    sent = [];
    // A navigation is recorded as its bare page number, any other action as its type, so leaving
    // backwards gives `[7, 'back']`.
    TestBed.inject(ThingWizardActionService)
      .getThingWizardAction()
      .subscribe(({ type, params }) => sent.push(type === 'navigateTo' ? params : type));
    const goTo = (pageId: number): ThingWizardAction => ({ type: 'navigateTo', params: pageId });
    const fixture = TestBed.createComponent(ThingWizardGenericStepComponent);
    // Two listeners share one content type on purpose: the last one wins, so page 3 is expected
    // and never page 2.
    fixture.componentRef.setInput('step', {
      pageId: 1,
      proceeders: [
        { type: 'EVENT', action: { type: 'listenToBackNavigation', params: { action: goTo(7) } } },
        ...[2, 3].map((pageId) => ({
          type: 'EVENT',
          action: {
            type: 'listenToSocket',
            params: { 'content-type': Event.REMOVE_THING_FINISHED, action: goTo(pageId) },
          },
        })),
      ],
    });
    page = fixture.componentInstance;
    page.onViewAppearStarts();
  });

  afterEach(() => {
    vi.useRealTimers();
  });

  it('goes on once with the end of a removal, not again when the user comes back', async () => {
    report(Event.DISCOVERY_FINISHED);
    report(Event.REMOVE_THING_FINISHED);
    // Even zero milliseconds are needed here, because the page takes the event through
    // `asapScheduler` and not within the `next` call.
    await vi.advanceTimersByTimeAsync(0);
    expect(sent).toEqual([3]);
    page.onViewDisappearStarts();
    page.onViewAppearStarts();
    await vi.advanceTimersByTimeAsync(200_000);
    expect(sent).toEqual([3]);
  });

  it('goes back after a loss of the connection, for the end may be lost with it', async () => {
    for (const payload of [WebsocketStatus.DISCONNECTED, WebsocketStatus.CONNECTED]) {
      TestBed.inject(StoreService).dispatch({ type: 'SET_SOCKET_CONNECTION_STATUS', payload });
    }
    await vi.advanceTimersByTimeAsync(0);
    expect(sent).toEqual([7, 'back']);
  });

  it('gives up after a long silence, but not while another page lies on it', async () => {
    await vi.advanceTimersByTimeAsync(140_000);
    // An unrelated event restarts the silence: 280 seconds pass in total, yet neither half reaches
    // the limit.
    report(Event.DISCOVERY_FINISHED);
    await vi.advanceTimersByTimeAsync(140_000);
    page.onViewDisappearStarts();
    await vi.advanceTimersByTimeAsync(200_000);
    expect(sent).toEqual([]);
    // Coming back starts a fresh wait, so the 200 seconds under the other page do not count, but
    // the next 150 do.
    page.onViewAppearStarts();
    await vi.advanceTimersByTimeAsync(150_000);
    expect(sent).toEqual([7, 'createStatusStep']);
  });
});
