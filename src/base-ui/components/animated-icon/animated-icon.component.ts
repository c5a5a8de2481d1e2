import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  OnDestroy,
  OnInit,
  output,
} from '@angular/core';
import { TextDocument, VectorAnimation, VectorAnimationPlayer } from '@hb/platform';
import { BehaviorSubject, delay, filter, take } from 'rxjs';
import { AnimatedIconService } from './animated-icon.service';

export interface TextSettings {
  readonly textValue?: string;
  readonly fontSize?: number;
  readonly fillColor?: readonly number[];
  readonly lineHeight?: number;
  readonly strokeColor?: readonly number[];
  readonly justify?: number;
}

/** The key of settings that hold where nothing more special is set. */
export const GENERAL_SETTINGS_KEY = 'any';

/**
 * Plays a vector animation, of which single colours and texts can be changed. What to play, and
 * how, is read once at the start.
 */
@Component({
  selector: 'hbb-animated-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  styles: `
    :host {
      display: block;
      overflow: hidden;
      margin-inline: auto;
    }
  `,
  host: {
    '[attr.id]': 'null',
    'aria-hidden': 'true',
    '[style.width]': 'shownWidth()',
    '[style.height]': 'shownHeight()',
    '(click)': 'animation && onClick.emit(animation)',
  },
})
export class AnimatedIconComponent implements OnInit, OnDestroy {
  readonly id = input('bleh');
  readonly path = input<string | null>('assets/animations/');
  readonly animationData = input<object | null>(null);
  readonly size = input<number | string>();
  readonly width = input<number | string>();
  readonly height = input<number | string>();
  /** On for everything but the boolean false, the text "false" included. */
  readonly autoplay = input<boolean | string>(false);
  /** On for everything but the boolean false, the text "false" included. */
  readonly loop = input<boolean | string>(false);
  /** Colours by the id of the element in the drawing. */
  readonly colorSettings = input<Readonly<Record<string, string>>>({});
  /** Settings by the name of the text layer. */
  readonly textSettings = input<Readonly<Record<string, TextSettings>>>({});
  readonly text = input<string>();

  readonly onClick = output<VectorAnimation>();

  /** Whether the drawing is in the page. */
  readonly onAnimationLoaded = new BehaviorSubject(false);

  protected readonly shownWidth = computed(() => pixels(this.width() ?? this.size()));
  protected readonly shownHeight = computed(() => pixels(this.height() ?? this.size()));
  protected animation?: VectorAnimation;

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly player = inject(VectorAnimationPlayer);
  private readonly animatedIconService = inject(AnimatedIconService);
  private readonly colors = linkedSignal(() => this.colorSettings());
  private readonly texts = linkedSignal(() => this.textSettings());

  ngOnInit(): void {
    if (this.text()) this.editText({ textValue: this.text() });
    const path = this.path();
    const source = this.animationData() ?? (path == null ? null : `${path}${this.id()}.json`);
    if (source) this.show(source);
  }

  ngOnDestroy(): void {
    this.onAnimationLoaded.complete();
    this.animation?.destroy();
  }

  playAnimationWhenLoaded(play = true, milliseconds = 0): void {
    this.onAnimationLoaded
      .pipe(filter(Boolean), take(1), delay(milliseconds))
      .subscribe(() => this.playAnimation(play));
  }

  playAnimation(play: boolean): void {
    if (play && this.animatedIconService.getAnimationsEnabled()) this.animation?.play();
    else this.animation?.pause();
  }

  /** Colours one element of the drawing. Answers false when there is no colour. */
  editColor(color: string | null | undefined, key = GENERAL_SETTINGS_KEY): boolean {
    if (!color) return false;
    this.colors.update((colors) => ({ ...colors, [key]: color }));
    this.paint([key]);
    return true;
  }

  /** Changes the text of one layer, or of all without settings of their own. */
  editText(settings: TextSettings | null | undefined, key = GENERAL_SETTINGS_KEY): boolean {
    if (!settings) return false;
    this.texts.update((texts) => ({ ...texts, [key]: settings }));
    this.write(key);
    return true;
  }

  private show(source: string | object): void {
    const animation = this.player.show({
      container: this.host,
      source,
      loop: this.loop() !== false,
      autoplay: this.autoplay() !== false && this.animatedIconService.getAnimationsEnabled(),
    });
    this.animation = animation;
    void animation.loaded.then(() => {
      this.onAnimationLoaded.next(true);
      this.paint(Object.keys(this.colors()));
      this.write();
    });
  }

  private paint(ids: readonly string[]): void {
    for (const id of ids) {
      const element = this.host.querySelector<SVGElement>(`[id="${CSS.escape(id)}"]`);
      const color = this.colors()[id];
      // As styles, for these win over the theme's own tones in our drawings.
      if (element && color) Object.assign(element.style, { stroke: color, fill: color });
    }
  }

  private write(key?: string): void {
    const texts = this.texts();
    this.animation?.editTexts((layer) => {
      if (key != null && key !== GENERAL_SETTINGS_KEY && key !== layer) return undefined;
      return textDocument(texts[layer] ?? texts[GENERAL_SETTINGS_KEY]);
    });
  }
}

function pixels(size: number | string | undefined): string {
  return size ? `${size}px` : '100%';
}

/** The settings that are given, under the names of the animation format. */
function textDocument(settings: TextSettings = {}): TextDocument | undefined {
  const document = Object.entries({
    t: settings.textValue,
    s: settings.fontSize,
    fc: settings.fillColor,
    lh: settings.lineHeight,
    sc: settings.strokeColor,
    j: settings.justify,
  }).filter(([, value]) => value);
  return document.length ? Object.fromEntries(document) : undefined;
}
