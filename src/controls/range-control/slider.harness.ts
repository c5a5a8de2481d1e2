import { PointerHarness } from '@hb/base-ui/testing';

/** A slider of any kind as its user meets it. */
export class SliderHarness {
  /** A finger on the slider's button. */
  readonly pointer: PointerHarness;

  constructor(private readonly slider: HTMLElement) {
    this.pointer = new PointerHarness(slider.querySelector('[class*="__button"]')!, 'touch');
  }

  get text(): string | null {
    return this.slider.getAttribute('aria-valuetext');
  }

  press(key: string): void {
    for (const type of ['keydown', 'keyup']) {
      this.slider.dispatchEvent(new KeyboardEvent(type, { key, bubbles: true, cancelable: true }));
    }
  }
}
