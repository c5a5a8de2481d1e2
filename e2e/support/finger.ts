import type { Page } from '@playwright/test';

interface Point {
  readonly x: number;
  readonly y: number;
}

/** A finger on the screen. Unlike a mouse it also scrolls, and then the browser takes it from the app. */
export class Finger {
  private constructor(
    private readonly position: Point,
    private readonly send: (
      type: 'touchStart' | 'touchMove' | 'touchEnd',
      ...touchPoints: Point[]
    ) => Promise<unknown>,
  ) {}

  static async putDown(page: Page, position: Point): Promise<Finger> {
    const devTools = await page.context().newCDPSession(page);
    const finger = new Finger(position, (type, ...touchPoints) =>
      devTools.send('Input.dispatchTouchEvent', { type, touchPoints }),
    );
    await finger.send('touchStart', position);
    return finger;
  }

  /** Goes there in a few steps, and lets go. */
  async dragTo(end: Point): Promise<void> {
    for (const part of [0.2, 0.6, 1]) {
      const at = (axis: 'x' | 'y') =>
        this.position[axis] + part * (end[axis] - this.position[axis]);
      await this.send('touchMove', { x: at('x'), y: at('y') });
    }
    await this.send('touchEnd');
  }
}
