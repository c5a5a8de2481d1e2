/*
 * Tests both ways to a photo: the file input of a browser and the camera plugin of the native
 * shell. The browser tests replace the click on the input and answer it with a file or a
 * cancellation. The shell tests put a fake shell on the window and let it succeed or fail with
 * chosen texts.
 */
import { TestBed } from '@angular/core/testing';
import type { HearthbloomShell } from '../native-shell/native-shell';
import { CameraService } from './camera.service';
import { NoPhotoError } from './photo';

/**
 * Decodes the picture, so the size is that of the real pixels.
 */
async function sizeOf(address: string): Promise<number[]> {
  const { width, height } = await createImageBitmap(await (await fetch(address)).blob());
  return [width, height];
}

describe('in a browser', () => {
  /** Answers the browser's file dialog. */
  function choose(file: File | null): () => HTMLInputElement {
    // Needs a function with its own `this`, which is the input that was clicked. No dialog opens.
    const click = vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (
      this: HTMLInputElement,
    ) {
      if (!file) return void this.dispatchEvent(new Event('cancel'));
      // A FileList has no constructor, so a DataTransfer supplies one.
      const files = new DataTransfer();
      files.items.add(file);
      this.files = files.files;
      this.dispatchEvent(new Event('change'));
    });
    // A function, because the click has not happened yet when choose() returns.
    return () => click.mock.contexts[0] as HTMLInputElement;
  }

  afterEach(() => vi.restoreAllMocks());

  it('a large photo comes smaller, and upright as it was', async () => {
    const canvas = new OffscreenCanvas(3200, 1000);
    // A canvas without a context cannot be converted to a blob.
    canvas.getContext('2d');
    const file = new File([await canvas.convertToBlob()], 'photo.png', { lastModified: 7 });
    const input = choose(file);
    const photo = await TestBed.inject(CameraService).takeImage();
    expect(photo?.created).toBe(7);
    expect(photo?.base64).toMatch(/^data:image\/jpeg;base64,/);
    // Both sides are halved: 3200 becomes 1600 and 1000 becomes 500, so the proportions stay.
    expect(await sizeOf(photo!.base64)).toEqual([1600, 500]);
    expect(input().getAttribute('capture')).toBe('environment');
  });

  it('no photo is no error, and a file that is none is one', async () => {
    const camera = TestBed.inject(CameraService);
    choose(null);
    expect(await camera.loadImageFromPhotoAlbum()).toBeNull();
    // A file was chosen here, so null would be wrong: it would look like a cancellation.
    choose(new File(['hello'], 'letter.txt'));
    await expect(camera.loadImageFromPhotoAlbum()).rejects.toThrow();
  });
});

describe('in the native shell', () => {
  const call = vi.fn<HearthbloomShell['call']>();
  // The factory picks the service when it is first injected, so the shell has to be there before.
  beforeEach(() => (window.hearthbloomShell = { platform: 'android', call }));
  afterEach(() => delete window.hearthbloomShell);

  it('gives what the camera plugin brings', async () => {
    const camera = TestBed.inject(CameraService);
    // Bare base64 gets the prefix, line breaks are removed, and a whole data address stays as it
    // is. All three end up the same.
    for (const answer of ['AA==', 'A\nA==\n', 'data:image/jpeg;base64,AA==']) {
      call.mockImplementation((_plugin, _action, _args, success) => success?.(answer));
      expect((await camera.takeImage())?.base64).toBe('data:image/jpeg;base64,AA==');
    }
    const fail = (text: string) =>
      call.mockImplementation((_plugin, _action, _args, _success, failure) => failure?.(text));
    // This one text means an unreadable photo and is passed on unchanged. Any other text becomes a
    // NoPhotoError.
    fail('Unable to retrieve path to picture!');
    await expect(camera.takeImage()).rejects.not.toBeInstanceOf(NoPhotoError);
    fail('whatever the phone says');
    await expect(camera.takeImage()).rejects.toBeInstanceOf(NoPhotoError);
  });
});
