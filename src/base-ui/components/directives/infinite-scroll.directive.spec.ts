/*
 * Checks when a list asks for more rows, on scrolling and on a change of the rows' height. The
 * tests count the reports in loads and depend on the order in which the browser runs scroll
 * events, frame callbacks and size reports.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { InfiniteScrollDirective } from './infinite-scroll.directive';

@Component({
  imports: [InfiniteScrollDirective],
  template: `
    <div hbbInfiniteScroll (onScrolled)="loads = loads + 1"><p style="height: 3000px"></p></div>
  `,
})
class ListComponent {
  loads = 0;
}

it.each([
  ['asks for more 1.5 px before the end', 1.5, 3000, 1],
  ['does not ask 10 px before it', 10, 3000, 0],
  ['does not ask while more rows are drawn', 0, 6000, 0],
])('hbbInfiniteScroll %s', async (_, rest, height, loads) => {
  const fixture = TestBed.createComponent(ListComponent);
  const list: HTMLElement = fixture.nativeElement.querySelector('div');
  const rows = list.querySelector('p')!;
  const scrolled = new Promise((resolve) => list.addEventListener('scroll', resolve));
  list.scrollTop = list.scrollHeight - list.clientHeight - rest;
  // Queued before the scroll event fires, so it runs ahead of the frame callback that the
  // directive requests in that event. With 6000 the directive thus measures a rest of 3000 px and
  // stays silent.
  requestAnimationFrame(() => (rows.style.height = `${height}px`));
  await scrolled;
  // This callback is queued behind the directive's, so the measuring is done when it resolves.
  await new Promise(requestAnimationFrame);
  expect(fixture.componentInstance.loads).toBe(loads);
});

it('hbbInfiniteScroll asks for more while the rows leave space', async () => {
  const fixture = TestBed.createComponent(ListComponent);
  const rows: HTMLElement = fixture.nativeElement.querySelector('p');
  rows.style.height = '10px';
  await fixture.whenStable();
  await vi.waitFor(() => expect(fixture.componentInstance.loads).toBe(1));
  rows.style.height = '20px';
  await vi.waitFor(() => expect(fixture.componentInstance.loads).toBe(2));
  rows.style.height = '3000px';
  // A report that does not come cannot be awaited, so the size observer gets time to fire.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(fixture.componentInstance.loads).toBe(2);
});
