import type { AnimationItem } from 'lottie-web';
import { loadCode } from '../load-code';
import { TextDocument, VectorAnimation, VectorAnimationOptions } from './vector-animation';

export class LottieAnimation implements VectorAnimation {
  readonly loaded: Promise<void>;
  private item?: AnimationItem;
  private playing: boolean;
  private inView = false;
  private destroyed = false;

  /** Stops the drawing while it is out of view, for example on a covered screen. */
  private readonly observer = new IntersectionObserver((entries) => {
    this.inView = entries.at(-1)!.isIntersecting;
    this.update();
  });

  constructor(options: VectorAnimationOptions) {
    this.playing = options.autoplay;
    this.loaded = this.load(options);
    this.observer.observe(options.container);
  }

  play(): void {
    this.playing = true;
    this.update();
  }

  pause(): void {
    this.playing = false;
    this.update();
  }

  destroy(): void {
    this.destroyed = true;
    this.observer.disconnect();
    this.item?.destroy();
  }

  editTexts(change: (layer: string) => TextDocument | undefined): void {
    for (const layer of textLayers(this.item?.renderer)) {
      const text = change(layer.data.nm ?? '');
      if (!text) continue;
      layer.updateDocumentData(text, 0);
      // Shows the new text at once, for an animation that stands still has no next frame.
      this.item!.renderer.renderFrame(null);
    }
  }

  private async load({ container, source, loop }: VectorAnimationOptions): Promise<void> {
    container.replaceChildren();
    // The light player evaluates no expressions: a downloaded animation runs no code.
    const { default: lottie } = await loadCode(
      () => import('lottie-web/build/player/esm/lottie_light.min.js'),
    );
    if (this.destroyed) return new Promise(() => undefined);
    lottie.setQuality('low');
    const item = lottie.loadAnimation({
      container,
      loop,
      autoplay: false,
      ...(typeof source === 'string' ? { path: source } : { animationData: copyDrawing(source) }),
    });
    this.item = item;
    this.update();
    return new Promise((resolve) => item.addEventListener('DOMLoaded', () => resolve()));
  }

  private update(): void {
    if (this.playing && this.inView) this.item?.play();
    else this.item?.pause();
  }
}

interface AnimationDocument {
  readonly assets?: readonly { p?: string; u?: string; e?: number }[];
  readonly fonts?: { readonly list?: readonly { fPath?: string }[] };
}

/**
 * Copies the document, for the player writes into it, and records of the store are frozen.
 * Documents may come from outside, so only embedded pictures stay, and no font is loaded.
 */
function copyDrawing(source: AnimationDocument): AnimationDocument {
  const copy = structuredClone(source);
  for (const asset of copy.assets ?? []) {
    if (asset.p && !asset.p.startsWith('data:')) Object.assign(asset, { e: 1, u: '', p: 'data:,' });
  }
  for (const font of copy.fonts?.list ?? []) font.fPath = '';
  return copy;
}

interface RenderedLayer {
  readonly data: { readonly nm?: string };
  /** The layers of a composition; those that have not come yet are null. */
  readonly elements?: readonly (RenderedLayer | null)[];
  updateDocumentData?(text: TextDocument, keyframe: number): void;
}

type TextLayer = RenderedLayer & Required<Pick<RenderedLayer, 'updateDocumentData'>>;

function textLayers(parent?: Pick<RenderedLayer, 'elements'>): TextLayer[] {
  return (parent?.elements ?? []).flatMap((layer) => {
    if (!layer) return [];
    return layer.updateDocumentData ? [layer as TextLayer] : textLayers(layer);
  });
}
