import { area, box, disc, oval, sign } from './shapes';

// Shapes for the pictures of scenarios: things in a home, and people.

/** Content drawn around its own zero point. */
function place(x: number, y: number, size: number, ...shapes: string[]): string {
  return `<g transform="translate(${x} ${y}) scale(${size})">
${shapes.join('\n')}
</g>`;
}

/** A standing lamp. Its foot stands at (x, y). */
export function lamp(x: number, y: number, size = 1, isOn = true): string {
  const glow = [disc('honey', 0, -88, 44, 0.3), disc('honey', 0, -88, 28, 0.5)];
  return place(
    x,
    y,
    size,
    ...(isOn ? glow : []),
    box('ink', -2, -78, 4, 76),
    box('ink', -14, -4, 28, 5, { round: 2.5 }),
    area(isOn ? 'honey' : 'mist', 'M-13,-106H13L24,-74H-24Z'),
  );
}

/** An alarm clock, which can mark some hours of its dial. It stands at (x, y). */
export function clock(x: number, y: number, size: number, hour = 7, until = hour): string {
  const hand = (turn: number, width: number, length: number) =>
    `<g transform="translate(0 -28) rotate(${turn})">${box('ink', -width / 2, -length, width, length + 2, { round: width / 2 })}</g>`;
  const point = (time: number) => {
    const angle = (time * Math.PI) / 6;
    return `${(18 * Math.sin(angle)).toFixed(1)},${(-28 - 18 * Math.cos(angle)).toFixed(1)}`;
  };
  return place(
    x,
    y,
    size,
    box('ink', -17, -10, 6, 12, { round: 3 }),
    box('ink', 11, -10, 6, 12, { round: 3 }),
    disc('blush', -17, -50, 9),
    disc('blush', 17, -50, 9),
    disc('brand', 0, -28, 27),
    disc('cream', 0, -28, 21),
    ...(until > hour ? [area('honey', `M0,-28L${point(hour)}A18,18 0 0 1 ${point(until)}Z`)] : []),
    hand((hour % 1) * 360, 3, 16),
    hand(hour * 30, 4, 11),
    disc('ink', 0, -28, 3),
  );
}

/** An arrow between what happens and what the home does. */
export function way(from: number, to: number, y: number): string {
  const side = Math.sign(to - from);
  const dots = [];
  for (let x = from; (to - x) * side > 8; x += 12 * side) dots.push(disc('brand', x, y, 2.5));
  const [back, tip] = [to - 8 * side, to + 4 * side];
  return [...dots, area('brand', `M${back},${y - 8}L${tip},${y}L${back},${y + 8}Z`)].join('\n');
}

/** A radiator with its thermostat, warm or turned down. It stands at (x, y). */
export function radiator(x: number, y: number, size: number, isWarm: boolean): string {
  const wave = (left: number) =>
    area(
      'brand',
      `M${left - 1.8},-56C${left - 9},-64 ${left + 5},-72 ${left - 1.8},-80H${left + 1.8}C${left + 9},-72 ${left - 5},-64 ${left + 1.8},-56Z`,
    );
  return place(
    x,
    y,
    size,
    ...(isWarm
      ? [-18, 0, 18].map(wave)
      : [area('brand', 'M-3.5,-84H3.5V-70H11L0,-57L-11,-70H-3.5Z')]),
    box('ink', -24, -4, 4, 4),
    box('ink', 20, -4, 4, 4),
    box('cream', -30, -40, 60, 6),
    box('cream', -30, -14, 60, 6),
    ...[-28, -13, 2, 17].map((left) =>
      box(isWarm ? 'blush' : 'mist', left, -50, 11, 46, { round: 5.5 }),
    ),
    box('cream', 30, -46, 14, 16, { round: 4 }),
    box(isWarm ? 'brand' : 'sage', 40, -46, 7, 16, { round: 3.5 }),
  );
}

/** A phone that shows an icon. Its middle is at (x, y). */
export function phone(x: number, y: number, size: number, icon: string): string {
  return place(
    x,
    y,
    size,
    box('ink', -18, -33, 36, 66, { round: 8 }),
    box('cream', -14, -28, 28, 54, { round: 4 }),
    sign('brand', icon, 0, -1, 25),
  );
}

/** A siren on a wall that calls for help. */
export function siren(x: number, y: number, size: number): string {
  const ray = (turn: number) =>
    `<g transform="rotate(${turn})">${box('brand', -2, -42, 4, 14, { round: 2 })}</g>`;
  return place(
    x,
    y,
    size,
    disc('brand', 0, -6, 36, 0.18),
    ...[-75, -38, 0, 38, 75].map(ray),
    area('brand', 'M-15,4V-6A15,15 0 0 1 15,-6V4Z'),
    area('cream', 'M-8,0V-6A8,8 0 0 1 -2,-13V0Z', 0.7),
    box('ink', -20, 4, 40, 9, { round: 3 }),
  );
}

/** A camera on a wall at its right, which looks down to the left. */
export function camera(x: number, y: number, size: number): string {
  return place(
    x,
    y,
    size,
    box('ink', 8, -9, 24, 5),
    box('ink', 27, -17, 5, 20, { round: 2 }),
    `<g transform="rotate(-28)">
${box('cream', -24, -11, 46, 22, { round: 8 })}
${disc('ink', -15, 0, 8)}
${disc('mist', -15, 0, 4)}
${disc('brand', 12, -3, 2.5)}
</g>`,
  );
}

/** A motion detector, with the area below it that it watches. */
export function motionDetector(x: number, y: number, reach: number): string {
  return [
    area('honey', `M${x},${y}L${x - 44},${y + reach}H${x + 44}Z`, 0.5),
    area('cream', `M${x - 13},${y - 6}H${x + 13}V${y}A13,11 0 0 1 ${x - 13},${y}Z`),
    disc('brand', x, y + 3, 3.5),
  ].join('\n');
}

/** A switch on the wall, and a hand that presses it. */
export function button(x: number, y: number, size: number): string {
  return place(
    x,
    y,
    size,
    box('cream', -20, -20, 40, 56, { round: 8 }),
    disc('brand', 0, 0, 12),
    sign('ink', 'hand', 2, 17, 32),
  );
}

/** Somebody who walks by. The feet are at (x, y). */
export function person(x: number, y: number, height: number): string {
  return sign('ink', 'thing_motion-detector-inactive', x, y - height / 2, height * 1.2);
}

export function bed(x: number, y: number): string {
  return [
    box('ink', x + 4, y - 10, 5, 10),
    box('ink', x + 81, y - 10, 5, 10),
    box('brand', x + 84, y - 46, 7, 42, { round: 3.5 }),
    box('brand', x, y - 18, 90, 12, { round: 4 }),
    box('cream', x + 2, y - 28, 82, 12, { round: 5 }),
    box('blush', x + 58, y - 36, 26, 12, { round: 6 }),
    area('sage', `M${x},${y - 30}H${x + 46}Q${x + 54},${y - 30} ${x + 54},${y - 14}H${x}Z`),
  ].join('\n');
}

export function armchair(x: number, y: number): string {
  return [
    box('ink', x + 6, y - 8, 4, 8),
    box('ink', x + 42, y - 8, 4, 8),
    box('sage', x + 4, y - 52, 44, 44, { round: 10 }),
    box('honey', x + 8, y - 26, 36, 12, { round: 4 }),
    box('sage', x, y - 32, 11, 26, { round: 5 }),
    box('sage', x + 41, y - 32, 11, 26, { round: 5 }),
  ].join('\n');
}

/** A small table, for things to stand on. */
export function chest(x: number, y: number, width: number): string {
  return [
    box('brand', x, y - 30, width, 28, { round: 4 }),
    box('blush', x + 5, y - 25, width - 10, 7, { round: 2.5 }),
    box('blush', x + 5, y - 14, width - 10, 7, { round: 2.5 }),
  ].join('\n');
}

export function tree(x: number, y: number): string {
  return [
    box('ink', x - 3, y - 50, 6, 50, { round: 3, opacity: 0.8 }),
    disc('sage', x, y - 62, 24),
    disc('sage', x - 15, y - 48, 15),
    disc('sage', x + 15, y - 48, 15),
  ].join('\n');
}

export function cloud(x: number, y: number, size: number): string {
  return place(
    x,
    y,
    size,
    disc('cream', -12, 0, 9),
    disc('cream', 2, -5, 13),
    oval('cream', 2, 4, 44, 12),
  );
}
