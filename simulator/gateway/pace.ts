/** Time between two steps of what the gateway does, in ms, unless a work has a pace of its own. */
const STEP = 800;

/** The pace of the gateway's long works: by themselves, or step by step at the orders of a test. */
export class Pace {
  private isHeld = false;
  private goOn: () => void = () => undefined;

  /** Resolves when the next step is due. */
  next(time = STEP): Promise<void> {
    return new Promise((resolve) => {
      this.goOn = resolve;
      if (!this.isHeld) setTimeout(resolve, time).unref();
    });
  }

  /** From now on every step waits for an order. */
  hold(): void {
    this.isHeld = true;
  }

  step(): void {
    this.goOn();
  }

  release(): void {
    this.isHeld = false;
    this.goOn();
  }
}
