/*
 * Draws the pictures of the first start as lists of shape strings, painted in order so that later
 * shapes cover earlier ones. `scene` joins such a list into one content, and `phone` first wraps
 * it in a display with a tab bar. The lists are built once, while the module loads, so each helper
 * constant has to stand above its first use. The record at the end gives the finished scenes their
 * file names.
 */
import { area, box, disc, oval, type Scene, sign } from './shapes';

// Pictures for the first start: the greeting, the map, and the app itself, with its four tabs.

const WIDTH = 280;
const HEIGHT = 200;
const tabs = ['thing', 'place', 'puzzle', 'menu'] as const;
/**
 * Derived from the list, so a tab added there is at once a valid argument for `phone`.
 */
type Tab = (typeof tabs)[number];

function scene(...parts: string[]): Scene {
  return { width: WIDTH, height: HEIGHT, content: parts.join('\n') };
}

/** The app on a phone. One of its tabs is open. */
function phone(open: Tab | undefined, ...screen: string[]): Scene {
  const entries = tabs.map((tab, position) => {
    // Gives 89, 123, 157 and 191, which centres four tabs on x = 140. A fifth would land at 225,
    // outside the display, which ends at 212.
    const x = 89 + position * 34;
    const mark = tab === open ? box('brand', x - 15, 152, 30, 26, { round: 13 }) : '';
    return mark + sign(tab === open ? 'cream' : 'ink', tab, x, 165, 18);
  });
  // The screen's shapes come after the display, which would hide them, and before the tab bar.
  // They have room from y = 10 down to the line at 146.
  return scene(
    disc('mist', 42, 58, 11),
    disc('honey', 246, 40, 14),
    disc('blush', 238, 148, 8),
    oval('sand', 140, 193, 190, 12),
    box('sand', 62, 4, 156, 186, { round: 20 }),
    box('cream', 68, 10, 144, 174, { round: 15 }),
    ...screen,
    box('sand', 68, 146, 144, 2),
    ...entries,
  );
}

const lines = (x: number, y: number, width: number) =>
  box('sand', x, y, width, 5, { round: 2.5 }) +
  box('sand', x, y + 10, width * 0.6, 5, { round: 2.5 });

const devices = (
  [
    ['honey', 'thing_light-bulb'],
    ['mist', 'thing_power-outlet'],
    ['blush', 'thing_radiator-control'],
    ['sage', 'thing_camera'],
  ] as const
).map(([tone, icon], index) => {
  // Two columns, filled row by row: index 3 gives x = 108 + 64 = 172 and y = 46 + 60 = 106.
  const [x, y] = [108 + (index % 2) * 64, 46 + Math.floor(index / 2) * 60];
  return disc(tone, x, y, 25) + sign('ink', icon, x, y, 26);
});

const rooms = (
  [
    ['sage', 'place'],
    ['blush', 'weather'],
  ] as const
).map(([tone, icon], index) => {
  const y = 20 + index * 62;
  return (
    box(tone, 78, y, 124, 54, { round: 10 }) +
    sign('ink', icon, 106, y + 27, 32) +
    box('cream', 132, y + 18, 56, 6, { round: 3 }) +
    box('cream', 132, y + 31, 34, 6, { round: 3 })
  );
});

const scenarios = (['clock', 'thing_motion-detector', 'scenario'] as const).map((icon, index) => {
  const y = 34 + index * 42;
  const tone = (['honey', 'mist', 'sage'] as const)[index];
  return disc(tone, 98, y, 16) + sign('ink', icon, 98, y, 20) + lines(124, y - 8, 70);
});

const entries = (['analytics', 'notifications', 'gateway', 'question-mark'] as const).map(
  (icon, index) => {
    // Rows at 30, 61, 92 and 123, all above the tab bar. Inside `phone`, the name `entries` means
    // the tabs instead of this list.
    const y = 30 + index * 31;
    return (
      sign('ink', icon, 92, y, 20) +
      box('sand', 114, y - 3, 66, 6, { round: 3 }) +
      sign('ink', 'chevron', 196, y, 16)
    );
  },
);

/** Streets between blocks, and the pin of the home. */
const map = [
  box('sand', 40, 10, 200, 172, { round: 20 }),
  box('sage', 52, 22, 62, 58, { round: 8 }),
  box('cream', 124, 22, 46, 36, { round: 8 }),
  box('cream', 180, 22, 48, 58, { round: 8 }),
  box('cream', 52, 90, 40, 80, { round: 8 }),
  box('cream', 102, 130, 68, 40, { round: 8 }),
  area(
    'mist',
    'M180,98Q180,90 188,90H220Q228,90 228,98V162Q228,170 220,170Q196,168 190,146T180,98Z',
  ),
];
/**
 * The head is a half circle of radius 34 around (140, 78), where the disc or question mark goes.
 * The denied scene repeats this outline with radius 36 as an edge, so change both together.
 */
const pin = 'M140,138C140,138 106,104 106,78A34,34 0 0 1 174,78C174,104 140,138 140,138Z';

/** The scenes by file, like those in `scenes.ts`. */
export const firstStartScenes: Readonly<Record<string, Scene>> = {
  'startup/logo': scene(
    disc('sage', 52, 66, 18),
    disc('honey', 232, 58, 24),
    disc('mist', 226, 146, 11),
    oval('sand', 140, 186, 150, 12),
    box('brand', 68, 28, 144, 144, { round: 34 }),
    sign('cream', 'logo', 140, 100, 104),
  ),
  'startup/location': scene(
    ...map,
    disc('brand', 140, 116, 50, 0.2),
    area('brand', pin),
    disc('cream', 140, 78, 13),
  ),
  'startup/location-request-denied': scene(
    ...map,
    area('sand', 'M140,140C140,140 104,104 104,78A36,36 0 0 1 176,78C176,104 140,140 140,140Z'),
    area('mist', pin),
    sign('ink', 'question-mark', 140, 78, 36),
  ),
  'walkthrough/walkthrough-intro': phone(
    undefined,
    disc('honey', 140, 78, 46),
    sign('ink', 'walkthrough', 140, 78, 64),
  ),
  'walkthrough/walkthrough-navbar': phone(
    undefined,
    lines(84, 30, 112),
    lines(84, 58, 90),
    area('brand', 'M134,84H146V112H158L140,134L122,112H134Z'),
  ),
  'walkthrough/walkthrough-devices': phone('thing', ...devices),
  'walkthrough/walkthrough-rooms': phone('place', ...rooms),
  'walkthrough/walkthrough-scenarios': phone('puzzle', ...scenarios),
  'walkthrough/walkthrough-menu': phone('menu', ...entries),
};
