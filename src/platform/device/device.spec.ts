/*
 * Checks what the app learns of its device: the names and versions with a full shell, a sparse one
 * and none, and the position when the user agrees or refuses.
 */
import { TestBed } from '@angular/core/testing';
import type { HearthbloomShell } from '../native-shell/native-shell';
import { appVersion, DeviceInformation } from './device-information';
import { DevicePosition } from './device-position';

// The expected texts follow the order of the calls below. Without `osVersion`, the platform stands
// alone: "Android" instead of "Android11".
it.each([
  [null, ['unknown', '', 'unknown', appVersion.version, appVersion.buildno]],
  [{ platform: 'Android' }, ['Android', '', 'Android', appVersion.version, appVersion.buildno]],
  [
    {
      platform: 'Android',
      device: { name: 'Annas Telefon', osVersion: '11' },
      app: { version: '3.0.0', buildNumber: '4000' },
    },
    ['Android', 'Annas Telefon', 'Android11', '3.0.0', '4000'],
  ],
])('with the shell %j the device is %j', async (shell, expected) => {
  // Has to come before `inject`: the shell is looked up when the service is created.
  window.hearthbloomShell = shell as HearthbloomShell | null;
  onTestFinished(() => void delete window.hearthbloomShell);
  const device = TestBed.inject(DeviceInformation);
  expect([
    device.getDevicePlatform(),
    device.getDeviceName(),
    device.getOsVersion(),
    await device.getAppVersion(),
    await device.getAppBuildNumber(),
  ]).toEqual(expected);
});

it('finds its position, unless the user does not want to tell', async () => {
  const ask = vi.spyOn(navigator.geolocation, 'getCurrentPosition');
  onTestFinished(() => ask.mockRestore());
  const coords = { latitude: 51, longitude: 10, accuracy: 5 };
  // Each answer serves one call, so the first search succeeds and the second is refused.
  ask.mockImplementationOnce((success) => success({ coords } as GeolocationPosition));
  ask.mockImplementationOnce((_, failure) => failure?.({ code: 1 } as GeolocationPositionError));
  const devicePosition = TestBed.inject(DevicePosition);
  expect(await devicePosition.find()).toEqual({ lat: 51, lng: 10 });
  expect(await devicePosition.find()).toBeNull();
});
