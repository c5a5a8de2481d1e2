/*
 * Composes a small picture for each device type out of flat shapes in the tones of the theme. The
 * shape helpers return strings, which `device` joins into a scene of 120 by 120 behind which lies
 * a coloured disc. Shapes are painted in the order given, so a housing has to come before the
 * details that sit on it. Parts that several devices share, such as the face of a socket or the
 * rockers, are built once and placed by coordinates on that same canvas.
 */
import type { Tone } from './drawing';
import { camera, phone, siren } from './home-shapes';
import { area, box, disc, oval, type Scene, sign } from './shapes';

// Pictures of the devices that can be added, by vendor and model.

function device(tone: Tone, ...shapes: string[]): Scene {
  // The background disc comes first, since anything listed before it would be hidden where the two
  // overlap.
  return { width: 120, height: 120, content: [disc(tone, 60, 60, 58), ...shapes].join('\n') };
}

/** The front of a socket. */
const socket = [
  disc('sand', 60, 60, 25),
  disc('ink', 51, 60, 3.5),
  disc('ink', 69, 60, 3.5),
  box('cream', 57, 34, 6, 6),
  box('cream', 57, 80, 6, 6),
];

/** A box that disappears in the wall, with its wires and an icon for what it does. */
function flushMounted(icon: string): Scene {
  // The wires start at x = 43, 57 and 71. Each is 6 wide, so the row runs from 43 to 77 and is
  // centred on 60.
  const wires = (['brand', 'ink', 'honey'] as const).map((tone, index) =>
    box(tone, 43 + index * 14, 14, 6, 26, { round: 3 }),
  );
  // The wires reach from y = 14 to 40 and the box begins at 34. Drawn after them, it covers their
  // last 6 pixels, so they seem to come out of it. The icon sits at the centre of the box: 30 + 60
  // / 2 = 60 and 34 + 58 / 2 = 63.
  return device(
    'mist',
    ...wires,
    box('cream', 30, 34, 60, 58, { round: 12 }),
    sign('ink', icon, 60, 63, 38),
  );
}

/** The rockers of a switch on a wall, or on a key ring. */
const keys = (x: number, y: number, width: number, height: number) =>
  box('sand', x, y, width, height, { round: 4 });

/**
 * The path runs from the tip down the right side, around a half circle and up the left side. Its
 * sides end 1.4 sizes apart, exactly the diameter of the arc, and arrive vertically, so there is
 * no kink. With y = 54 and size 10, the tip is at 44, the arc begins at 56.5 and the bottom is at
 * 63.5.
 */
const drop = (x: number, y: number, size: number, tone: Tone) =>
  area(
    tone,
    `M${x},${y - size}C${x + size * 0.5},${y - size * 0.3} ${x + size * 0.7},${y} ${x + size * 0.7},${y + size * 0.25}A${size * 0.7},${size * 0.7} 0 0 1 ${x - size * 0.7},${y + size * 0.25}C${x - size * 0.7},${y} ${x - size * 0.5},${y - size * 0.3} ${x},${y - size}Z`,
  );

/**
 * Each key equals the name that `thingType` derives from a uid, so `marvik:keypad` is found as
 * `marvik-keypad`; rename both together. Some pictures rely on overlap: the key ring of the
 * `marvik-minikeypad` is an ink disc with a smaller one in the background's tone on top, which
 * looks like a hole.
 */
export const devicePictures: Readonly<Record<string, Scene>> = {
  'marvik-socketswitch': device(
    'honey',
    box('cream', 24, 24, 72, 72, { round: 16 }),
    ...socket,
    disc('brand', 86, 34, 3.5),
  ),
  'marvik-socketswitch-v2': device(
    'honey',
    disc('cream', 60, 60, 40),
    disc('brand', 60, 60, 30),
    disc('cream', 60, 60, 27.5),
    ...socket,
  ),
  'marvik-fmswitch': flushMounted('flush-mount-switch'),
  'marvik-fmdimmer': flushMounted('flush-mount-dimmer'),
  'marvik-fmshutter': flushMounted('flush-mount-shutter'),
  'marvik-keypad': device(
    'sage',
    box('cream', 24, 24, 72, 72, { round: 10 }),
    keys(32, 32, 26, 26),
    keys(62, 32, 26, 26),
    keys(32, 62, 26, 26),
    keys(62, 62, 26, 26),
  ),
  'marvik-minikeypad': device(
    'sage',
    disc('ink', 60, 24, 11),
    disc('sage', 60, 24, 7),
    box('cream', 40, 29, 40, 70, { round: 14 }),
    keys(47, 40, 26, 22),
    keys(47, 66, 26, 22),
  ),
  'danfoss-thermostat': device(
    'blush',
    box('ink', 16, 50, 18, 20, { round: 3 }),
    box('cream', 30, 38, 50, 44, { round: 8 }),
    box('brand', 76, 34, 24, 52, { round: 9 }),
    box('mist', 38, 48, 30, 24, { round: 4 }),
    sign('ink', 'thing_temperature', 53, 60, 20),
  ),
  'danfoss-roomthermostat': device(
    'blush',
    box('cream', 26, 22, 68, 76, { round: 12 }),
    box('mist', 34, 30, 52, 36, { round: 6 }),
    sign('ink', 'thing_temperature', 60, 48, 28),
    disc('sand', 45, 82, 8),
    disc('sand', 75, 82, 8),
  ),
  'marvik-smokesensor': device(
    'mist',
    disc('cream', 60, 60, 42),
    disc('sand', 60, 60, 31),
    disc('cream', 60, 60, 26),
    disc('sand', 60, 60, 11),
    disc('brand', 60, 42, 3.5),
  ),
  'marvik-shuttercontact': device(
    'sage',
    box('cream', 34, 22, 28, 76, { round: 8 }),
    box('cream', 68, 36, 18, 48, { round: 6 }),
    disc('brand', 48, 36, 3.5),
    box('sand', 42, 58, 12, 26, { round: 3 }),
  ),
  'marvik-motionsensor': device(
    'honey',
    box('cream', 32, 20, 56, 80, { round: 16 }),
    oval('sand', 60, 66, 40, 46),
    oval('cream', 60, 62, 24, 28, 0.7),
    disc('brand', 60, 33, 3.5),
  ),
  'marvik-alarmsiren': device('sage', siren(60, 70, 1.15)),
  'marvik-floodsensor': device(
    'honey',
    disc('cream', 60, 60, 38),
    disc('sand', 60, 60, 28),
    drop(60, 61, 17, 'brand'),
  ),
  'fibaro-floodsensor': device(
    'mist',
    ...[30, 60, 90].map((x) => box('ink', x - 4, 76, 8, 18, { round: 3 })),
    oval('cream', 60, 62, 84, 50),
    oval('sand', 60, 55, 58, 26),
    drop(60, 54, 10, 'brand'),
  ),
  'marvik-humiditysensor': device(
    'sage',
    box('cream', 26, 26, 68, 68, { round: 20 }),
    sign('ink', 'thing_humidity-detector', 60, 60, 48),
  ),
  'aeotec-multisensor6': device(
    'blush',
    box('cream', 28, 28, 64, 64, { round: 14 }),
    disc('ink', 60, 58, 22),
    disc('mist', 60, 58, 16),
    disc('cream', 54, 52, 5, 0.8),
    disc('brand', 82, 82, 3),
  ),
  'dlink-dcs2132lb': device(
    'mist',
    oval('ink', 60, 97, 50, 10),
    box('ink', 56, 72, 8, 24),
    box('cream', 34, 20, 52, 60, { round: 14 }),
    disc('ink', 60, 45, 17),
    disc('mist', 60, 45, 9),
    disc('brand', 60, 70, 3),
  ),
  'dlink-dcs2330l': device('sage', camera(60, 62, 1.6)),
  'netatmo-presence': device(
    'honey',
    box('ink', 42, 16, 36, 88, { round: 8 }),
    box('cream', 48, 22, 24, 46, { round: 4 }),
    disc('mist', 60, 85, 9),
    disc('ink', 60, 85, 4.5),
  ),
  'netatmo-account': device('mist', phone(60, 60, 1.3, 'user-profile')),
};
