import { computed, signal } from '@angular/core';

/**
 * The text of a field that is checked once its user pauses or leaves it. `check` answers true, or the
 * translation key of what is wrong, or false where that needs no words, as for a field that is still
 * empty. It may read signals, such as the text of another field.
 */
export class CheckedText {
  /** The text that was checked last. Null until the user first pauses. */
  private readonly taken = signal<string | null>(null);
  private readonly isTyping = signal(false);
  private typed = '';
  private timer?: ReturnType<typeof setTimeout>;

  private readonly result = computed(() => {
    const text = this.taken();
    return text !== null && this.check(text);
  });

  readonly text = computed(() => this.taken() ?? '');
  readonly message = computed(() => {
    const result = this.result();
    return typeof result === 'string' ? result : '';
  });
  /** Whether the text has passed its check. False while the user is typing. */
  readonly valid = computed(() => !this.isTyping() && this.result() === true);

  constructor(
    private readonly check: (text: string) => boolean | string,
    private readonly pause = 800,
  ) {}

  type(text: string): void {
    this.typed = text;
    this.isTyping.set(true);
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.finish(), this.pause);
  }

  /** Checks at once, for a user who leaves the field. */
  finish(): void {
    if (!this.isTyping()) return;
    clearTimeout(this.timer);
    this.isTyping.set(false);
    this.taken.set(this.typed);
  }
}
