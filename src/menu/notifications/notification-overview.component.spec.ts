/*
 * Runs the list of messages against a fake backend whose answers are keyed by the full request,
 * offset included. The first test checks what the page says about one answer, the second how news
 * are joined with the pages loaded earlier when the app is shown again.
 */
import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { provideFakeHome } from '@hb/testing';
import { NotificationOverviewComponent } from './notification-overview.component';

const PATH = 'GET /notification-service/api/v1/notifications';
const REQUEST = `${PATH}?offset=0&number=20`;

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
  // Later pages have another offset and do not count here; a failed or empty first page must not
  // be asked for again by itself.
  expect(backend.calls.filter(({ call }) => call === REQUEST)).toHaveLength(1);
});

it('looks for news when the app comes to the front, and keeps the older messages', async () => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const { answers } = TestBed.inject(FakeCommunicationService);
  const show = (request: string, ...subjects: readonly string[]) =>
    (answers[request] = { content: subjects.map((subject) => ({ body: { subject } })) });
  show(REQUEST, 'b', 'c');
  show(`${PATH}?offset=20&number=20`, 'd');
  // An empty page ends the list, so no request for offset 60 follows.
  show(`${PATH}?offset=40&number=20`);
  const fixture = TestBed.createComponent(NotificationOverviewComponent);
  const page: HTMLElement = fixture.nativeElement;
  const expectSubjects = (...subjects: readonly string[]) =>
    vi.waitFor(() => {
      const rows = [...page.querySelectorAll('hbc-list-view-content-item')];
      expect(rows.map(({ textContent }) => textContent.trim())).toEqual(subjects);
    });
  await expectSubjects('b', 'c', 'd');

  // Of 'a' and 'b' just 'a' is new. With no times to sort by, it stays where it was added, at the
  // end.
  show(REQUEST, 'a', 'b');
  document.dispatchEvent(new Event('visibilitychange'));
  await expectSubjects('b', 'c', 'd', 'a');
  // None of these is known: those in between are still to come.
  show(REQUEST, 'x', 'y');
  // The list begins anew with 'x' and 'y', so the next offset is 20 once more, and 'z' takes the
  // place of 'd'.
  show(`${PATH}?offset=20&number=20`, 'z');
  document.dispatchEvent(new Event('visibilitychange'));
  await expectSubjects('x', 'y', 'z');
});
