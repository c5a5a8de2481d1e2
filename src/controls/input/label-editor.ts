import { computed, DestroyRef, inject, linkedSignal, type Signal, signal } from '@angular/core';

/** Between the last key and the new name in the title. */
const TITLE_DELAY = 800;

interface LabelOwner {
  /** The name that counts, such as that of a thing in the store. */
  readonly label: Signal<string | null | undefined>;
  /** Changes whenever the gateway has refused a new name: the old one is back. */
  readonly refused?: Signal<unknown>;
  readonly save: (label: string) => void;
  /** Sends the name also when the user has written nothing for so many ms. */
  readonly pause?: number;
}

/** A name while a user changes it. It is sent when the user leaves the field. */
export class LabelEditor {
  private readonly knownLabel = computed(() => this.owner.label() ?? '');
  private readonly answer = computed(() => [this.knownLabel(), this.owner.refused?.()]);
  /** These two count until the gateway has taken or refused a name. */
  private readonly newLabel = linkedSignal<unknown, string | null>({
    source: this.answer,
    computation: () => null,
  });
  private readonly sentLabel = linkedSignal<unknown, string | null>({
    source: this.answer,
    computation: () => null,
  });
  /** Null unless the user is writing. */
  private readonly typedText = signal<string | null>(null);
  private timer?: ReturnType<typeof setTimeout>;

  /** For the title. */
  readonly label = computed(() => this.newLabel() ?? this.knownLabel());
  /** For the field. */
  readonly text = computed(() => this.typedText() ?? this.label());

  constructor(private readonly owner: LabelOwner) {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  type(text: string): void {
    this.typedText.set(text);
    clearTimeout(this.timer);
    const { pause } = this.owner;
    this.timer = setTimeout(() => {
      this.takeOver(text);
      if (pause !== undefined) this.send();
    }, pause ?? TITLE_DELAY);
  }

  /** For the end of the writing, and of the page. */
  finish(): void {
    const text = this.typedText();
    if (text === null) return;
    clearTimeout(this.timer);
    this.typedText.set(null);
    this.takeOver(text);
    this.send();
  }

  private send(): void {
    const label = this.label();
    // Who takes a new name back before the gateway has taken it means that, too.
    if (label === (this.sentLabel() ?? this.knownLabel())) return;
    this.sentLabel.set(label);
    this.owner.save(label);
  }

  /** An empty field brings back the name that it had. */
  private takeOver(text: string): void {
    this.newLabel.set(text.trim() || this.sentLabel());
  }
}
