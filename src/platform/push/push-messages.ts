export interface PushMessage {
  readonly title?: string;
  readonly message?: string;
  /** Where a tap on the message leads. */
  readonly additionalData?: unknown;
}

export interface PushHandlers {
  /** Called after the registration, and whenever the phone gets a new token. */
  registered(token: string): void;
  received(message: PushMessage): void;
  failed(error: unknown): void;
}
