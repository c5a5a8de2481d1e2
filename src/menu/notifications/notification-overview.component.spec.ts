import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { provideFakeHome } from '@hb/testing';
import { NotificationOverviewComponent } from './notification-overview.component';

const REQUEST = 'GET /notification-service/api/v1/notifications?offset=0&number=20';

it.each([
  [[], 'NOTIFICATION_OVERVIEW.EMPTY_MESSAGE'],
  [{ error: 'none' }, 'NOTIFICATION_OVERVIEW.ERROR_MESSAGE'],
  [[{ body: null }], 'NOTIFICATION_OVERVIEW.DEFAULT_SUBJECT'],
  [
    [{ body: { message: 'Offen:<br><b>Bad</b> &amp; Küche (&lt; 5&nbsp;°C)' } }],
    'Offen: Bad & Küche (< 5 °C)',
  ],
])('with the answer %j it says %s', async (content, text) => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const backend = TestBed.inject(FakeCommunicationService);
  backend.answers[REQUEST] = { content };
  const fixture = TestBed.createComponent(NotificationOverviewComponent);
  await vi.waitFor(() => expect(fixture.nativeElement.textContent).toContain(text));
  expect(backend.calls.filter(({ call }) => call === REQUEST)).toHaveLength(1);
});
