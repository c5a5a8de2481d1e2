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
    const time = vi.spyOn(Event.prototype, 'timeStamp', 'get');
    for (const now of [1000, 1200, 1499, 1600]) {
      time.mockReturnValue(now);
      click('button');
    }
    time.mockRestore();
    expect(componentInstance).toMatchObject({ clicks: 2, outside: 0 });
  });

  it('hbbClickOutside reports clicks elsewhere only', () => {
    const { click, componentInstance } = render();
    click('b');
    expect(componentInstance.outside).toBe(0);
    click('p');
    expect(componentInstance.outside).toBe(1);
  });
});
