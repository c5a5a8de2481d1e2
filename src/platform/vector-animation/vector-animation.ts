export interface VectorAnimationOptions {
  /** Gets the drawing as its only content. */
  readonly container: HTMLElement;
  /** The animation document, or the address of its file. */
  readonly source: string | object;
  readonly loop: boolean;
  readonly autoplay: boolean;
}

/** A drawing that moves. It can be told to play, pause or go before it has arrived. */
export interface VectorAnimation {
  /** Resolves once the drawing is in the page; never for a missing or faulty document. */
  readonly loaded: Promise<void>;
  play(): void;
  pause(): void;
  destroy(): void;
  /** Asks for each text layer, by name, what to change in its text. */
  editTexts(change: (layer: string) => TextDocument | undefined): void;
}

/** Parts of a layer's text, with the field names of the animation format. */
export type TextDocument = Readonly<Record<string, unknown>>;
