import { computed, DestroyRef, inject, linkedSignal, type Signal, signal } from '@angular/core';

/** The time from the last key until the title shows the new name, in ms. */
const TITLE_DELAY = 800;

interface Refusal {
  readonly label?: string;
  readonly isLost?: boolean;
}

interface LabelOwner {
  /** The stored name, such as that of a thing. */
  readonly label: Signal<string | null | undefined>;
  /**
   * Changes whenever the gateway has not taken a new name: the old one is back. A name that got lost
   * on its way stays in the field, for another try.
   */
  readonly refused?: Signal<Refusal | null>;
  readonly save: (label: string) => void;
  /** With a pause, in ms, the name is also sent when the user has stopped writing for this long. */
  readonly pause?: number;
}

/** A name while a user changes it. It is sent when the user leaves the field. */
export class LabelEditor {
  private readonly knownLabel = computed(() => this.owner.label() ?? '');
  private readonly answer = computed(() => [this.knownLabel(), this.owner.refused?.()]);
  /**
   * The name that the title shows, and below it the name that was sent last. Both count until the
   * gateway has taken or refused a name.
   */
  private readonly newLabel = linkedSignal<unknown, string | null>({
    source: this.answer,
    computation: () => null,
  });
  private readonly sentLabel = linkedSignal<unknown, string | null>({
    source: this.answer,
    computation: () => null,
  });
  /** A name that got lost on its way. It counts until there is news of the name. */
  private readonly lostLabel = linkedSignal({
    source: () => ({ known: this.knownLabel(), refused: this.owner.refused?.() }),
    computation: ({ refused }, previous?: { source: { refused?: Refusal | null } }) => {
      const isNews = previous && refused !== previous.source.refused;
      return isNews && refused?.isLost && refused.label === this.latestLabel
        ? (refused.label ?? null)
        : null;
    },
  });
  private latestLabel?: string;
  /** The text in the field. Null unless the user is writing. */
  private readonly typedText = signal<string | null>(null);
  private timer?: ReturnType<typeof setTimeout>;

  /** The name for the title. */
  readonly label = computed(() => this.newLabel() ?? this.knownLabel());
  /** The text for the field. */
  readonly text = computed(() => this.typedText() ?? this.lostLabel() ?? this.label());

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

  /** Sends the name, also one that got lost before. Call it when the user leaves the field. */
  leaveField(): void {
    this.finish(this.typedText() ?? this.lostLabel());
  }

  /** Sends what the user has just written. Call it when the user leaves the page. */
  finish(text = this.typedText()): void {
    if (text === null) return;
    clearTimeout(this.timer);
    this.typedText.set(null);
    this.lostLabel.set(null);
    this.takeOver(text);
    this.send();
  }

  private send(): void {
    const label = this.label();
    // Compared with the name sent last, so that a user can take it back before the gateway has
    // answered.
    if (label === (this.sentLabel() ?? this.knownLabel())) return;
    this.sentLabel.set(label);
    this.latestLabel = label;
    this.owner.save(label);
  }

  /** Makes the text the new name. An empty text brings back the former name. */
  private takeOver(text: string): void {
    this.newLabel.set(text.trim() || this.sentLabel());
  }
}
