/*
 * Drags a button that can be panned inside a section that can be panned too, and logs the calls of
 * both as text in one list. The list thus shows which of the two got a drag, in what order the
 * outputs came and how far the pointer had moved. Most drags are simulated pointer events; where
 * the browser's own click or pointer capture matters, userEvent makes them.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { userEvent } from 'vitest/browser';
import { Pan, PanDirective, TouchAction } from './pan.directive';
import { PointerHarness } from './pointer.harness';

@Component({
  imports: [PanDirective],
  template: `
    <section (hbbPan)="log('outer', $event)">
      <button
        style="width: 48px; height: 48px"
        [touchAction]="touchAction()"
        (hbbPanStart)="log('start', $event)"
        (hbbPan)="log('pan', $event)"
        (hbbPanEnd)="log('end', $event)"
      >
        Pan
      </button>
      <p>Elsewhere</p>
    </section>
  `,
})
class PansComponent {
  readonly touchAction = signal<TouchAction>('pan-y');
  readonly calls: string[] = [];

  /**
   * Leaves out the velocity, which depends on the times of the events and would differ from run to
   * run.
   */
  log(name: string, { direction, deltaX, deltaY }: Pan): void {
    this.calls.push(`${name} ${direction} ${deltaX} ${deltaY}`);
  }
}

describe('PanDirective', () => {
  async function render(touchAction: TouchAction = 'pan-y') {
    const fixture = TestBed.createComponent(PansComponent);
    fixture.componentInstance.touchAction.set(touchAction);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const { calls } = fixture.componentInstance;
    page.addEventListener('click', () => calls.push('click'));
    return { page, button: page.querySelector('button')!, calls };
  }

  // The moves add up: 3 is below the 5 px that start a pan, then 3 - 63 = -60 starts it, already
  // outside the 48 px button, and 10 more make -50. No outer call appears, since the inner pan
  // handles each move first and marks it with preventDefault.
  it('measures from the start of the press, also beyond the edge, and spares the pans around it', async () => {
    const { button, calls } = await render();
    const mouse = new PointerHarness(button);
    mouse.down();
    mouse.move(3);
    mouse.move(-63, 20);
    mouse.move(10);
    mouse.up();
    expect(calls).toEqual([
      'start left -60 20',
      'pan left -60 20',
      'pan left -50 20',
      'end left -50 20',
    ]);
  });

  // Only the way across the browser's scrolling counts: 40 px down is a distance of 0 with pan-y,
  // but 40 with pan-x or none.
  it.each<[TouchAction, number, number, boolean]>([
    ['pan-y', 0, 40, false],
    ['pan-x', 0, 40, true],
    ['pan-x', 40, 0, false],
    ['none', 0, 40, true],
  ])('with %s leaves other ways to the browser: %d, %d', async (touchAction, x, y, starts) => {
    const { button, calls } = await render(touchAction);
    new PointerHarness(button, 'touch').drag(x, y);
    // Looks for the button's start alone, because the section keeps pan-y and may log a sideways
    // drag that the button leaves.
    expect(calls.some((call) => call.startsWith('start'))).toBe(starts);
  });

  it('keeps out of a pan around it that has begun', async () => {
    const { page, button, calls } = await render('pan-x');
    // Small steps let the sideways way reach 5 px before the downward one does. In a single jump
    // both pans could start at the same move, and the inner one would get it.
    await userEvent.dragAndDrop(button, page.querySelector('p')!, { steps: 20 });
    expect(calls[0]).toMatch(/^outer right/);
    // The inner pan sees each move before the outer one can mark it, so it learns from the
    // section's pointer capture that the drag is taken.
    expect(calls.filter((call) => !call.startsWith('outer'))).toEqual([]);
  });

  it('takes the finger from the button where it began', async () => {
    const { page, button, calls } = await render();
    page.addEventListener('touchcancel', ({ target }) => calls.push(`${target === button}`));
    new PointerHarness(button, 'touch').drag(30);
    // The touchcancel is sent before the start is reported, hence the first place in the list.
    expect(calls[0]).toBe('true');
  });

  it('ends where it was when the browser breaks it off', async () => {
    const { button, calls } = await render();
    const finger = new PointerHarness(button, 'touch');
    finger.down();
    finger.move(30);
    finger.cancel();
    expect(calls.at(-1)).toBe('end right 30 0');
  });

  it('belongs to the finger that began it', async () => {
    const { button, calls } = await render();
    const finger = new PointerHarness(button, 'touch');
    const secondFinger = new PointerHarness(button, 'touch', 2);
    finger.down();
    finger.move(30);
    secondFinger.drag(-60);
    finger.move(10);
    // The second finger's -60 leaves no trace, and the first goes on from its own 30 to 40. There
    // is no end, as it is never lifted.
    expect(calls).toEqual(['start right 30 0', 'pan right 30 0', 'pan right 40 0']);
  });

  it('makes no click of a drag, but leaves clicks alone', async () => {
    const { page, button, calls } = await render();
    await userEvent.dragAndDrop(button, page.querySelector('p')!);
    expect(calls.at(-1)).toContain('end');
    await userEvent.click(button);
    // Shows that the click blocker of the drag before is gone again, and that a press without a
    // pan sets up none.
    expect(calls.at(-1)).toBe('click');
  });
});
