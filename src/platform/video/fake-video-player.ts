/*
 * Stands in for the video player: a test sends events through `playing`, which goes back to null
 * when the subscription ends.
 */
import { finalize, type Observable, Subject } from 'rxjs';
import { type VideoEvent, VideoPlayer } from './video-player';

/** For specs: remembers what was played. */
export class FakeVideoPlayer extends VideoPlayer {
  readonly played: string[] = [];
  /** Null while nothing plays. */
  playing: Subject<VideoEvent> | null = null;

  play(_element: HTMLVideoElement, address: string): Observable<VideoEvent> {
    const event$ = new Subject<VideoEvent>();
    this.played.push(address);
    this.playing = event$;
    return event$.pipe(
      finalize(() => {
        // The late end of an earlier video must not clear a newer one.
        if (this.playing === event$) this.playing = null;
      }),
    );
  }
}
