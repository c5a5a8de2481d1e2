import { TestBed } from '@angular/core/testing';
import { firstValueFrom, switchMap } from 'rxjs';
import { FakeCommunicationService } from '@hb/core/backend';
import { LocalConfigurationService } from '@hb/core/database';
import { FakePushPlugin, PushPlugin } from '@hb/platform';
import { provideFakeHome } from '@hb/testing';
import { PushService } from './push.service';
import { UserDeviceService } from './user-device.service';

const RECIPIENTS = '/notification-service/api/v1/recipients/';
const phone = { uuid: 'p1', label: 'Annas Handy', channel: 'ANDROID_PUSH', osVersion: 'unknown' };

describe('UserDeviceService', () => {
  let backend: FakeCommunicationService;
  let push: FakePushPlugin;
  let service: UserDeviceService;
  /** Calls that change something. */
  const changes = () => backend.calls.filter(({ call }) => !call.startsWith('GET'));

  beforeEach(() => {
    push = new FakePushPlugin();
    TestBed.configureTestingModule({
      providers: [provideFakeHome(), { provide: PushPlugin, useValue: push }],
    });
    backend = TestBed.inject(FakeCommunicationService);
    backend.answers[`PUT ${RECIPIENTS}p1`] = { code: 200 };
    service = TestBed.inject(UserDeviceService);
  });

  it('keeps the known address until there is a real token, however late it comes', async () => {
    await service.saveUserDeviceLocal({ ...phone, address: 'known' });
    const registration = firstValueFrom(
      TestBed.inject(PushService).startPushInitialization(),
    ).catch(() => 'failed');
    push.handlers!.failed('no service');
    expect(await registration).toBe('failed');
    expect(await service.initializeUserDeviceLocal()).toMatchObject({ address: 'known' });
    expect(changes()).toEqual([]);

    push.handlers!.registered('late');
    await vi.waitFor(async () =>
      expect(await service.loadUserDeviceLocal()).toMatchObject({ address: 'late' }),
    );
    const { label, channel, osVersion } = phone;
    const payload = { label, channel, osVersion, address: 'late' };
    expect(changes()).toEqual([{ call: `PUT ${RECIPIENTS}p1`, payload }]);
  });

  it('tells of a token once that the start has waited for', async () => {
    await service.saveUserDeviceLocal(phone);
    const start = firstValueFrom(
      TestBed.inject(PushService)
        .startPushInitialization()
        .pipe(switchMap(() => service.initializeUserDeviceLocal())),
    );
    push.handlers!.registered('first');
    expect(await start).toMatchObject({ address: 'first' });
    expect(changes()).toHaveLength(1);
  });

  it('adds the phone once, also when the answer to the first try got lost', async () => {
    // A backend without any recipient answers without a body.
    backend.answers[`GET ${RECIPIENTS}`] = { code: 204 };
    await expect(service.createUserDevice('Annas Handy', [])).rejects.toMatchObject({ code: 404 });
    backend.answers[`GET ${RECIPIENTS}`] = { content: [phone] };
    expect(await service.createUserDevice('Annas Handy', [])).toEqual(phone);
    expect(await service.loadUserDeviceLocal()).toEqual(phone);
    expect(changes().map(({ call }) => call)).toEqual([
      `POST ${RECIPIENTS}`,
      `PUT ${RECIPIENTS}p1`,
    ]);
  });

  it('forgets a phone that another one has deleted, but not for a list that is missing', async () => {
    const deletion = vi.spyOn(TestBed.inject(LocalConfigurationService), 'deleteContent');
    const other = { ...phone, uuid: 'p2' };
    for (const phones of [[other, phone], null, [other]]) {
      backend.answers[`GET ${RECIPIENTS}`] = { content: phones };
      await service.saveUserDeviceLocal(phone);
      expect(await service.initializeUserDeviceLocal()).toEqual(phone);
    }
    await vi.waitFor(async () => expect(await service.loadUserDeviceLocal()).toBeUndefined());
    expect(deletion).toHaveBeenCalledOnce();
  });
});
