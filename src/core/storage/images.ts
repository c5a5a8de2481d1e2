import { Read } from '@hb/base-ui/util';

/** A picture that the user gave to a thing or place. */
export interface ImageRecord {
  /** Given by the backend; absent until the picture is uploaded. */
  readonly id?: string;
  readonly created?: unknown;
  /** The picture as a data address. */
  readonly base64?: string;
}

export const readImageRecord = Read.record<ImageRecord>({ id: Read.text, base64: Read.text });

export function isSvg(name: string): boolean {
  return name.endsWith('svg');
}

export function isDifferentImage(a?: ImageRecord | null, b?: ImageRecord | null): boolean {
  if (a && b) return Boolean(a.id && b.id && a.id !== b.id);
  return Boolean(a?.id ?? b?.id);
}

/** What the backend stores: the picture without the head of its data address. */
export function removeBase64Prefix(text: string): string {
  return ['data:image/', 'jpeg;base64,', 'jpg;base64,', 'png;base64,'].reduce(
    (rest, part) => rest.replace(part, ''),
    text,
  );
}

export function addBase64Prefix(text: string, kind = 'jpeg;base64,'): string {
  return text.includes('data:image/') ? text : `data:image/${kind}${text}`;
}

/** Whether the text is the data address of a picture. */
export function isPicture(text: string): boolean {
  return /^data:image\/[a-z.+-]+;base64,[a-z\d+/]+={0,2}$/i.test(text);
}

/** An answer as the data address of a picture. Null when it is something else. */
export function readPicture(content: unknown): string | null {
  if (typeof content !== 'string') return null;
  const text = addBase64Prefix(content.replace(/\s/g, ''));
  return isPicture(text) ? text : null;
}

/** For a style such as `background-image`. Null also for a text that is no picture. */
export function convertImageToStyleUrl(image?: ImageRecord | null): string | null {
  const text = image?.base64 ?? '';
  return isPicture(text) ? `url("${text}")` : null;
}

/** The record for places that only refer to the picture. */
export function cutBase64FromImage({ base64: _, ...image }: ImageRecord): ImageRecord {
  return image;
}
