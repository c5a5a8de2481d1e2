import type { Photo } from './photo';

/** In pixels. The photos of today's phones are several times as large, and slow to load. */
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

/** Drawn anew, which also takes out the place where the photo was taken. */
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
