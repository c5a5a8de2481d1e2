/*
 * Tests the live picture and the video of a camera as they react to time, visibility and failures.
 * Each test puts a camera in the store with `report`, creates a control with `open`, and moves a
 * faked clock with `pass`, which also redraws the control. Pictures and commands go through the
 * fake backend, whose `calls` are counted, while videos go to a fake player. A shared subject says
 * whether the page around the control is visible.
 */
import { inputBinding, type Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { ModalContainerComponent, ModalService } from '@hb/base-ui/overlays';
import { Logger } from '@hb/base-ui/util';
import { FakeCommunicationService } from '@hb/core/backend';
import { StoreService } from '@hb/core/store';
import { FakeVideoPlayer, VideoPlayer } from '@hb/platform';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing, ItemCategory, type Thing } from '@hb/things/data';
import { CameraFullscreenModalComponent } from './fullscreen-modal.component';
import { ThingItemControlCameraComponent } from './live/thing-item-control-camera.component';
import { ThingItemControlVideoComponent } from './video/thing-item-control-video.component';

const IMAGE = 'https://camera.example/live.jpg';
const VIDEO = 'https://camera.example/live.m3u8';
const SET = 'application/vnd.hearthbloom.thing.configuration-parameter-change-request-v1+json';

describe('controls of cameras', () => {
  let backend: FakeCommunicationService;
  let fixture: ComponentFixture<unknown>;
  let page: HTMLElement;
  let player: FakeVideoPlayer;
  // One subject serves all tests, so `beforeEach` sets it to true again after a test that has
  // hidden the page.
  const pageVisible$ = new BehaviorSubject(true);

  beforeEach(() => {
    // Only the named functions are faked. `Date` and animation frames go on in real time.
    vi.useFakeTimers({
      toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'performance'],
    });
    vi.spyOn(Logger, 'log').mockReturnValue();
    pageVisible$.next(true);
    player = new FakeVideoPlayer();
    TestBed.configureTestingModule({
      providers: [provideFakeHome(), { provide: VideoPlayer, useValue: player }],
    });
    backend = TestBed.inject(FakeCommunicationService);
    // Gives dialogs a container to appear in, which the test with the fullscreen dialog needs.
    TestBed.createComponent(ModalContainerComponent).detectChanges();
  });

  afterEach(() => vi.useRealTimers());

  // Called again, it reports the same camera with other values, as the video tests do to change
  // the address.
  const report = (image = IMAGE, video = VIDEO, fields: Partial<Thing> = {}) =>
    TestBed.inject(StoreService).dispatch(
      addThing(
        createFakeThing(
          [
            [ItemCategory.IMAGE, image],
            [ItemCategory.VIDEO, video],
          ],
          fields,
        ),
      ),
    );

  // The uid bound here has to be that of the camera from `report`. The final `pass(0)` lets the
  // first answers arrive and draws them.
  async function open(control: Type<unknown>): Promise<void> {
    fixture = TestBed.createComponent(control, {
      bindings: [
        inputBinding('thingUID', () => 'thing:fake'),
        inputBinding('parentViewVisible$', () => pageVisible$),
      ],
    });
    page = fixture.nativeElement;
    fixture.detectChanges();
    await pass(0);
  }

  // The async variant lets promises settle between timers, so a request started by one timer can
  // be answered before the next. Nothing redraws the fixture by itself, hence `detectChanges`.
  const pass = async (milliseconds: number) => {
    await vi.advanceTimersByTimeAsync(milliseconds);
    fixture.detectChanges();
  };
  const countRequests = (address: string) =>
    backend.calls.filter(({ call }) => call === `GET ${address}`).length;

  describe('live picture', () => {
    // An answer holds for all later requests until it is replaced. Null stands for a request that
    // brings no picture.
    const show = (content: string | null) => (backend.answers[`GET ${IMAGE}`] = { content });
    const shown = () => page.querySelector('img')?.getAttribute('src');

    it('follows the camera, and waits longer after each failure', async () => {
      // The line break within the base64 text must not reach the address of the picture.
      show('AA\nAA');
      report();
      await open(ThingItemControlCameraComponent);
      expect(shown()).toBe('data:image/jpeg;base64,AAAA');
      show('BBBB');
      await pass(250);
      expect(shown()).toBe('data:image/jpeg;base64,BBBB');

      // Text that is no base64 counts as a failure, and the old picture goes away.
      show('<html>');
      await pass(250);
      expect(shown()).toBeUndefined();
      const before = countRequests(IMAGE);
      // The pauses grow up to 21 seconds and stay there. These eight add up to 74 seconds with one
      // request each, where the usual pace of 250 ms would make 296.
      for (const seconds of [1, 2, 3, 5, 8, 13, 21, 21]) {
        await pass(1000 * seconds - 1);
        await pass(1);
      }
      expect(countRequests(IMAGE)).toBe(before + 8);

      // One success must bring the pauses back to their start: after the next failure a picture is
      // expected within 1 second, not after 21.
      show('AAAA');
      await pass(21_000);
      show(null);
      await pass(250);
      show('AAAA');
      await pass(1000);
      expect(shown()).toBeDefined();
    });

    it('loads nothing while nobody can see it', async () => {
      show('AAAA');
      report();
      await open(ThingItemControlCameraComponent);
      // At the usual pace, these 5 seconds would bring 20 requests.
      const expectRest = async () => {
        const before = countRequests(IMAGE);
        await pass(5000);
        expect(countRequests(IMAGE)).toBe(before);
      };
      pageVisible$.next(false);
      await expectRest();
      pageVisible$.next(true);
      // An open dialog stops the loading like a hidden page does, although `pageVisible$` is true
      // again.
      const dialog = TestBed.inject(ModalService).create(CameraFullscreenModalComponent, {
        view: ModalContainerComponent,
        viewInputs: {},
      });
      await expectRest();
      dialog.destroy();
      const before = countRequests(IMAGE);
      await pass(250);
      expect(countRequests(IMAGE)).toBe(before + 1);
      fixture.destroy();
      // `pass` would call `detectChanges` on the destroyed fixture, so the clock is moved
      // directly.
      vi.advanceTimersByTime(5000);
      expect(countRequests(IMAGE)).toBe(before + 1);
    });

    it('switches the mode of the camera, and back when that is refused', async () => {
      show('AAAA');
      const uid = 'thing-config:parameter:thing:fake:dayNight';
      const parameter = { uid, configurationParameterTypeUID: 'type:dayNight', targetValue: null };
      // The camera reports `night`, and no later report changes that in this test. It is the value
      // to fall back on.
      const configuration = { parameters: [{ ...parameter, value: 'night' }] };
      report(IMAGE, VIDEO, { configuration });
      await open(ThingItemControlCameraComponent);
      const button = () => page.querySelector('[aria-label*=CAMERA_MODE]')!;
      const tap = () => {
        button().dispatchEvent(new MouseEvent('click'));
        fixture.detectChanges();
      };
      tap();
      expect(button().ariaLabel).toContain('AUTO');
      backend.refused.add(SET);
      await pass(500);
      tap();
      // The second tap asks for DAY, the mode after AUTO. As that is refused, the label shows the
      // reported NIGHT again and not the AUTO of the first tap.
      expect(button().ariaLabel).toContain('NIGHT');
      const sent = backend.calls.filter(({ call }) => call === SET).map(({ payload }) => payload);
      expect(sent).toMatchObject([{ value: 'AUTO' }, { value: 'DAY' }]);
    });
  });

  describe('video', () => {
    beforeEach(() => {
      backend.answers[`GET ${VIDEO}`] = { content: '' };
    });

    const isLive = () => page.textContent?.includes('LIVE');

    it('starts again by itself, at once when there is a new address', async () => {
      report();
      await open(ThingItemControlVideoComponent);
      // `playing` is a subject through which the test speaks for the player. It is null while no
      // video runs.
      player.playing!.next('playing');
      await pass(0);
      expect(isLive()).toBe(true);

      const other = 'https://camera.example/other/live.m3u8';
      backend.answers[`GET ${other}`] = { content: '' };
      // After the error the old address is not tried again within 500 ms, but a new one is played
      // without waiting for the longer pause.
      player.playing!.error(new Error('403'));
      await pass(500);
      expect(isLive()).toBe(false);
      report(IMAGE, other);
      await pass(500);
      expect(player.played).toEqual([VIDEO, other]);

      // A video that waits for 10 seconds is given up. Within the next 31 seconds the same address
      // is started once more, which makes the second `other` in the list.
      player.playing!.next('waiting');
      await pass(10_000);
      expect(player.playing).toBeNull();
      await pass(31_000);
      expect(player.played).toEqual([VIDEO, other, other]);
    });

    it('says when it cannot be played here, and does not try again by itself', async () => {
      report();
      await open(ThingItemControlVideoComponent);
      player.playing!.next('unsupported');
      // Far longer than the 31 seconds in which a stalled video starts again, so a retry would
      // show up in `played`.
      await pass(60_000);
      expect(page.textContent).toContain('VIDEO.NOT_SUPPORTED');
      expect(player.played).toEqual([VIDEO]);
    });

    it('runs only while there is an address and somebody can see it', async () => {
      report(IMAGE, '');
      await open(ThingItemControlVideoComponent);
      expect(player.playing).toBeNull();
      report();
      await pass(0);
      expect(player.playing).not.toBeNull();
      pageVisible$.next(false);
      // Stopping takes effect at once, without `pass`. Starting needs a turn of the clock, as two
      // lines below.
      expect(player.playing).toBeNull();
      pageVisible$.next(true);
      await pass(0);
      expect(player.playing).not.toBeNull();
      fixture.destroy();
      expect(player.playing).toBeNull();
    });
  });
});
