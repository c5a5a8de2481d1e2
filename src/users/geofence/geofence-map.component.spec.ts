/*
 * Renders the map component with fake maps and a fake device position, and two geofences in the
 * store. It checks that `uids` limits the pins, that the view starts at the user, and that the
 * button leads back there.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { StoreService } from '@hb/core/store';
import { DevicePosition, FakeDevicePosition, FakeMaps, Maps } from '@hb/platform';
import { provideFakeHome } from '@hb/testing';
import { GeofenceMapComponent } from './geofence-map.component';

const home = { uid: 'home', lat: 51, lng: 10, radius: 400 };
const office = { uid: 'office', lat: 52, lng: 11, radius: 400 };

it('shows only what it is asked for, and leads back to the user', async () => {
  const maps = new FakeMaps();
  const device = new FakeDevicePosition();
  TestBed.configureTestingModule({
    providers: [
      provideFakeHome(),
      { provide: Maps, useValue: maps },
      { provide: DevicePosition, useValue: device },
    ],
  });
  TestBed.inject(StoreService).dispatch({
    type: 'GET_GEOFENCES_FINISHED',
    payload: { home, office },
  });
  // Set before the component exists, as it looks for the user without waiting for a click.
  device.position = { lat: 50, lng: 9 };
  const fixture = TestBed.createComponent(GeofenceMapComponent, {
    bindings: [
      inputBinding('uids', () => ['office']),
      inputBinding('goToCurrentPosition', () => true),
    ],
  });
  await fixture.whenStable();
  const [view] = maps.shown;
  const pins = view.marks.filter(({ kind }) => kind === 'pin');
  expect(pins.map(({ position }) => position)).toEqual([office]);
  // One geofence is shown, yet `goToCurrentPosition` puts the user before it.
  expect(view.center).toBe(device.position);

  view.panTo(home);
  fixture.nativeElement.querySelector('button').click();
  await fixture.whenStable();
  // The device finds the very same object again. The view moves back because `userPosition` counts
  // each answer as new.
  expect(view.center).toBe(device.position);
});
