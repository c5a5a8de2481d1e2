/*
 * Checks which copy of a document wins as the backend, the local storage and the shipped files
 * come and go. The tests fill `files` and `answers` of the fake backend, load through the real
 * services and compare the version and data that come out. Some also count the reads of shipped
 * files, as these are remembered for as long as a `DocumentService` lives. Later tests cover late
 * answers, merged translations and the paths of illustrations.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { CommunicationService } from '../backend/communication.service';
import { FakeCommunicationService } from '../backend/fake-communication.service';
import type { HttpResult } from '../backend/http-result';
import { LocalConfigurationService } from '../database/local-configuration.service';
import { DocumentService } from './document.service';
import { DocumentType } from './documents';
import { IllustrationLoaderService } from './illustration-loader.service';
import { provideTranslations } from './translations';

/**
 * Answers are found by this exact text, so the order of the parameters has to match the one in
 * which the service builds its query.
 */
const CHANGELOG =
  'GET /storage-service/api/v1/documents?documentType=CHANGELOG&documentTypeVersion=5';
const shippedChangelog = '/assets/documents/menu-content/changelog-content.json';

describe('documents', () => {
  let backend: FakeCommunicationService;
  let documents: DocumentService;
  const load = (type = DocumentType.CHANGELOG) => documents.loadNewestVersionOfDocumentByType(type);
  // A new service starts with no remembered shipped files, while the local storage stays, as after
  // an update. `load` reads the variable at each call and so uses the new one.
  const updateApp = () => (documents = TestBed.runInInjectionContext(() => new DocumentService()));

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideTranslations(),
        { provide: CommunicationService, useExisting: FakeCommunicationService },
      ],
    });
    // Otherwise a document stored by an earlier test could win over the shipped one.
    TestBed.inject(LocalConfigurationService).clear();
    backend = TestBed.inject(FakeCommunicationService);
    documents = TestBed.inject(DocumentService);
  });

  it('come from the backend, then from the copy of it, and else from the app', async () => {
    backend.files[shippedChangelog] = ['1.0'];
    expect(await load()).toEqual({ version: '', data: ['1.0'] });
    updateApp();
    backend.files[shippedChangelog] = ['1.1'];
    expect(await load()).toEqual({ version: '', data: ['1.1'] });

    // The version contains '&' to prove that it is escaped: the next request must ask with
    // `releasedAfter=a%26b`.
    backend.answers[CHANGELOG] = { content: ['2.0'], headers: { 'x-data-version': 'a&b' } };
    expect(await load()).toEqual({ version: 'a&b', data: ['2.0'] });
    // A 204 brings no content, so the stored 2.0 is shown, and not the shipped 1.1.
    backend.answers[`${CHANGELOG}&releasedAfter=a%26b`] = { code: 204 };
    expect(await load()).toEqual({ version: 'a&b', data: ['2.0'] });
    // Null, and not a record without data, as this type has neither an answer nor a shipped path.
    expect(await load(DocumentType.ANIMATIONS)).toBeNull();
  });

  it('are read only once from the app', async () => {
    backend.files[shippedChangelog] = ['1.0'];
    const read = vi.spyOn(backend, 'loadLocalJson');
    // The second call starts before the first has its file. They share one read because the
    // service remembers the promise and not the content.
    await Promise.all([load(), load()]);
    expect(await load()).toEqual({ version: '', data: ['1.0'] });
    expect(read).toHaveBeenCalledOnce();
  });

  it('leave pictures and animations that have been found where they are', async () => {
    const animation = '/assets/animations/wave.json';
    const picture = '/assets/img/hall.svg';
    backend.files[animation] = { layers: [] };
    const read = vi.spyOn(backend, 'loadLocalJson');
    const findPicture = () =>
      documents.findAvailableResourcesPath('IMAGE', '/assets/img/', '/hall.svg');
    const loadAnimation = () =>
      documents.downloadResourceFromPath('ANIMATION', '/assets/animations/', '/wave.json');

    // Without a connection no picture is found. That is not remembered: later it is.
    expect(await findPicture()).toBe('');
    // Stands for a picture that is there but cannot be parsed as JSON. It hits the next read,
    // which is the picture's, as `findPicture` runs first in the loop.
    read.mockRejectedValueOnce(new DOMException('<svg', 'SyntaxError'));
    for (let time = 0; time < 2; time++) {
      expect(await findPicture()).toBe(picture);
      expect(await loadAnimation()).toEqual({ version: '', data: { layers: [] } });
    }
    // The picture is read once in vain and once with success, the animation once. The second round
    // of the loop adds no read.
    expect(read.mock.calls).toEqual([[picture], [picture], [animation]]);
  });

  it('are never the login page of a hotspot', async () => {
    // A page is plain text and no document content, so it is neither shown nor stored.
    backend.answers[CHANGELOG] = { content: '<html></html>' };
    backend.files[shippedChangelog] = ['1.0'];
    expect(await load()).toEqual({ version: '', data: ['1.0'] });
  });

  it('do not wait for a backend that takes its time', async () => {
    // Stays open past the service's limit of 3000 ms, so the first `load` falls back to the
    // shipped copy.
    const answer = Promise.withResolvers<HttpResult<never>>();
    vi.spyOn(backend, 'getRequest').mockReturnValueOnce(answer.promise);
    backend.files[shippedChangelog] = ['1.0'];
    expect(await load()).toEqual({ version: '', data: ['1.0'] });
    answer.resolve({ code: 200, content: ['2.0'] as never });
    // The late answer is still stored, though nobody waits for that, hence the polling. Only the
    // first request was mocked, so 2.0 now comes from the storage.
    await vi.waitFor(async () => expect(await load()).toEqual({ version: '', data: ['2.0'] }));
  });

  it('bring newer texts, at once and at the next start', async () => {
    const newer = { APP: { TITLE: 'neu' } };
    const call =
      'GET /storage-service/api/v1/documents?documentType=LANGUAGE_FILE&documentTypeVersion=1';
    backend.answers[call] = { content: newer, headers: { 'x-data-version': 'A' } };
    const texts = TestBed.inject(TranslateService);
    texts.setTranslation('de_DE', { APP: { TITLE: 'alt', TEXT: 'bleibt' } });
    documents.updateTranslation();
    await vi.waitFor(() => expect(texts.instant('APP.TITLE')).toBe('neu'));
    // The new table lacks this text. It survives because the tables are merged.
    expect(texts.instant('APP.TEXT')).toBe('bleibt');
    // Goes through the loader again, as the next start would, and must not bring back the old
    // title.
    await firstValueFrom(texts.reloadLang('de_DE'));
    expect(texts.instant('APP.TITLE')).toBe('neu');
  });

  it('tell where illustrations are', async () => {
    const entry = { type: 'IMAGE', pathType: 'ILLUSTRATION_IMAGES_PLACES' };
    backend.files['/assets/documents/illustration-paths.json'] = {
      hall: { ...entry, externalPath: '/images/hall.png' },
      attic: { ...entry, externalPath: '/images/attic.png' },
      shed: { ...entry, externalPath: 'https://other.example/shed.png' },
      wave: { type: 'ANIMATION', pathType: 'GENERAL_ANIMATIONS', externalPath: '/wave.json' },
    };
    // Only being readable counts for a picture, so an empty object will do.
    backend.files['/assets/img/illustrations/places/hall.png'] = {};
    backend.files['/assets/animations/wave.json'] = { layers: [] };
    backend.answers[`HEAD ${location.origin}/images/attic.png`] = {};
    // The address would answer, so the empty path expected for 'shed' can only come from the check
    // of its origin.
    backend.answers['HEAD https://other.example/shed.png'] = {};
    const illustrations = TestBed.inject(IllustrationLoaderService);
    const pathOf = (id: string) => firstValueFrom(illustrations.loadIllustrationById(id));

    expect(await pathOf('hall')).toBe('/assets/img/illustrations/places/hall.png');
    expect(await pathOf('attic')).toBe(`${location.origin}/images/attic.png`);
    expect(await pathOf('shed')).toBe('');
    expect(await pathOf('unknown')).toBeNull();
    expect(await firstValueFrom(illustrations.downloadIllustrationById('wave'))).toEqual({
      layers: [],
    });
    expect(illustrations.isAnimation('wave')).toBe(true);
  });
});
