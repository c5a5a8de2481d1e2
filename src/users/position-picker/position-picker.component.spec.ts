/*
 * Answers the picker's questions by hand and in an awkward order, to check that neither a late
 * device position nor the late address of an earlier tap replaces the user's latest pick.
 */
import { TestBed } from '@angular/core/testing';
import { DevicePosition, FakeMaps, type GeoAddress, type GeoPosition, Maps } from '@hb/platform';
import { provideFakeHome } from '@hb/testing';
import { PositionPickerComponent } from './position-picker.component';

const office = { lat: 51.1, lng: 10.1 };
const garden = { lat: 51.2, lng: 10.2 };

it('stays with what the user has picked, however late other answers come', async () => {
  let findDevice!: (position: GeoPosition) => void;
  // Keyed by the position object itself, which works because the picker passes on the very object
  // that was tapped.
  const addresses = new Map<GeoPosition, (address: GeoAddress) => void>();
  const maps = new FakeMaps();
  maps.findAddress = (position) => new Promise((resolve) => addresses.set(position, resolve));
  TestBed.configureTestingModule({
    providers: [
      provideFakeHome(),
      { provide: Maps, useValue: maps },
      {
        provide: DevicePosition,
        useValue: { find: () => new Promise((resolve) => (findDevice = resolve)) },
      },
    ],
  });
  const fixture = TestBed.createComponent(PositionPickerComponent);
  await fixture.whenStable();
  const picker = fixture.componentInstance;

  maps.shown[0].tap(office);
  await fixture.whenStable();
  maps.shown[0].tap(garden);
  await fixture.whenStable();
  // Answers the search begun in `ngOnInit`. With a place already picked, it adds the dot but
  // leaves the position alone.
  findDevice({ lat: 0, lng: 0 });
  const answer = (position: GeoPosition, street: string) =>
    addresses.get(position)!({
      street,
      formattedAddress: street,
      streetnumber: '',
      zipcode: '',
      cityname: '',
    });
  answer(garden, 'Gartenweg');
  // Comes last, but `switchMap` left this search when garden was tapped.
  answer(office, 'Büroweg');
  await vi.waitFor(() => expect(picker.address()?.street).toBe('Gartenweg'));
  await fixture.whenStable();
  expect(picker.position()).toBe(garden);
  expect(maps.shown[0].marks.map(({ kind }) => kind)).toEqual(['circle', 'dot', 'pin']);
  // Nothing has been typed, so the field shows the address that was found.
  expect(fixture.nativeElement.querySelector('input').value).toBe('Gartenweg');
});
