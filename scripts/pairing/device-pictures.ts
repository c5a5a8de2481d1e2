import type { Tone } from '../drawing';
import { box, disc, type Scene, sign } from '../shapes';

// The devices that can be added, as people hold them in their hands: by vendor and model.

function device(tone: Tone, ...shapes: string[]): Scene {
  return { width: 120, height: 120, content: [disc(tone, 60, 60, 58), ...shapes].join('\n') };
}

export const devicePictures: Readonly<Record<string, Scene>> = {
  'marvik-socketswitch': device(
    'honey',
    box('cream', 28, 28, 64, 64, { round: 18 }),
    disc('sand', 60, 60, 23),
    sign('ink', 'thing_power-outlet', 60, 60, 30),
  ),
};
