import { fromEvent, map, merge, Observable, takeWhile } from 'rxjs';
import { loadCode } from '../load-code';
import type { VideoEvent } from './video-player';

const HLS = 'application/vnd.apple.mpegurl';
/** The library's errors for a video in a format that the browser does not know. */
const codecErrors: readonly string[] = [
  'manifestIncompatibleCodecsError',
  'bufferAddCodecError',
  'bufferIncompatibleCodecsError',
];

export function playHls(element: HTMLVideoElement, address: string): Observable<VideoEvent> {
  const events = ['playing', 'progress', 'waiting'].map((name) => fromEvent(element, name));
  const describe = () =>
    element.readyState > HTMLMediaElement.HAVE_CURRENT_DATA ? 'playing' : 'waiting';
  return merge(load(element, address), merge(...events).pipe(map(describe))).pipe(
    takeWhile((event) => event !== 'unsupported', true),
  );
}

function load(element: HTMLVideoElement, address: string): Observable<'unsupported'> {
  return new Observable((subscriber) => {
    let stop = () => {
      element.removeAttribute('src');
      element.load();
    };
    const begin = async () => {
      const { default: Hls } = await loadCode(() => import('hls.js/light'));
      if (subscriber.closed) return;
      // The library is asked before the browser, for Chromium also claims to play these videos by
      // itself.
      if (Hls.isSupported()) {
        // The security policy of the page forbids workers that are made from text.
        const hls = new Hls({ enableWorker: false });
        stop = () => hls.destroy();
        // Failures come from the library, not from the video element.
        hls.on(Hls.Events.ERROR, (_, { details, error, fatal }) => {
          if (!fatal) return;
          if (codecErrors.includes(details)) subscriber.next('unsupported');
          else subscriber.error(error);
        });
        hls.loadSource(address);
        hls.attachMedia(element);
      } else if (element.canPlayType(HLS)) {
        element.onerror = () => subscriber.error(element.error);
        element.src = address;
      } else {
        subscriber.next('unsupported');
        return;
      }
      await start(element);
    };
    begin().catch((error: unknown) => subscriber.error(error));
    return () => stop();
  });
}

/** Starts the video, without sound if need be: a browser may refuse sound before the first tap. */
async function start(element: HTMLVideoElement): Promise<void> {
  try {
    await element.play();
  } catch (error) {
    // Other errors come as an event, too, or mean that the video was stopped.
    if ((error as DOMException).name !== 'NotAllowedError') return;
    element.muted = true;
    await element.play().catch(() => undefined);
  }
}
