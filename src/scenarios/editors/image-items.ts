import { getItemsOfThing, type Thing } from '@hb/things/data';

/** Of the chosen items one for each camera: small pictures are enough, and they are there at once. */
export function findImageItems(cameras: readonly Thing[], chosen: readonly string[]): string[] {
  return [...new Set(cameras)].flatMap((camera) => {
    const items = getItemsOfThing(camera).filter(({ uid }) => chosen.includes(uid));
    const item =
      items.findLast(({ properties }) => properties?.IMAGE_RESOLUTION === 'LOW') ??
      items.find(({ properties }) => properties?.IMAGE_RESOLUTION) ??
      items[0];
    return item ? item.uid : [];
  });
}
