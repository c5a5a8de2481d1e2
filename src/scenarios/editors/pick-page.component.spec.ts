/*
 * Checks that an open PickPageComponent shows changed options, and that two quick taps take only
 * one page off the stack.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { provideFakeHome } from '@hb/testing';
import { type PickOption, PickPageComponent } from './pick-page.component';

it('follows the home, and leads back once, whatever is tapped last', async () => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const fixture = TestBed.createComponent(NavigationComponent);
  const stack = fixture.componentInstance;
  fixture.detectChanges();
  const options = signal<PickOption[]>([1, 2, 3].map((value) => ({ value, text: `${value}` })));
  const picked: unknown[] = [];
  const inputs = { options, value: 1, rest: 50, onPicked: (value: unknown) => picked.push(value) };
  // Three pages, so that one step back too many would show in the length of the stack.
  for (let pages = 0; pages < 3; pages++) await stack.pushComponent(PickPageComponent, inputs);
  const { nativeElement } = stack.peekViewStack()!.elementRef;
  const rows = () => [...nativeElement.querySelectorAll<HTMLElement>('[role=button]')];

  options.update(([, ...others]) => others);
  await fixture.whenStable();
  expect(rows().map((row) => row.textContent.trim())).toEqual(['2', '3']);

  // Both taps fall within the rest of 50 ms: 2 and then 3 are reported, the mark ends on 3, and
  // two timers run.
  for (const row of rows()) row.click();
  await fixture.whenStable();
  expect(rows().map((row) => row.ariaPressed)).toEqual(['false', 'true']);
  await vi.waitFor(() => expect(nativeElement.isConnected).toBe(false));
  // The first timer removes the top page. The second finds another page on top and does nothing,
  // so 3 - 1 = 2 remain.
  expect(stack.viewStack()).toHaveLength(2);
  expect(picked).toEqual([2, 3]);
});
