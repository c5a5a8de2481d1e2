/*
 * Checks which sizes `getQualityLevels` finds in the text of a playlist, how it names them and how
 * it completes their addresses.
 */
import { getQualityLevels } from './quality-level';

const variant = (bandwidth: number, path: string) =>
  `#EXT-X-STREAM-INF:BANDWIDTH=${bandwidth},RESOLUTION=1x1\n${path}\n`;
const low = variant(1, 'video/low/live.m3u8');
const medium = variant(20, 'video/medium/live.m3u8');
const high = variant(100, 'https://other.example/video/high/live.m3u8');
const folder = 'https://camera.example/a/';

describe('getQualityLevels', () => {
  // Of the bandwidths 100, 1 and 20, the first case keeps 1 as LOW and 100 as HIGH, whatever their
  // order in the text. A single size is called HIGH. Unusable entries yield an empty list, not an
  // error.
  it.each([
    [
      high + low + medium,
      [
        ['LOW', `${folder}video/low/live.m3u8`],
        ['HIGH', 'https://other.example/video/high/live.m3u8'],
      ],
    ],
    [medium, [['HIGH', `${folder}video/medium/live.m3u8`]]],
    [variant(1, 'javascript:a/b/c'), []],
    [variant(1, 'low/live.m3u8'), []],
    [low.replaceAll('\n', '\r\n'), []],
    ['', []],
  ])('finds the smallest and the largest size in %j', (playlist, expected) => {
    const levels = getQualityLevels(`${folder}live.m3u8`, playlist);
    expect(levels.map(({ name, src }) => [name, src])).toEqual(expected);
  });

  it('keeps all sizes if asked to', () => {
    // Medium comes first in the text, yet LOW leads the result.
    const names = getQualityLevels(`${folder}live.m3u8`, medium + low, true).map(
      ({ name }) => name,
    );
    expect(names).toEqual(['LOW', 'MEDI']);
  });
});
