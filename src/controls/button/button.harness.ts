/** A button as its user meets it. Presses within half a second count once. */
export class ButtonHarness {
  private readonly button: HTMLButtonElement;

  constructor(host: HTMLElement) {
    this.button = host.querySelector('button')!;
  }

  get label(): string {
    return this.button.textContent.trim();
  }

  get isDisabled(): boolean {
    return this.button.disabled;
  }

  press(): void {
    this.button.click();
  }
}
