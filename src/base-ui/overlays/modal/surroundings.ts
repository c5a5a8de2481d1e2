/** All that lies outside an element. While out of reach, no touch, key or screen reader gets there. */
export class Surroundings {
  private disabled: readonly HTMLElement[] = [];

  disable(element: HTMLElement): void {
    for (let inner = element; inner.parentElement; inner = inner.parentElement) {
      const others = [...inner.parentElement.children].filter(
        (other) => other instanceof HTMLElement && other !== inner && !other.inert,
      ) as HTMLElement[];
      others.forEach((other) => (other.inert = true));
      this.disabled = [...this.disabled, ...others];
    }
  }

  enable(): void {
    this.disabled.forEach((other) => (other.inert = false));
    this.disabled = [];
  }
}
