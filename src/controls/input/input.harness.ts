/** A text field as its user meets it. Works for every control around one native field. */
export class InputHarness {
  readonly field: HTMLInputElement;

  constructor(private readonly host: HTMLElement) {
    this.field = host.querySelector('input')!;
  }

  get text(): string {
    return this.field.value;
  }

  get messages(): string[] {
    return [...this.host.querySelectorAll('[role=alert]')]
      .map((line) => line.textContent.trim())
      .filter((message) => message !== '');
  }

  /** Replaces the whole text, as pasting over it does. */
  enter(text: string): void {
    this.field.dispatchEvent(new InputEvent('beforeinput', { bubbles: true }));
    this.field.value = text;
    this.field.dispatchEvent(new Event('input', { bubbles: true }));
  }
}
