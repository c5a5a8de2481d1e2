/*
 * Checks the animated icon from two sides. The tests under `plays` replace the player with a fake
 * and look at the options and the state it recorded. The others leave the player alone and look at
 * what is drawn in the page, using the small drawing built at the end. Those constants may stand
 * below the tests because the test bodies run only once the module has loaded.
 */
import { TestBed } from '@angular/core/testing';
import { FakeVectorAnimationPlayer, VectorAnimationPlayer } from '@hb/platform';
import { AnimatedIconComponent } from './animated-icon.component';
import { AnimatedIconService } from './animated-icon.service';

describe('AnimatedIconComponent', () => {
  // Sets the inputs before the first change detection, so the component starts with them instead
  // of changing to them.
  async function create(inputs: Record<string, unknown>) {
    const fixture = TestBed.createComponent(AnimatedIconComponent);
    // The component removes the id by which TestBed finds elements to remove. Left in the page, it
    // would push the next specs out of view.
    onTestFinished(() => fixture.nativeElement.remove());
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const host: HTMLElement = fixture.nativeElement;
    // The component removes the id by which TestBed finds elements to remove.
    onTestFinished(() => host.remove());
    return { fixture, icon: fixture.componentInstance, host };
  }

  describe('plays', () => {
    let player: FakeVectorAnimationPlayer;

    beforeEach(() => {
      // A new player for each test makes `shown[0]` the animation of that test's own icon.
      player = new FakeVectorAnimationPlayer();
      TestBed.configureTestingModule({
        providers: [{ provide: VectorAnimationPlayer, useValue: player }],
      });
    });

    // Each row pairs inputs with the options that the player must get. The first shows the
    // defaults, the second that `loop` and `autoplay` given as text switch on, even with the text
    // 'false'. Only the options named in a row are compared.
    it.each([
      [{}, { source: 'assets/animations/bleh.json', loop: false, autoplay: false }],
      [
        { id: 'pulse', loop: 'false', autoplay: '' },
        { loop: true, autoplay: true },
      ],
      [{ animationData: { layers: [] } }, { source: { layers: [] } }],
    ])('%j as %j', async (inputs, options) => {
      await create(inputs);
      expect(player.shown[0].options).toMatchObject(options);
    });

    it('nothing by itself while animations are switched off', async () => {
      // The switch has to be off before the icon is created, or `autoplay` would already have
      // started it.
      const service = TestBed.inject(AnimatedIconService);
      service.toggleAnimations(false);
      const { icon } = await create({ autoplay: true });
      const [animation] = player.shown;
      expect(animation.playing).toBe(false);

      service.toggleAnimations(true);
      icon.playAnimationWhenLoaded();
      await vi.waitFor(() => expect(animation.playing).toBe(true));
      service.toggleAnimations(false);
      // Asking for the animation while the switch is off must end with it standing still, though
      // it was playing before.
      icon.playAnimationWhenLoaded();
      await vi.waitFor(() => expect(animation.playing).toBe(false));
    });

    it('nothing any more once it is destroyed', async () => {
      const { fixture } = await create({ autoplay: true });
      fixture.destroy();
      expect(player.shown[0].destroyed).toBe(true);
    });
  });

  it('loads nothing that a drawing from outside refers to', async () => {
    const elsewhere = 'https://other.example/';
    // The folder in `u` and the file name in `p` together make the address of the picture. The
    // font below brings a second address from outside.
    const picture = { id: 'photo', w: 9, h: 9, u: elsewhere, p: 'x.png', e: 0 };
    const { host } = await create({
      animationData: {
        ...drawing,
        assets: [picture],
        fonts: { list: [{ ...font, origin: 3, fPath: `${elsewhere}font.woff` }] },
        layers: [{ ty: 2, refId: 'photo', ...frames }],
      },
    });
    // Without this wait, the next check would pass simply because nothing had been drawn yet.
    await vi.waitFor(() => expect(host.querySelector('image')).not.toBeNull());
    // Searches the whole document and not just the icon, as a font could also be requested from
    // the head.
    expect(document.documentElement.outerHTML).not.toContain(elsewhere);
  });

  it('changes colours and texts of the drawing', async () => {
    const { icon, host } = await create({
      animationData: Object.freeze(drawing),
      size: 24,
      height: 160,
      text: 'Hello',
      textSettings: { own: { textValue: 'Mine' } },
      colorSettings: { color: 'rgb(1, 2, 3)' },
    });
    const color = () => host.querySelector<SVGElement>('#color')!.style.stroke;

    // `text` fills the layers without a setting of their own, so `other` reads Hello and `own`
    // reads Mine. Layers are drawn from last to first, which puts Hello before Mine although `own`
    // is listed first.
    await vi.waitFor(() => expect(host.textContent).toMatch(/HelloMine$/));
    // `size` alone would set both sides. Here `height` overrides it for one of them.
    expect([host.offsetWidth, host.offsetHeight]).toEqual([24, 160]);
    expect(color()).toBe('rgb(1, 2, 3)');

    expect(icon.editColor('rgb(4, 5, 6)', 'color')).toBe(true);
    // Without a colour nothing is edited, so the colour from the line before must still be there.
    expect(icon.editColor(undefined, 'color')).toBe(false);
    expect(color()).toBe('rgb(4, 5, 6)');
  });
});

/**
 * Wraps a value in the form the drawing uses for one that is not animated: `still(100)` gives `{
 * a: 0, k: 100 }`.
 */
const still = (value: number | number[]) => ({ a: 0, k: value });
const place = {
  a: still([0, 0]),
  p: still([0, 0]),
  s: still([100, 100]),
  r: still(0),
  o: still(100),
};
const frames = { ip: 0, op: 60, st: 0, ks: place };

/**
 * The name is what `textSettings` refers to. `f` has to match the `fName` of the font below, and
 * 'old' is the text that the test expects to be replaced.
 */
function textLayer(name: string) {
  const text = { t: 'old', f: 'Font', s: 12, j: 0, lh: 14, fc: [0, 0, 0] };
  const t = { d: { k: [{ t: 0, s: text }] }, p: {}, m: { g: 1, a: still([0, 0]) }, a: [] };
  return { ty: 5, nm: name, ...frames, t };
}

/**
 * `ln` becomes the id of the drawn element, by which both the test and `editColor` find the line.
 */
const line = { ty: 'st', ln: 'color', c: still([0, 0, 0, 1]), o: still(100), w: still(2) };
const circle = { ty: 'el', p: still([12, 12]), s: still([20, 20]) };
const font = {
  fName: 'Font',
  fFamily: 'sans-serif',
  fStyle: '',
  fWeight: '',
  ascent: 75,
  origin: 0,
};
const drawing = {
  ...{ v: '5.13.0', fr: 60, ip: 0, op: 60, w: 24, h: 24, assets: [], fonts: { list: [font] } },
  layers: [
    textLayer('own'),
    textLayer('other'),
    { ty: 4, ...frames, shapes: [{ ty: 'gr', it: [circle, line, { ty: 'tr', ...place }] }] },
  ],
};
