import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActionBarComponent } from './action-bar.component';

@Component({
  imports: [ActionBarComponent],
  template: `
    <hbc-action-bar modal="true" [overlayExit]="exit()" [visible]="visible()" (onHide)="hidden()">
      <button class="action">Act</button>
    </hbc-action-bar>
  `,
})
class BarScreen {
  readonly visible = signal(false);
  readonly exit = signal(true);
  readonly hidden = vi.fn(() => this.visible.set(false));
}

it('closes on a tap beside it, only where the screen wants that, and opens again', async () => {
  const fixture = TestBed.createComponent(BarScreen);
  const screen = fixture.componentInstance;
  await fixture.whenStable();
  const find = (selector: string): HTMLElement => fixture.nativeElement.querySelector(selector);
  const isShown = () => find('.action').checkVisibility({ visibilityProperty: true });
  expect(isShown()).toBe(false);

  for (const exit of [true, false]) {
    screen.exit.set(exit);
    screen.visible.set(true);
    await vi.waitFor(() => expect(isShown()).toBe(true));
    find('.action-bar__background').click();
    await vi.waitFor(() => expect(isShown()).toBe(!exit));
  }
  expect(screen.hidden).toHaveBeenCalledOnce();
});
