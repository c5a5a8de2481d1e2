import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { ImageService } from '@hb/core/storage';
import { provideFakeHome } from '@hb/testing';
import { CameraImageService } from './camera-image.service';

const cameras = '/storage-service/api/v1/gateways/home/cameras';
const thing = { uid: 'cam' };
const picture = { created: 5, base64: 'data:image/jpeg;base64,AAAA' };

it.each<[string, (service: CameraImageService) => Promise<unknown>, object[], unknown]>([
  [
    'loads the first picture',
    (service) => service.loadFirstImage(thing),
    [
      { call: `GET ${cameras}/cam/images?offset=0&limit=1` },
      { call: `GET ${cameras}/cam/images/a` },
    ],
    { ...picture, id: 'a' },
  ],
  [
    'stores a picture',
    (service) => service.uploadImage(picture, thing),
    [{ call: `POST ${cameras}/cam/images`, payload: 'AAAA' }],
    'b',
  ],
  [
    'deletes all pictures of a camera',
    (service) => service.deleteAllCameraImages(thing),
    [{ call: `DELETE ${cameras}/cam/images`, payload: {} }],
    undefined,
  ],
  [
    'deletes those of all cameras',
    (service) => service.deleteAllGatewayCameraImages(),
    [{ call: `DELETE ${cameras}/images`, payload: {} }],
    undefined,
  ],
])('CameraImageService %s', async (_, order, calls, result) => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  vi.spyOn(TestBed.inject(ImageService), 'getGatewayUid').mockReturnValue('home');
  const backend = TestBed.inject(FakeCommunicationService);
  Object.assign(backend.answers, {
    [`GET ${cameras}/cam/images?offset=0&limit=1`]: { content: [{ uuid: 'a', date: 5 }] },
    [`GET ${cameras}/cam/images/a`]: { content: 'AAAA' },
    [`POST ${cameras}/cam/images`]: { headers: { location: `${cameras}/cam/images/b` } },
    [`DELETE ${cameras}/cam/images`]: {},
    [`DELETE ${cameras}/images`]: {},
  });
  expect(await order(TestBed.inject(CameraImageService))).toEqual(result);
  expect(backend.calls).toEqual(calls);
});

it('CameraImageService names a day once that is two in the time zone of the home', async () => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  vi.spyOn(TestBed.inject(ImageService), 'getGatewayUid').mockReturnValue('home');
  const day = (hour: number, offset: number, amount: number) => ({
    date: new Date(2026, 0, 9, hour).toISOString(),
    offset,
    amount,
  });
  TestBed.inject(FakeCommunicationService).answers[`GET ${cameras}/cam/summary`] = {
    content: [day(26, 0, 1), day(22, 1, 2), day(3, 3, 4)],
  };
  const days = await TestBed.inject(CameraImageService).loadCameraImagesSummary(thing);
  expect(days).toMatchObject([
    { offset: 0, amount: 1 },
    { offset: 1, amount: 6 },
  ]);
});
