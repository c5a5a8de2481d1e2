export interface Photo {
  /** In milliseconds. */
  readonly created: number;
  /** A JPEG as a data address. */
  readonly base64: string;
}
