/** The phone has brought no photo. The user may have taken none, or the camera may have failed. */
export class NoPhotoError extends Error {}

export interface Photo {
  /** In milliseconds. */
  readonly created: number;
  /** A JPEG as a data address. */
  readonly base64: string;
}
