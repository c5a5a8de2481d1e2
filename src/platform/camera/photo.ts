/** The phone has brought none. Whether the user wanted it so, or the camera has failed, is unknown. */
export class NoPhotoError extends Error {}

export interface Photo {
  /** In milliseconds. */
  readonly created: number;
  /** A JPEG as a data address. */
  readonly base64: string;
}
