import { computed, Directive, ElementRef, inject, input } from '@angular/core';

/** Undoes each change of a text field that inserts anything but the allowed characters. */
@Directive({
  selector: '[hbcRestrict]',
  host: {
    '(focus)': 'remember()',
    // Remembers the text before each input, for the app may have changed it meanwhile.
    '(beforeinput)': 'remember()',
    '(input)': 'judge()',
  },
})
export class RestrictDirective {
  /** The allowed characters as in a character class, such as "0-9". Without any, all are allowed. */
  readonly hbcRestrict = input<string | null>();

  private readonly allowed = computed(() => new RegExp(`^[${this.hbcRestrict()}]*$`));
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private accepted = '';

  protected remember(): void {
    this.accepted = this.field.value;
  }

  protected judge(): void {
    const inserted = insertedText(this.accepted, this.field.value);
    if (!this.hbcRestrict() || this.allowed().test(inserted)) this.remember();
    else this.field.value = this.accepted; // This puts the cursor at the end.
  }
}

/** The new part of a text: what is left without the beginning and the end that both texts share. */
function insertedText(before: string, after: string): string {
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && before[start] === after[start]) start++;
  let end = 0;
  while (end < shorter - start && before.at(-1 - end) === after.at(-1 - end)) end++;
  return after.slice(start, after.length - end);
}
