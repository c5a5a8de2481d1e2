/*
 * Renders one small page with both click directives and counts what each lets through. Clicks made
 * by script run through the page synchronously, so a test can read the counters right after them.
 * The button stands outside the div, which lets one test watch both directives at once.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ClickDebounceDirective } from './click-debounce.directive';
import { ClickOutsideDirective } from './click-outside.directive';

@Component({
  imports: [ClickDebounceDirective, ClickOutsideDirective],
  template: `
    <div (hbbClickOutside)="outside = outside + 1"><b>Inside</b></div>
    <p>Elsewhere</p>
    <button (hbbClickDebounce)="clicks = clicks + 1">Send</button>
  `,
})
class ClicksComponent {
  clicks = 0;
  outside = 0;
}

describe('click directives', () => {
  function render() {
    const { nativeElement, componentInstance } = TestBed.createComponent(ClicksComponent);
    const click = (selector: string) => nativeElement.querySelector(selector).click();
    return { click, componentInstance };
  }

  it('hbbClickDebounce drops the clicks right after one, and keeps all to itself', () => {
    const { click, componentInstance } = render();
    // The directive goes by the events' own times, so they are set by hand. 1000 passes, 1200 and
    // 1499 are dropped. 1600 passes because a dropped click does not extend the wait: it counts
    // 600 ms from 1000, not 101 from 1499.
    const time = vi.spyOn(Event.prototype, 'timeStamp', 'get');
    for (const now of [1000, 1200, 1499, 1600]) {
      time.mockReturnValue(now);
      click('button');
    }
    time.mockRestore();
    // The button lies outside the div, yet outside stays 0: the click is stopped at the button and
    // never reaches the document.
    expect(componentInstance).toMatchObject({ clicks: 2, outside: 0 });
  });

  it.each([
    { key: 'Enter', repeat: true, isIgnored: true },
    { key: 'Enter', repeat: false, isIgnored: false },
    { key: 'Tab', repeat: true, isIgnored: false },
  ])('hbbClickDebounce takes a held $key for one press: $isIgnored', ({ isIgnored, ...init }) => {
    const button = TestBed.createComponent(ClicksComponent).nativeElement.querySelector('button');
    // Without cancelable, preventDefault would have no effect and defaultPrevented would stay
    // false in every case.
    const press = new KeyboardEvent('keydown', { ...init, cancelable: true });
    button.dispatchEvent(press);
    expect(press.defaultPrevented).toBe(isIgnored);
  });

  it('hbbClickOutside reports clicks elsewhere only', () => {
    const { click, componentInstance } = render();
    click('b');
    expect(componentInstance.outside).toBe(0);
    click('p');
    expect(componentInstance.outside).toBe(1);
  });
});
