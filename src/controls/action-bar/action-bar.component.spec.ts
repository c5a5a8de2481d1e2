/*
 * Opens the action bar inside a small screen and checks, in a real browser, where the focus goes,
 * what is inert and what closes the bar. The bar opens its dialog from a resize observer after
 * rendering, so the tests wait for effects instead of expecting them at once.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { userEvent } from 'vitest/browser';
import { NavigationService } from '@hb/base-ui/navigation';
import { ActionBarComponent } from './action-bar.component';

@Component({
  imports: [ActionBarComponent],
  template: `
    <button class="below">Below</button>
    <hbc-action-bar modal="true" [overlayExit]="exit()" [visible]="visible()" (onHide)="hidden()">
      <button class="action">Act</button>
    </hbc-action-bar>
  `,
})
class BarScreen {
  readonly visible = signal(false);
  readonly exit = signal(true);
  /**
   * The bar hides only its own copy of `visible`. Unless the screen follows, its signal stays
   * true, and setting it to true again would change nothing.
   */
  readonly hidden = vi.fn(() => this.visible.set(false));
}

it.each([
  ['the escape key', () => userEvent.keyboard('{Escape}')],
  ['the back action', () => TestBed.inject(NavigationService).goBack()],
])('keeps the keyboard in, until %s gives it back to where it was', async (_, leave) => {
  const fixture = TestBed.createComponent(BarScreen);
  await fixture.whenStable();
  const find = (selector: string): HTMLElement => fixture.nativeElement.querySelector(selector);
  find('.below').focus();
  fixture.componentInstance.visible.set(true);
  // The focus first lands on the bar's host, which carries the role; the next tab goes on to the
  // button inside.
  await vi.waitFor(() => expect(document.activeElement?.role).toBe('dialog'));
  await userEvent.tab();
  expect(document.activeElement).toBe(find('.action'));
  expect(find('.below').inert).toBe(true);
  await leave();
  await vi.waitFor(() => expect(document.activeElement).toBe(find('.below')));
  expect(fixture.componentInstance.hidden).toHaveBeenCalledOnce();
});

it('leaves the rest in reach while another page covers its screen', async () => {
  const fixture = TestBed.createComponent(BarScreen);
  const inert = () => document.querySelectorAll('[inert]').length;
  fixture.componentInstance.visible.set(true);
  await vi.waitFor(() => expect(inert()).toBeGreaterThan(0));
  // An element that is not drawn has a height of 0, which ends the dialog although `visible` is
  // still true.
  fixture.nativeElement.style.display = 'none';
  await vi.waitFor(() => expect(inert()).toBe(0));
});

it('closes on a tap beside it, only where the screen wants that, and opens again', async () => {
  const fixture = TestBed.createComponent(BarScreen);
  const screen = fixture.componentInstance;
  await fixture.whenStable();
  const find = (selector: string): HTMLElement => fixture.nativeElement.querySelector(selector);
  // The content stays in the document while the bar is closed, so its CSS visibility has to be
  // asked for too.
  const isShown = () => find('.action').checkVisibility({ visibilityProperty: true });
  expect(isShown()).toBe(false);

  // True comes first: that round closes the bar, so the second one proves that it opens again.
  for (const exit of [true, false]) {
    screen.exit.set(exit);
    screen.visible.set(true);
    await vi.waitFor(() => expect(isShown()).toBe(true));
    find('.action-bar__background').click();
    await vi.waitFor(() => expect(isShown()).toBe(!exit));
  }
  // Two taps, one report: with `exit` false the bar returns before it emits.
  expect(screen.hidden).toHaveBeenCalledOnce();
});
