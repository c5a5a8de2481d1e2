import { TestBed } from '@angular/core/testing';
import { Logger } from '@hb/base-ui/util';
import type { HearthbloomShell } from '@hb/platform';
import { BrowserFileService } from './browser-file.service';
import type { FileService } from './file.service';
import { NativeFileService } from './native-file.service';

describe.each([
  ['browser', BrowserFileService, 'one\ntwo'],
  ['phone', NativeFileService, 'onetwo'],
])('files of a %s', (_platform, service, joined) => {
  let files: FileService;

  beforeEach(async () => {
    const call = vi.fn();
    window.hearthbloomShell = { platform: 'android', call, files: navigator.storage };
    files = TestBed.runInInjectionContext(() => new service());
    await files.deleteDirectory('drawings');
  });

  afterEach(() => delete window.hearthbloomShell);

  it('are found under their cleaned names, in their directory only', async () => {
    await files.writeFile('drawings/lamps', 'a:/b+', 'lamp');
    await files.writeFile('drawings', 'c', 'hall');
    expect(await files.findFileNames('drawings/lamps')).toEqual(['ab']);
    expect(await files.readFile('drawings/lamps', 'ab')).toBe('lamp');
    expect((await files.readFile('drawings', 'unknown')) ?? null).toBeNull();

    await files.deleteFile('drawings/lamps', 'a:/b+');
    expect(await files.findFileNames('drawings/lamps')).toEqual([]);
    await files.deleteDirectory('drawings');
    expect((await files.readFile('drawings', 'c')) ?? null).toBeNull();
    expect(await files.findFileNames('drawings')).toEqual([]);
  });

  it('grow when text is appended', async () => {
    await files.writeFile('drawings', 'log', 'one', true);
    await files.writeFile('drawings', 'log', 'two', true);
    expect(await files.readFile('drawings', 'log')).toBe(joined);
  });
});

it('offers a picture as a download in a browser', () => {
  const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
  TestBed.runInInjectionContext(() => new BrowserFileService()).saveBase64AsImageFile(
    'AAAA',
    'Flur_',
  );
  const link = click.mock.contexts[0] as HTMLAnchorElement;
  expect(link.href).toBe('data:image/jpeg;base64,AAAA');
  expect(link.download).toMatch(/^Flur_[\d_-]+\.jpg$/);
});

it('gives a picture to the gallery of a phone, under a name that files may have', async () => {
  const call = vi.fn<HearthbloomShell['call']>();
  call.mockImplementation((_plugin, _action, _args, succeed) => succeed?.('/gallery/1.jpg'));
  window.hearthbloomShell = { platform: 'android', call };
  onTestFinished(() => void delete window.hearthbloomShell);
  const files = TestBed.runInInjectionContext(() => new NativeFileService());
  await files.saveBase64AsImageFile('data:image/jpeg;base64,AAAA', 'Tür/Hof_');
  const image = { data: 'AAAA', prefix: 'TürHof_', format: 'JPG' };
  expect(call.mock.calls[0].slice(0, 3)).toEqual(['QVGalleryPlugin', 'saveBase64Image', [image]]);

  call.mockImplementation((_plugin, _action, _args, _succeed, fail) => fail?.('full'));
  vi.spyOn(Logger, 'log').mockReturnValue();
  await expect(files.saveBase64AsImageFile('AAAA', '')).rejects.toBe('full');
});
