/*
 * Steps through the animation with fake frames and reads the signal that it writes.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ScrollService } from './scroll.service';

it('ScrollService moves a position fast at first and ends exactly at the target', () => {
  vi.useFakeTimers({ toFake: ['requestAnimationFrame', 'performance'] });
  const position = signal(200);
  TestBed.inject(ScrollService).scrollToPosition(1200, position);
  vi.advanceTimersToNextFrame();
  expect(position()).toBe(200);
  vi.advanceTimersByTime(500);
  // Halfway, 200 + 1000 * (1 - 0.5 ** 3) gives 1075; the -2 tolerates almost 50 either way.
  expect(position()).toBeCloseTo(1075, -2);
  vi.advanceTimersByTime(600);
  expect(position()).toBe(1200);
  vi.useRealTimers();
});
