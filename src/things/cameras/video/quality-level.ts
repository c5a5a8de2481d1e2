import { resolveWebAddress } from '@hb/things/data';

/** One of the sizes in which a camera offers its video. */
export interface QualityLevel {
  readonly name: string;
  readonly bandwidth: number;
  /** The address of the playlist for this size. */
  readonly src: string;
}

/** One size in a main playlist. The last folder of its address is its name: "video/high/a.m3u8". */
const VARIANT = /BANDWIDTH=(\d+).*RESOLUTION=\d+x\d+\n(.*\/(.*)\/.*)/g;

/** The smallest and the largest size of a main playlist, or all of them. */
export function getQualityLevels(
  address: string,
  playlist: string,
  useAllQualityLevels = false,
): QualityLevel[] {
  if (!address.endsWith('m3u8')) return [];
  const levels = [...playlist.matchAll(VARIANT)]
    .flatMap(([, bandwidth, path, folder]) => {
      const src = resolveWebAddress(path, address);
      const name = folder.toUpperCase().slice(0, 4);
      return src ? { name, bandwidth: Number(bandwidth), src } : [];
    })
    .sort((a, b) => a.bandwidth - b.bandwidth);
  if (useAllQualityLevels || levels.length === 0) return levels;
  const highest = { ...levels.at(-1)!, name: 'HIGH' };
  return levels.length > 1 ? [{ ...levels[0], name: 'LOW' }, highest] : [highest];
}
