/*
 * Checks that `injectPicture` loads once per id and ignores an answer that has been overtaken by a
 * later request.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type ImageRecord, ImageService } from '@hb/core/storage';
import { injectPicture } from './inject-picture';

it('shows the picture that was asked for last, whichever comes first', async () => {
  // Keeps the resolver of each request by id, so the test decides the order of the answers.
  const loaded: Record<string, (image: ImageRecord) => void> = {};
  const loadImage = vi.fn(
    ({ id = '' }: ImageRecord) => new Promise<ImageRecord>((resolve) => (loaded[id] = resolve)),
  );
  TestBed.configureTestingModule({
    providers: [{ provide: ImageService, useValue: { loadImage } }],
  });
  const image = signal<ImageRecord | undefined>({ id: 'old' });
  const picture = TestBed.runInInjectionContext(() => injectPicture(image));
  TestBed.tick();
  image.set({ id: 'new' });
  TestBed.tick();
  // A new record with the same id must not cause a third load.
  image.set({ id: 'new', created: 'again' });
  TestBed.tick();
  expect(loadImage).toHaveBeenCalledTimes(2);

  loaded['new']({ base64: 'data:image/png;base64,NEW=' });
  loaded['old']({ base64: 'data:image/png;base64,OLD=' });
  // Lets the callbacks of the resolved promises run before the check.
  await Promise.resolve();
  expect(picture()).toContain('NEW=');
});
