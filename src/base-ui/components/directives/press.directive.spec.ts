/*
 * Renders one button with the press directive and sends it synthetic pointer and touch events,
 * counting reported moves in `moves` and checking that a touch ends without a click.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PointerHarness } from './pointer.harness';
import { PressDirective } from './press.directive';

@Component({
  imports: [PressDirective],
  template: `<button hbbPress (onPressMove)="moves = moves + 1">Press</button>`,
})
class KeyComponent {
  moves = 0;
}

describe('PressDirective', () => {
  const render = () => {
    const fixture = TestBed.createComponent(KeyComponent);
    return { fixture, key: fixture.nativeElement.querySelector('button') as HTMLElement };
  };

  // The five moves follow each other without a wait, so a touch gets only the first through its 50
  // ms pause, while mouse moves skip the throttle.
  it.each([
    ['touch', 1],
    ['mouse', 5],
  ] as const)('reports of five quick %s moves %d', (pointerType, expected) => {
    const { fixture, key } = render();
    const pointer = new PointerHarness(key, pointerType);
    pointer.down();
    for (let move = 0; move < 5; move++) pointer.move(1);
    expect(fixture.componentInstance.moves).toBe(expected);
  });

  it('keeps a touch from becoming a click', () => {
    const end = new TouchEvent('touchend', { cancelable: true });
    render().key.dispatchEvent(end);
    expect(end.defaultPrevented).toBe(true);
  });
});
