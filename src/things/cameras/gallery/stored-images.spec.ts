/*
 * Tests how `StoredImages` loads pictures by day and page, and keeps their places right when some
 * are deleted. `store` fills the fake backend with pictures named by single letters, and `loaded`
 * writes the result as place and letter, such as 0a. Days must be loaded before pictures. Calling
 * `store` again before a deletion sets what the backend will say afterwards, so the tests can tell
 * a deleted picture from a kept one.
 */
import { TestBed } from '@angular/core/testing';
import { ToastService } from '@hb/base-ui/overlays';
import { Logger } from '@hb/base-ui/util';
import { ImageService } from '@hb/core/storage';
import { FakeCommunicationService, HttpStatus } from '@hb/core/backend';
import { provideFakeHome } from '@hb/testing';
import { CameraImageService, type CameraImageSummary } from '@hb/things/data';
import { StoredImages } from './stored-images';

const folder = '/storage-service/api/v1/gateways/home/cameras/cam';

describe('StoredImages', () => {
  let backend: FakeCommunicationService;
  let images: StoredImages;

  beforeEach(() => {
    vi.spyOn(Logger, 'log').mockReturnValue();
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    // The uid is part of `folder`. With another one, no request would match an answer.
    vi.spyOn(TestBed.inject(ImageService), 'getGatewayUid').mockReturnValue('home');
    backend = TestBed.inject(FakeCommunicationService);
    images = TestBed.runInInjectionContext(() => new StoredImages(() => 'cam'));
  });

  const give = (path: string, content: unknown) =>
    (backend.answers[`GET ${folder}${path}`] = { content });

  /** The backend keeps a picture for each letter, in days that are parted by blanks. */
  function store(days: string): void {
    // Offsets count through all days: 'a bcd' gives the first day offset 0 and amount 1, the
    // second offset 1 and amount 3.
    let offset = 0;
    const summary = days.split(' ').map((letters, index) => {
      const day = { date: `2026-01-0${9 - index}`, offset, amount: letters.length };
      offset += letters.length;
      return day;
    });
    give('/summary', summary);
    const letters = [...days.replaceAll(' ', '')];
    for (const letter of letters) give(`/images/${letter}`, `${letter}AAA`);
    // Every page that fits within the pictures gets an answer: for 'abc' these are limits 1 to 3
    // from offset 0, 1 and 2 from offset 1, and 1 from offset 2. A page reaching beyond the end
    // has none. Answers from an earlier, longer `store` stay in place.
    for (let start = 0; start < letters.length; start++) {
      for (let limit = 1; limit <= letters.length - start; limit++) {
        const list = letters.slice(start, start + limit);
        const entries = list.map((uuid) => ({ uuid, date: '2026-01-01T10:00:00Z' }));
        give(`/images?offset=${start}&limit=${limit}`, entries);
      }
    }
  }

  // The picture is looked up at the moment of the call, so its place must be filled by then.
  const remove = (place: number) => images.delete(images.images().get(place)!);
  // A dash marks a place that is known but has no picture.
  const loaded = () => [...images.images()].map(([place, image]) => `${place}${image?.id ?? '-'}`);
  // `exec` returns an array with the match, or null for calls that are not pages. `flatMap`
  // flattens the one and drops the other.
  const pages = () => backend.calls.flatMap(({ call }) => /offset=\d+&limit=\d+/.exec(call) ?? []);

  it('loads a day page by page, once for many who ask', async () => {
    store('abc defghijklmnopqrstuvwxyzABCDE');
    await images.loadDays();
    // Not awaited, so that the next call comes while this page is still loading. The second day
    // covers places 3 to 30: place 25 needs the page from 23 with the remaining 8, and the page
    // from 3 must not be requested twice.
    void images.loadUpTo(3);
    await images.loadUpTo(25);
    await vi.waitFor(() => expect(loaded()).toHaveLength(28));
    expect(pages()).toEqual(['offset=3&limit=20', 'offset=23&limit=8']);
  });

  it('leaves the place of a picture empty that cannot be had', async () => {
    store('abc');
    // The list still names b. Only the request for the picture itself fails.
    delete backend.answers[`GET ${folder}/images/b`];
    await images.loadDays();
    await images.loadUpTo(0);
    expect(loaded()).toEqual(['0a', '1-', '2c']);
  });

  it('tells when a page cannot be loaded, and tries again next time', async () => {
    store('abc');
    await images.loadDays();
    // Copied before the page is taken away, so that `Object.assign` can bring it back for the
    // second try.
    const answers = { ...backend.answers };
    delete backend.answers[`GET ${folder}/images?offset=0&limit=3`];
    await images.loadUpTo(0);
    expect(TestBed.inject(ToastService).toasts()).toHaveLength(1);
    Object.assign(backend.answers, answers);
    await images.loadUpTo(0);
    expect(loaded()).toHaveLength(3);
  });

  it('takes out the right one after two slow answers', async () => {
    store('abcd');
    await images.loadDays();
    await images.loadUpTo(0);
    for (const letter of 'bc') backend.answers[`DELETE ${folder}/images/${letter}`] = {};
    store('ad');
    // Both places are read before either answer is there, so these are b and c. Were the second
    // deletion to go by its old place after the first had closed the gap, it would take out d.
    await Promise.all([remove(1), remove(2)]);
    expect(loaded()).toEqual(['0a', '1d']);
  });

  it('takes out one that has gone without an answer', async () => {
    store('abc');
    await images.loadDays();
    await images.loadUpTo(0);
    // The request fails without telling whether the picture was deleted. The new summary has one
    // picture less, which settles it.
    vi.spyOn(backend, 'deleteRequest').mockRejectedValueOnce({ code: HttpStatus.UNKNOWN });
    store('ac');
    await remove(1);
    expect(loaded()).toEqual(['0a', '1c']);
  });

  it('gives up on a silent backend after a while, and keeps the picture', async () => {
    store('abc');
    await images.loadDays();
    await images.loadUpTo(0);
    // A promise that never settles, so only a time limit within `StoredImages` can end the
    // deletion.
    vi.spyOn(backend, 'deleteRequest').mockReturnValue(new Promise(() => undefined));
    vi.useFakeTimers();
    // The expectation is attached before the clock moves. Otherwise the rejection would come while
    // nobody handles it.
    const failure = expect(remove(1)).rejects.toBeDefined();
    await vi.advanceTimersByTimeAsync(20_000);
    await failure;
    vi.useRealTimers();
    expect(loaded()).toHaveLength(3);
  });

  it('takes the days from the newest request, not from the last answer', async () => {
    const summary = (amount: number) => [{ date: new Date(0), offset: 0, amount }];
    // Lets the first request be answered last. Its amount of 2 must not replace the 1 from the
    // newer request.
    const late = Promise.withResolvers<CameraImageSummary[]>();
    vi.spyOn(TestBed.inject(CameraImageService), 'loadCameraImagesSummary')
      .mockReturnValueOnce(late.promise)
      .mockResolvedValueOnce(summary(1));
    const first = images.loadDays();
    await images.loadDays();
    late.resolve(summary(2));
    await first;
    expect(images.count()).toBe(1);
  });

  it('closes the gap of a deleted picture, and knows when others have come', async () => {
    store('a bcd');
    await images.loadDays();
    await images.loadUpTo(0);
    await images.loadUpTo(1);
    // A clear refusal keeps all pictures in their places and reaches the caller as a rejection.
    backend.answers[`DELETE ${folder}/images/c`] = { code: HttpStatus.INTERNAL_SERVER_ERROR };
    await expect(remove(2)).rejects.toBeDefined();
    expect(loaded()).toEqual(['0a', '1b', '2c', '3d']);

    backend.answers[`DELETE ${folder}/images/c`] = {};
    store('a bd');
    await remove(2);
    // With c gone, d moves from place 3 to 2.
    expect(loaded()).toEqual(['0a', '1b', '2d']);

    backend.answers[`DELETE ${folder}/images/a`] = {};
    // Without a, the first day would be empty, yet the backend reports two new pictures there.
    // Simply closing the gap would move b to place 0, but its day now begins at offset 2.
    store('xy bd');
    await remove(0);
    expect(images.days()).toMatchObject([{ offset: 0, amount: 2 }, { offset: 2 }]);
    expect(loaded()).not.toContain('0b');
  });
});
