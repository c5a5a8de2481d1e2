import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { playHls } from './play-hls';

/**
 * The video plays, or waits for data. Comes again with each piece that arrives. `unsupported` is the
 * last one: the browser does not know this kind of video.
 */
export type VideoEvent = 'playing' | 'waiting' | 'unsupported';

/** Plays live video (HLS). The library behind it is loaded with the first one. */
@Injectable({ providedIn: 'root', useFactory: () => new BrowserVideoPlayer() })
export abstract class VideoPlayer {
  /** Plays the video until the subscription ends. Fails when the video cannot go on. */
  abstract play(element: HTMLVideoElement, address: string): Observable<VideoEvent>;
}

class BrowserVideoPlayer extends VideoPlayer {
  play(element: HTMLVideoElement, address: string): Observable<VideoEvent> {
    return playHls(element, address);
  }
}
