/** A finger or the mouse, which presses on the middle of an element. */
export class PointerHarness {
  private x = 0;
  private y = 0;

  constructor(
    private readonly element: Element,
    private readonly pointerType: 'mouse' | 'touch' = 'mouse',
    /** 1 is the mouse. Other pointers can be captured only while a real finger is down. */
    private readonly pointerId = 1,
  ) {}

  /** Presses, moves by a way and lets go. */
  drag(x: number, y = 0): void {
    this.down();
    this.move(x, y);
    this.up();
  }

  down(button = 0): void {
    const { left, top, width, height } = this.element.getBoundingClientRect();
    this.x = left + width / 2;
    this.y = top + height / 2;
    this.dispatch('pointerdown', { button });
  }

  move(x: number, y = 0): void {
    this.x += x;
    this.y += y;
    this.dispatch('pointermove');
  }

  up(): void {
    this.dispatch('pointerup');
  }

  /** Sends what the browser sends when it begins to scroll: an event without a position. */
  cancel(): void {
    this.x = this.y = 0;
    this.dispatch('pointercancel');
  }

  private dispatch(type: string, init?: PointerEventInit): void {
    const { x, y, pointerType } = this;
    // A touch reports to the element where it began.
    const under = pointerType === 'mouse' ? document.elementFromPoint(x, y) : this.element;
    (under ?? document.documentElement).dispatchEvent(
      new PointerEvent(type, {
        ...init,
        pointerType,
        pointerId: this.pointerId,
        isPrimary: this.pointerId === 1,
        clientX: x,
        clientY: y,
        bubbles: true,
        cancelable: true,
      }),
    );
  }
}
