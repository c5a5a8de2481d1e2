/*
 * Checks the chart by the pixels it paints, as a canvas has no elements to ask. `open` creates the
 * component and returns functions that read the canvas at the time of the call. Painting comes
 * some time after a change, so expectations of new colours are retried until they hold.
 */
import { TestBed } from '@angular/core/testing';
import type { ChartData } from '@hb/platform';
import { ChartComponent } from './chart.component';

const data: ChartData = {
  type: 'bar',
  name: 'Verbrauch',
  labels: ['Mo'],
  values: [10],
  minimum: 0,
  maximum: 10,
  formatLabel: (label) => label,
  formatValue: String,
  formatTick: String,
};

async function open(first: ChartData) {
  const fixture = TestBed.createComponent(ChartComponent);
  const host: HTMLElement = fixture.nativeElement;
  // The canvas lies outside the flow and gives its host no height, so the test has to set one.
  Object.assign(host.style, { width: '200px', height: '200px' });
  fixture.componentRef.setInput('data', first);
  await fixture.whenStable();
  const canvas = host.querySelector('canvas')!;
  /** Red, green, blue and alpha of a pixel. Its position is given in shares of the canvas. */
  const pixel = (x: number, y: number) =>
    canvas
      .getContext('2d')!
      .getImageData(canvas.width * x, canvas.height * y, 1, 1)
      .data.join();
  // Samples the canvas line by line, 100 steps across for each hundredth of its height. Index 5050
  // reads at 0.5 across and 0.505 down.
  const pixels = () =>
    Array.from({ length: 10_000 }, (_, index) => pixel((index % 100) / 100, index / 10_000));
  return { fixture, pixel, pixels };
}

it('follows its data and the colours of the app', async () => {
  document.body.style.setProperty('--brand-color-primary', 'rgb(200, 0, 0)');
  onTestFinished(() => document.body.removeAttribute('style'));
  onTestFinished(() => document.body.classList.remove('dark'));
  const { fixture, pixel, pixels } = await open(data);
  const [red, blue, nothing] = ['200,0,0,255', '0,0,200,255', '0,0,0,0'];
  // This pixel is in the upper half, which only a high bar reaches.
  await vi.waitFor(() => expect(pixel(0.55, 0.3)).toBe(red));

  document.body.style.setProperty('--brand-color-primary', 'rgb(0, 0, 200)');
  // The component watches the class of the body, not its style, so this line is what makes it read
  // the new colour.
  document.body.classList.add('dark');
  await vi.waitFor(() => expect(pixel(0.55, 0.3)).toBe(blue));

  // On a scale from 0 to 10, a bar of 4 ends below the middle: 0.3 from the top becomes empty,
  // while 0.8 stays filled.
  fixture.componentRef.setInput('data', { ...data, values: [4] });
  await vi.waitFor(() => expect(pixel(0.55, 0.3)).toBe(nothing));
  expect(pixel(0.55, 0.8)).toBe(blue);

  fixture.componentRef.setInput('data', { ...data, type: 'line', values: [null] });
  await vi.waitFor(() => expect(pixel(0.55, 0.8)).toBe(nothing));

  // A single value has no line, but a point.
  fixture.componentRef.setInput('data', { ...data, type: 'line', values: [5] });
  await vi.waitFor(() => expect(pixels()).toContain(blue));
});

it('can be closed before the library is there', async () => {
  const { fixture, pixel } = await open(data);
  fixture.destroy();
  // Leaves time for a late library to paint. The canvas can still be read, as `pixel` holds on to
  // it.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(pixel(0.55, 0.8)).toBe('0,0,0,0');
});
