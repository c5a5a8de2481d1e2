/** A field with wheels as its user meets it. */
export class MultiWheelHarness {
  readonly field: HTMLInputElement;

  constructor(private readonly host: HTMLElement) {
    this.field = host.querySelector('input')!;
  }

  get text(): string {
    return this.field.value;
  }

  get isOpen(): boolean {
    return !!this.host.querySelector('[role=listbox]');
  }

  open(): void {
    this.field.click();
  }

  /** Turns a wheel of the open panel. The control reports once it has come to rest. */
  turn(wheel: number, option: string): void {
    const list = this.host.querySelectorAll('[role=listbox]')[wheel];
    const rows = [...list.querySelectorAll<HTMLElement>('[role=option]')];
    const index = rows.findIndex((row) => row.textContent.trim() === option);
    list.scrollTo({ top: index * rows[0].offsetHeight, behavior: 'instant' });
  }

  tap(option: string): void {
    [...this.host.querySelectorAll<HTMLElement>('[role=option]')]
      .find((row) => row.textContent.trim() === option)!
      .click();
  }
}
