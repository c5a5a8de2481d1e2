import { computed, linkedSignal, signal } from '@angular/core';

/**
 * The text of a field with its check. `check` answers true, or the translation key of what is wrong,
 * or false where that needs no words, as for a field that is still empty. It may read signals, such as
 * the text of another field. Blanks around the text don't count, except in a `CheckedPassword`.
 */
export class CheckedText {
  /** Null until the user first types. */
  private readonly typed = signal<string | null>(null);
  private readonly isTyping = signal(false);
  private timer?: ReturnType<typeof setTimeout>;

  private readonly result = computed(() => {
    const text = this.typed();
    return text !== null && this.check(text);
  });

  readonly text = computed(() => this.typed() ?? '');
  readonly valid = computed(() => this.result() === true);
  /** Waits until the user pauses or leaves the field. Then it follows the text at once. */
  readonly message = linkedSignal<{ result: boolean | string; isTyping: boolean }, string>({
    source: () => ({ result: this.result(), isTyping: this.isTyping() }),
    computation: ({ isTyping, result }, previous) =>
      typeof result === 'string' && (!isTyping || previous?.value) ? result : '',
  }).asReadonly();

  constructor(
    private readonly check: (text: string) => boolean | string,
    private readonly pause = 800,
  ) {}

  type(text: string): void {
    this.isTyping.set(true);
    this.typed.set(this.clean(text));
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.finish(), this.pause);
  }

  /** For a user who leaves the field. */
  finish(): void {
    clearTimeout(this.timer);
    this.isTyping.set(false);
  }

  protected clean(text: string): string {
    return text.trim();
  }
}

/** A password may begin and end with blanks. */
export class CheckedPassword extends CheckedText {
  protected override clean(text: string): string {
    return text;
  }
}
