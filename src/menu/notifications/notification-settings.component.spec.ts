import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService, type HttpResult, HttpStatus } from '@hb/core/backend';
import { provideFakeHome } from '@hb/testing';
import { UserDeviceService } from '@hb/users/data';
import { NotificationSettingsComponent } from './notification-settings.component';

it('says when this phone gets no messages, which another try does not change', async () => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const fixture = TestBed.createComponent(NotificationSettingsComponent);
  const page: HTMLElement = fixture.nativeElement;
  await vi.waitFor(() => expect(page.textContent).toContain('NOTIFICATION_SETTINGS.NO_RECIPIENT'));
  expect(page.querySelector('button')).toBeNull();
});

it('keeps showing the newest change while earlier ones are answered', async () => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const phone = { uuid: 'phone', label: 'Handy', channel: 'PUSH', topics: [] };
  await TestBed.inject(UserDeviceService).saveUserDeviceLocal(phone as never);
  const backend = TestBed.inject(FakeCommunicationService);
  const path = '/notification-service/api/v1';
  backend.answers[`GET ${path}/recipients/`] = { content: [phone] };
  backend.answers[`GET ${path}/gateways//topics`] = { content: [{ uuid: 'news', nameKey: 'x' }] };
  const accepted: HttpResult<never> = { code: HttpStatus.OK, content: null as never };
  const switchedOn = Promise.withResolvers<HttpResult<never>>();
  const switchedOff = Promise.withResolvers<HttpResult<never>>();
  vi.spyOn(backend, 'postRequest').mockReturnValue(switchedOn.promise);
  const switchOff = vi.spyOn(backend, 'deleteRequest').mockReturnValue(switchedOff.promise);

  const fixture = TestBed.createComponent(NotificationSettingsComponent);
  const page: HTMLElement = fixture.nativeElement;
  const topic = await vi.waitUntil(() => page.querySelector('input'));
  topic.click();
  topic.click();
  switchedOn.resolve(accepted);
  await vi.waitFor(() => expect(switchOff).toHaveBeenCalled());
  await fixture.whenStable();
  expect(topic.checked).toBe(false);
});
