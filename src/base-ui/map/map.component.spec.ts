/*
 * Draws the map in a host of fixed size and measures the resulting elements in pixels. Marks
 * appear only once the map library has loaded, so the tests wait for them before they measure or
 * tap. Positions given to the component are compared with what comes back through its output.
 */
import { TestBed } from '@angular/core/testing';
import { type GeoPosition, MAP_SETTINGS, type MapMark } from '@hb/platform';
import { MapComponent } from './map.component';

const home = { lat: 51, lng: 10 };
/**
 * A data URL as tile address keeps the tiles off the network.
 */
const settings = { tileUrl: 'data:,', tileAttribution: 'Us', searchUrl: '', addressUrl: '' };

async function open(marks: readonly MapMark[]) {
  TestBed.configureTestingModule({ providers: [{ provide: MAP_SETTINGS, useValue: settings }] });
  const fixture = TestBed.createComponent(MapComponent);
  const host: HTMLElement = fixture.nativeElement;
  Object.assign(host.style, { width: '400px', height: '300px' });
  fixture.componentRef.setInput('center', home);
  fixture.componentRef.setInput('marks', marks);
  const taps: GeoPosition[] = [];
  fixture.componentInstance.tapped.subscribe((position) => taps.push(position));
  // The first drawing creates the view, which every later call on the component needs.
  await fixture.whenStable();
  /** How far a mark's middle is from the map's, in pixels. */
  const offsetOf = (kind: string) => {
    const [map, mark] = [host, host.querySelector(`.hbb-map__${kind}`)!].map((element) =>
      element.getBoundingClientRect(),
    );
    // 200 and 150 are half of the host's width and height, so [0, 0] means the exact middle of the
    // map.
    const offset = [mark.x + mark.width / 2 - map.x - 200, mark.y + mark.height / 2 - map.y - 150];
    return offset.map(Math.round);
  };
  const count = (kind: string) => host.querySelectorAll(`.hbb-map__${kind}`).length;
  return { count, fixture, host, offsetOf, taps };
}

it('shows its marks in their places, and moves when it is told', async () => {
  const { count, fixture, host, offsetOf } = await open([
    { kind: 'circle', position: home, radius: 400 },
    { kind: 'pin', position: home },
  ]);
  // This call comes before the library is loaded.
  fixture.componentInstance.centerOn(home, 15);
  await vi.waitFor(() => expect(count('pin')).toBe(1));
  // The middle of the pin stands 16 pixels above its place, while the place itself is at the map's
  // middle.
  expect(offsetOf('pin')).toEqual([0, -16]);
  // The circle reaches 400 m to both sides, plus its line.
  const { width } = host.querySelector('.hbb-map__circle')!.getBoundingClientRect();
  // At latitude 51 and zoom 15 a pixel is about 3 m, so 800 m take some 266 pixels. At the default
  // zoom 14 it would be half, so this also proves that the early call was kept.
  expect(width).toBeGreaterThan(260);
  expect(width).toBeLessThan(275);
  expect(host.textContent).toContain('Us');

  const east = { lat: 51, lng: 10.1 };
  fixture.componentRef.setInput('marks', [{ kind: 'dot', position: east }]);
  fixture.componentInstance.fitTo([home, east]);
  await vi.waitFor(() => expect(count('dot')).toBe(1));
  expect(count('pin')).toBe(0);
  // The map now centres between both places, so the eastern one lies right of the middle, but less
  // than 200 pixels away, still inside.
  expect(offsetOf('dot')[0]).toBeGreaterThan(50);
  expect(offsetOf('dot')[0]).toBeLessThan(200);
});

it('tells where it is tapped, and of a dot its own place', async () => {
  const { count, host, taps } = await open([{ kind: 'dot', position: home }]);
  await vi.waitFor(() => expect(count('dot')).toBe(1));
  const { x, y } = host.getBoundingClientRect();
  const tap = (element: Element, clientX: number, clientY: number) =>
    element.dispatchEvent(new MouseEvent('click', { bubbles: true, clientX, clientY }));
  // Five pixels beside the middle, yet the dot must answer with its own position object, not with
  // one worked out from the pixel.
  tap(host.querySelector('.hbb-map__dot')!, x + 205, y + 150);
  tap(host.querySelector('.hbb-map__container')!, x + 100, y + 50);
  expect(taps).toHaveLength(2);
  expect(taps[0]).toBe(home);
  // This tap was 100 pixels above and 100 left of the middle, hence further north and west.
  expect(taps[1].lat).toBeGreaterThan(home.lat);
  expect(taps[1].lng).toBeLessThan(home.lng);
});

it('can be closed before the library is there', async () => {
  const { count, fixture } = await open([{ kind: 'pin', position: home }]);
  fixture.destroy();
  // Leaves time for the loading to finish after the destruction, when a late pin could still be
  // drawn.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(count('pin')).toBe(0);
});
