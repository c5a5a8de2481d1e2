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
  [1.5, 1],
  [10, 0],
])('hbbInfiniteScroll: %d px before the end it asks for more %d times', async (rest, loads) => {
  const fixture = TestBed.createComponent(ListComponent);
  const list: HTMLElement = fixture.nativeElement.querySelector('div');
  const scrolled = new Promise((resolve) => list.addEventListener('scroll', resolve));
  list.scrollTop = list.scrollHeight - list.clientHeight - rest;
  await scrolled;
  expect(fixture.componentInstance.loads).toBe(loads);
});
