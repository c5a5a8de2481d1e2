import { fromEvent, map, merge, Observable } from 'rxjs';
import type { VideoEvent } from './video-player';

export function playHls(element: HTMLVideoElement, address: string): Observable<VideoEvent> {
  const events = ['playing', 'progress', 'waiting'].map((name) => fromEvent(element, name));
  const describe = () =>
    element.readyState > HTMLMediaElement.HAVE_CURRENT_DATA ? 'playing' : 'waiting';
  return merge(load(element, address), merge(...events).pipe(map(describe)));
}

function load(element: HTMLVideoElement, address: string): Observable<never> {
  return new Observable((subscriber) => {
    let stop = () => {
      element.removeAttribute('src');
      element.load();
    };
    const begin = async () => {
      const { default: Hls } = await import('hls.js/light');
      if (subscriber.closed) return;
      // Asked first, for Chromium also claims to play these videos by itself.
      if (Hls.isSupported()) {
        // The page allows no workers made of text.
        const hls = new Hls({ enableWorker: false });
        stop = () => hls.destroy();
        // It tells by itself what keeps it from going on; the element does not.
        hls.on(Hls.Events.ERROR, (_, { fatal, error }) => fatal && subscriber.error(error));
        hls.loadSource(address);
        hls.attachMedia(element);
      } else {
        element.onerror = () => subscriber.error(element.error);
        element.src = address;
      }
      await start(element);
    };
    begin().catch((error: unknown) => subscriber.error(error));
    return () => stop();
  });
}

/** A browser may refuse sound before the user has touched the page. */
async function start(element: HTMLVideoElement): Promise<void> {
  try {
    await element.play();
  } catch (error) {
    // Anything else is told as an event, or means that the video was stopped.
    if ((error as DOMException).name !== 'NotAllowedError') return;
    element.muted = true;
    await element.play().catch(() => undefined);
  }
}
