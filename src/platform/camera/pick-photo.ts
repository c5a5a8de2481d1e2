import type { Photo } from './photo';

/** The longest side of a stored photo, in pixels. Photos of phones are larger, and slow to load. */
const LONGEST_SIDE = 1600;

/** Opens the browser's file dialog; on a phone, `capture` asks for the camera in its place. */
export function pickPhoto(capture?: 'environment'): Promise<Photo | null> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = 'image/*';
  if (capture) input.setAttribute('capture', capture);
  return new Promise((resolve, reject) => {
    input.onchange = () => {
      const file = input.files?.[0];
      if (file) readPhoto(file).then(resolve, reject);
      else resolve(null);
    };
    input.oncancel = () => resolve(null);
    input.click();
  });
}

/** Draws the photo anew, smaller. That also drops the location that a phone stores in it. */
async function readPhoto(file: File): Promise<Photo> {
  const picture = await createImageBitmap(file);
  const scale = Math.min(1, LONGEST_SIDE / Math.max(picture.width, picture.height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  const context = canvas.getContext('2d')!;
  context.fillStyle = 'white'; // A JPEG is not transparent.
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  return { created: file.lastModified, base64: canvas.toDataURL('image/jpeg', 0.85) };
}
