/*
 * Plays two in-memory playlists through playHls: one naming a codec the browser lacks must end
 * with a value, while text that is no playlist must reject.
 */
import { lastValueFrom } from 'rxjs';
import { playHls } from './play-hls';

it('tells a video in an unknown format from one that has failed', async () => {
  const play = (playlist: string) => {
    const address = URL.createObjectURL(new Blob([playlist]));
    return lastValueFrom(playHls(document.createElement('video'), address));
  };
  const size = '#EXT-X-STREAM-INF:BANDWIDTH=1,CODECS="dvh1.05.01"\nvideo.m3u8';
  expect(await play(`#EXTM3U\n${size}\n`)).toBe('unsupported');
  await expect(play('<html>')).rejects.toThrow();
});
