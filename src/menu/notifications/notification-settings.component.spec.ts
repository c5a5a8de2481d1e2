/*
 * Works the switches of the settings page against a fake backend and looks at which are on, which
 * toasts show and how often the topics are loaded. The shared helper puts a phone into local
 * storage and among the backend's recipients, then waits for the first switch; the tests that use
 * it set further answers after that.
 */
import { TestBed } from '@angular/core/testing';
import { ToastService } from '@hb/base-ui/overlays';
import { Logger } from '@hb/base-ui/util';
import { FakeCommunicationService, type HttpResult, HttpStatus } from '@hb/core/backend';
import { provideFakeHome } from '@hb/testing';
import { UserDeviceService } from '@hb/users/data';
import { NotificationSettingsComponent } from './notification-settings.component';

const PATH = '/notification-service/api/v1';

async function openSettings(...topics: readonly string[]) {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const phone = { uuid: 'phone', label: 'Handy', channel: 'PUSH', topics: [] };
  // Without a stored phone the page stops before it asks the backend, and no switch would appear.
  await TestBed.inject(UserDeviceService).saveUserDeviceLocal(phone as never);
  const backend = TestBed.inject(FakeCommunicationService);
  backend.answers[`GET ${PATH}/recipients/`] = { content: [phone] };
  const content = ['news', ...topics].map((uuid) => ({ uuid, nameKey: uuid }));
  // The two slashes enclose the empty id of the gateway, as none is selected here.
  backend.answers[`GET ${PATH}/gateways//topics`] = { content };
  const fixture = TestBed.createComponent(NotificationSettingsComponent);
  const page: HTMLElement = fixture.nativeElement;
  const topic = await vi.waitUntil(() => page.querySelector('input'));
  return { backend, fixture, page, phone, topic };
}

it('says when this phone gets no messages, which another try does not change', async () => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const fixture = TestBed.createComponent(NotificationSettingsComponent);
  const page: HTMLElement = fixture.nativeElement;
  await vi.waitFor(() => expect(page.textContent).toContain('NOTIFICATION_SETTINGS.NO_RECIPIENT'));
  expect(page.querySelector('button')).toBeNull();
});

it.each([
  { it: 'was made', topics: ['news'], isOn: true, toasts: [] },
  { it: 'was not made', topics: [], isOn: false, toasts: ['APP.NO_BACKEND_ANSWER.TITLE'] },
])('looks whether a change without an answer $it', async ({ topics, isOn, toasts }) => {
  vi.spyOn(Logger, 'log').mockReturnValue();
  const { backend, topic, phone } = await openSettings();
  backend.answers[`POST ${PATH}/recipients/phone/topics/news`] = { code: HttpStatus.UNKNOWN };
  // This is what the page reads after the failed POST: with 'news' among the topics the change did
  // arrive, so the switch stays on and no toast shows.
  backend.answers[`GET ${PATH}/recipients/`] = { content: [{ ...phone, topics }] };
  topic.click();
  const countLoads = () => backend.calls.filter(({ call }) => call.endsWith('/topics')).length;
  // One load on opening, one after the failure. The POST ends in '/topics/news' and does not
  // count.
  await vi.waitFor(() => expect(countLoads()).toBe(2));
  await vi.waitFor(() => {
    const shown = TestBed.inject(ToastService).toasts();
    expect(shown.map(({ parameters }) => parameters.toast.title)).toEqual(toasts);
    expect(topic.checked).toBe(isOn);
  });
});

it('tells that a topic was refused until that very one is taken', async () => {
  vi.spyOn(Logger, 'log').mockReturnValue();
  const { backend, page, phone } = await openSettings('weather');
  const refusal = 'NOTIFICATION_SETTINGS.ERROR_TOAST.TITLE';
  const [news, weather] = page.querySelectorAll('input');
  const countLoads = () => backend.calls.filter(({ call }) => call.endsWith('/topics')).length;
  const findToasts = () =>
    TestBed.inject(ToastService)
      .toasts()
      .filter(({ leaving }) => !leaving)
      .map(({ parameters }) => parameters.toast.title);
  backend.answers[`POST ${PATH}/recipients/phone/topics/weather`] = {};
  backend.answers[`GET ${PATH}/recipients/`] = { content: [{ ...phone, topics: ['weather'] }] };
  news.click();
  weather.click();
  // The loads come from the opening, from the refusal of 'news', and from 'weather' as the last
  // open change.
  await vi.waitFor(() => expect(countLoads()).toBe(3));
  // Leaves time for a toast to go, which the success of 'weather' must not cause.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect([news.checked, weather.checked]).toEqual([false, true]);
  expect(findToasts()).toEqual([refusal]);

  backend.answers[`POST ${PATH}/recipients/phone/topics/news`] = {};
  news.click();
  await vi.waitFor(() => expect(findToasts()).toEqual([]));
});

it('keeps showing the newest change while earlier ones are answered', async () => {
  const { backend, topic, fixture } = await openSettings();
  const accepted: HttpResult<never> = { code: HttpStatus.OK, content: null as never };
  const switchedOn = Promise.withResolvers<HttpResult<never>>();
  const switchedOff = Promise.withResolvers<HttpResult<never>>();
  // The answers are held back by hand, so the second click falls while the first change is still
  // open.
  vi.spyOn(backend, 'postRequest').mockReturnValue(switchedOn.promise);
  const switchOff = vi.spyOn(backend, 'deleteRequest').mockReturnValue(switchedOff.promise);

  topic.click();
  topic.click();
  switchedOn.resolve(accepted);
  // The second request starts only when the first change is done with and off the list, so the
  // switch now rests on the open change to off alone.
  await vi.waitFor(() => expect(switchOff).toHaveBeenCalled());
  await fixture.whenStable();
  expect(topic.checked).toBe(false);
});
