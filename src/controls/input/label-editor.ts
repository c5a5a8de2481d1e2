import { computed, DestroyRef, inject, linkedSignal, type Signal } from '@angular/core';

/** The time from the last key until the title shows the new name, in ms. */
const TITLE_DELAY = 800;

interface LabelOwner {
  /** The stored name, such as that of a thing. */
  readonly label: Signal<string | null | undefined>;
  /**
   * Changes whenever the gateway has not taken a new name: the old one is back. A name that got lost
   * on its way stays in the field, for another try.
   */
  readonly refused?: Signal<{ readonly label?: string; readonly isLost?: boolean } | null>;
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
  /** The text in the field. Null unless the user is writing, or has to try again. */
  private readonly typedText = linkedSignal({
    source: () => this.owner.refused?.(),
    computation: (refused, previous?: { value: string | null }): string | null => {
      const isOwn = refused?.isLost && refused.label === this.latestLabel;
      return previous?.value ?? (isOwn ? this.latestLabel! : null);
    },
  });
  private latestLabel?: string;
  private timer?: ReturnType<typeof setTimeout>;

  /** The name for the title. */
  readonly label = computed(() => this.newLabel() ?? this.knownLabel());
  /** The text for the field. */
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

  /** Sends the name. Call it when the user leaves the field or the page. */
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
