import { computed, DestroyRef, inject, linkedSignal, type Signal, signal } from '@angular/core';
import { type Thing, ThingActions, ThingService } from '@hb/things/data';

/** Between the last key and the new name in the title. */
const TITLE_DELAY = 800;

/** The name of a thing while a user changes it. It is sent when the user leaves the field. */
export class LabelEditor {
  private readonly thingActions = inject(ThingActions);
  private readonly thingService = inject(ThingService);

  private readonly knownLabel = computed(() => this.thing()?.label ?? '');
  /** Counts until the gateway has taken or refused it. */
  private readonly newLabel = linkedSignal<unknown, string | null>({
    source: () => [this.knownLabel(), this.thingService.refusedLabel()],
    computation: () => null,
  });
  /** Null unless the user is writing. */
  private readonly typedText = signal<string | null>(null);
  private timer?: number;

  readonly label = computed(() => this.newLabel() ?? this.knownLabel());
  /** For the field. */
  readonly text = computed(() => this.typedText() ?? this.label());

  constructor(private readonly thing: Signal<Thing | undefined>) {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  type(text: string): void {
    this.typedText.set(text);
    clearTimeout(this.timer);
    this.timer = window.setTimeout(() => this.takeOver(text), TITLE_DELAY);
  }

  /** For the end of the writing, and of the page. */
  finish(): void {
    const text = this.typedText();
    if (text === null) return;
    clearTimeout(this.timer);
    this.typedText.set(null);
    this.takeOver(text);
    const thing = this.thing();
    const label = this.newLabel();
    if (thing && label) this.thingActions.changeThingLabel(thing.uid, label);
  }

  /** An empty field brings back the name that the thing has. */
  private takeOver(text: string): void {
    const label = text.trim();
    this.newLabel.set(label && label !== this.knownLabel() ? label : null);
  }
}
