/*
 * Checks the detail page of a phone against a fake backend and a store that already holds a home
 * and three scenarios. The first test looks at which scenarios are listed and for which reason,
 * the second at how the page recovers when the geofence assignments can't be loaded. Both open the
 * page for the phone `mia`, so the fixtures refer to that uuid.
 */
import { TestBed } from '@angular/core/testing';
import { Logger } from '@hb/base-ui/util';
import { ConnectionEvent, createMessage, FakeCommunicationService } from '@hb/core/backend';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { UserDeviceManagementDetailComponent } from './user-device-management-detail.component';

const SUBSCRIPTION = 'application/vnd.hearthbloom.event-subscription-v2+json';
const home = { uid: 'home', lat: 51, lng: 10, radius: 400 };
const writing = { category: 'PUSH_MESSAGE', configuration: { recipients: ['mia'] } };
/**
 * The uid `a` leads to a phone only through the assignment that the backend returns. Without that
 * answer nothing links this trigger to `mia`.
 */
const waiting = { category: 'GEOLOCATION', configuration: { geofenceAssignmentUID: 'a' } };
/**
 * `both` has two reasons to be listed, `message` has one, and `other` has none and must not show
 * up.
 */
const scenarios = {
  both: { uid: 'both', label: 'Willkommen', triggers: [waiting], actions: [writing] },
  message: { uid: 'message', label: 'Wäsche', actions: [writing] },
  other: { uid: 'other', label: 'Gute Nacht', triggers: [{ category: 'TIME' }] },
};

describe('UserDeviceManagementDetailComponent', () => {
  let backend: FakeCommunicationService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    backend = TestBed.inject(FakeCommunicationService);
    TestBed.inject(StoreService).dispatch(
      { type: 'GET_GEOFENCES_FINISHED', payload: { home } },
      { type: 'GET_SCENARIOS_AFTER', payload: scenarios },
    );
  });

  async function openPage(): Promise<HTMLElement> {
    const fixture = TestBed.createComponent(UserDeviceManagementDetailComponent);
    fixture.componentRef.setInput('userDevice', { uuid: 'mia', label: 'Mias Handy' });
    await fixture.whenStable();
    return fixture.nativeElement;
  }

  it('names each scenario once, with the reason that counts', async () => {
    // Two phones share the assignment, so the page has to search the list and not just compare its
    // first entry.
    const assignment = { uid: 'a', geofenceUID: 'home', deviceUUIDs: ['ben', 'mia'] };
    backend.results[SUBSCRIPTION] = { content: [assignment] };
    const rows = [...(await openPage()).querySelectorAll('hbc-list-view-content-item')];
    expect(
      rows.map((row) => [
        (row as HTMLElement).innerText.trim(),
        row.querySelector('[role=img]')!.getAttribute('aria-label'),
      ]),
    ).toEqual([
      ['Willkommen', 'USER_DEVICE_MANAGEMENT_DETAIL.LOCATION'],
      ['Wäsche', 'USER_DEVICE_MANAGEMENT_DETAIL.NOTIFICATION'],
    ]);
  });

  it('tries again by hand and with each new connection as long as that is unknown', async () => {
    vi.spyOn(Logger, 'log').mockReturnValue();
    // The request fails as long as it is in `refused`, although a result is set for it in the next
    // line.
    backend.refused.add(SUBSCRIPTION);
    backend.results[SUBSCRIPTION] = { content: [] };
    const page = await openPage();
    const connect = () => {
      backend.event$.next(createMessage(ConnectionEvent.CLOSED));
      backend.event$.next(createMessage(ConnectionEvent.ESTABLISHED));
    };
    const countRequests = () => backend.calls.filter(({ call }) => call === SUBSCRIPTION).length;
    const failure = 'USER_DEVICE_MANAGEMENT_DETAIL.ERROR';
    expect(page.innerText).toContain(failure);
    expect(page.innerText).not.toContain('USER_DEVICE_MANAGEMENT_DETAIL.LIST');

    page.querySelector('button')!.click();
    // The failure text is there from the first try already, so only the count of requests shows
    // that the press led to a second one.
    await vi.waitUntil(() => countRequests() > 1 && page.innerText.includes(failure));
    backend.refused.clear();
    connect();
    // `Wäsche` needs no assignment, since it writes to `mia`. It shows that the list has come,
    // even with an empty mapping.
    await vi.waitUntil(() => page.innerText.includes('Wäsche'));
    const requests = countRequests();
    connect();
    // Once the assignments are known, a new connection is no reason to ask again.
    expect(countRequests()).toBe(requests);
  });
});
