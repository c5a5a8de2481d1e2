import { TestBed } from '@angular/core/testing';
import { CommunicationService } from '../backend/communication.service';
import { FakeCommunicationService } from '../backend/fake-communication.service';
import { selectGateway } from '../store/app-action-creators';
import { StoreService } from '../store/store.service';
import { FileService } from './file.service';
import { provideFiles } from './files';
import { ImageService } from './image.service';

const IMAGES = '/storage-service/api/v1/gateways/g1/images';

describe('ImageService', () => {
  let backend: FakeCommunicationService;
  let images: ImageService;

  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [
        provideFiles(),
        { provide: CommunicationService, useExisting: FakeCommunicationService },
      ],
    });
    backend = TestBed.inject(FakeCommunicationService);
    images = TestBed.inject(ImageService);
    TestBed.inject(StoreService).dispatch(selectGateway({ uuid: 'g1' }));
    await images.deleteAllLocalImages();
  });

  it('uploads a picture and then has it at hand until it is deleted', async () => {
    backend.answers[`POST ${IMAGES}`] = { headers: { location: `${IMAGES}/i1` } };
    const picture = { created: 1, base64: 'data:image/png;base64,AAAA' };
    expect(await images.persistImage(picture, 'things-meta')).toBe('i1');
    expect(backend.calls).toEqual([{ call: `POST ${IMAGES}`, payload: 'AAAA' }]);

    const stored = { id: 'i1', created: 1, base64: picture.base64 };
    expect(await images.loadImage({ id: 'i1' }, 'things-meta')).toEqual(stored);
    expect(await images.retrieveImage({ id: 'i1' }, 'things-meta')).toEqual(stored);
    expect(backend.calls).toHaveLength(1);

    await images.deleteImageById('i1', 'things-meta');
    expect(await images.loadImage({ id: 'i1' }, 'things-meta')).toBeNull();
  });

  it('has uploaded a picture also when this phone cannot keep it', async () => {
    backend.answers[`POST ${IMAGES}`] = { headers: { location: `${IMAGES}/i1` } };
    vi.spyOn(TestBed.inject(FileService), 'writeFile').mockRejectedValue(new Error('full'));
    expect(await images.persistImage({ base64: 'AAAA' }, 'things-meta')).toBe('i1');
  });

  it('downloads a picture once', async () => {
    backend.answers[`GET ${IMAGES}/i1`] = { content: 'AA\r\nAA' };
    const picture = { id: 'i1', base64: 'data:image/jpeg;base64,AAAA' };
    expect(await images.loadImage({ id: 'i1' })).toEqual(picture);
    expect(await images.loadImage({ id: 'i1' })).toEqual(picture);
    expect(backend.calls).toHaveLength(1);
  });

  it.each([
    { code: 500 },
    { code: 200, content: [{ message: 'Unknown Error' }] },
    { code: 200, content: '<p>Hotspot</p>' },
  ])('takes %o for no picture, and asks again next time', async (answer) => {
    backend.answers[`GET ${IMAGES}/i1`] = answer;
    expect(await images.loadImage({ id: 'i1' })).toBeNull();
    backend.answers[`GET ${IMAGES}/i1`] = { content: 'AAAA' };
    expect(await images.loadImage({ id: 'i1' })).toMatchObject({ id: 'i1' });
  });

  it('downloads a picture anew whose file holds none', async () => {
    const base64 = 'data:image/jpeg;base64,data:image/jpeg;base64,AAAA';
    await TestBed.inject(FileService).writeFile('images', 'i1', JSON.stringify({ base64 }));
    backend.answers[`GET ${IMAGES}/i1`] = { content: 'AAAA' };
    const picture = { id: 'i1', base64: 'data:image/jpeg;base64,AAAA' };
    expect(await images.loadImage({ id: 'i1' })).toEqual(picture);
  });

  it('deletes the files of pictures that are no longer in use', async () => {
    for (const id of ['i1', 'i2']) {
      await images.saveImageToDirectory({ id, base64: 'AAAA' }, 'places-meta');
    }
    await images.deleteDeprecatedImagesFromDirectory('places-meta', undefined);
    expect(await images.findImageIdsFromDirectory('places-meta')).toEqual(['i1', 'i2']);
    await images.deleteDeprecatedImagesFromDirectory('places-meta', ['i2']);
    expect(await images.findImageIdsFromDirectory('places-meta')).toEqual(['i2']);
  });
});
