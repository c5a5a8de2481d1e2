import express, { Router } from 'express';
import { CLIP, latestPicture } from './cameras';

/** The clip has six segments of two seconds. */
const SEGMENTS = 6;
const SEGMENT_TIME = 2;

/** Live picture and video of a camera, below its address. */
export function liveStreamRoutes(): Router {
  const routes = Router({ mergeParams: true });

  routes.use((_, response, next) => {
    // The app may be served from another address.
    response.set({ 'Access-Control-Allow-Origin': '*', 'Cache-Control': 'no-store' });
    next();
  });
  routes.get('/live.jpg', (_, response) => response.sendFile(latestPicture(), { root: CLIP }));
  routes.get('/live.m3u8', (_, response) => sendPlaylist(response, mainPlaylist));
  routes.get('/video/:size/live.m3u8', (_, response) => sendPlaylist(response, latestSegments()));
  routes.use('/video', express.static(CLIP));
  return routes;
}

function sendPlaylist(response: express.Response, playlist: string): void {
  response.type('application/vnd.apple.mpegurl').send(playlist);
}

const mainPlaylist = `#EXTM3U
#EXT-X-VERSION:7
#EXT-X-STREAM-INF:BANDWIDTH=60000,CODECS="vp09.00.20.08",RESOLUTION=320x176
video/low/live.m3u8
#EXT-X-STREAM-INF:BANDWIDTH=120000,CODECS="vp09.00.21.08",RESOLUTION=640x352
video/high/live.m3u8
`;

/**
 * A playlist of the clip, repeated without end as if it had begun long ago. Each repeat is marked
 * as a discontinuity.
 */
function latestSegments(): string {
  const last = Math.floor(Date.now() / 1000 / SEGMENT_TIME);
  const first = last - SEGMENTS + 1;
  const segments = Array.from({ length: SEGMENTS }, (_, index) => {
    const segment = (first + index) % SEGMENTS;
    const start = segment === 0 ? '#EXT-X-DISCONTINUITY\n#EXT-X-MAP:URI="init.mp4"\n' : '';
    return `${start}#EXTINF:${SEGMENT_TIME},\n${segment}.m4s`;
  });
  return `#EXTM3U
#EXT-X-VERSION:7
#EXT-X-TARGETDURATION:${SEGMENT_TIME}
#EXT-X-MEDIA-SEQUENCE:${first}
#EXT-X-DISCONTINUITY-SEQUENCE:${Math.ceil(first / SEGMENTS)}
#EXT-X-MAP:URI="init.mp4"
${segments.join('\n')}
`;
}
