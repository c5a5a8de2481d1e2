import { Injectable } from '@angular/core';

const DURATION = 300;
/** In ms. In a hidden tab, or without its element, an animation may never report its end. */
const LATEST_END = DURATION + 200;

export enum TransitionDirection {
  ENTER_LEFT,
  ENTER_RIGHT,
  LEAVE_LEFT,
  LEAVE_RIGHT,
}

export enum TopBarTransition {
  PUSH_FADE_IN,
  PUSH_FADE_OUT,
  POP_FADE_IN,
  POP_FADE_OUT,
}

const slides: Record<TransitionDirection, Keyframe[]> = {
  [TransitionDirection.ENTER_LEFT]: [shifted('-100%'), shifted('0')],
  [TransitionDirection.ENTER_RIGHT]: [shifted('100%'), shifted('0')],
  [TransitionDirection.LEAVE_LEFT]: [shifted('0'), shifted('-100%')],
  [TransitionDirection.LEAVE_RIGHT]: [shifted('0'), shifted('100%')],
};

const fadeIn: Keyframe[] = [{ opacity: 0 }, { opacity: 1 }];
const fadeOut: Keyframe[] = [{ opacity: 1 }, { opacity: 0 }];

const titleShifts: Record<TopBarTransition, Keyframe[]> = {
  [TopBarTransition.PUSH_FADE_IN]: [shifted('20%'), shifted('0')],
  [TopBarTransition.PUSH_FADE_OUT]: [shifted('0'), shifted('-20%')],
  [TopBarTransition.POP_FADE_IN]: [shifted('-20%'), shifted('0')],
  [TopBarTransition.POP_FADE_OUT]: [shifted('0'), shifted('20%')],
};

function shifted(offset: string): Keyframe {
  return { transform: `translateX(${offset})` };
}

/** Slides views and fades the top bar. Every animation ends, also where none can be seen. */
@Injectable({ providedIn: 'root' })
export class AnimationService {
  animatePush(element: HTMLElement): Promise<void> {
    return this.animate(element, slides[TransitionDirection.ENTER_RIGHT]);
  }

  animatePop(element: HTMLElement): Promise<void> {
    return this.animate(element, slides[TransitionDirection.LEAVE_RIGHT]);
  }

  /** Slides one view in and the other one out ahead of it. */
  async performTransition(
    direction: TransitionDirection.ENTER_LEFT | TransitionDirection.ENTER_RIGHT,
    entering: HTMLElement,
    leaving: HTMLElement,
  ): Promise<void> {
    const away =
      direction === TransitionDirection.ENTER_LEFT
        ? TransitionDirection.LEAVE_RIGHT
        : TransitionDirection.LEAVE_LEFT;
    await Promise.all([
      this.animate(entering, slides[direction]),
      this.animate(leaving, slides[away]),
    ]);
  }

  /** The title moves while it fades, the entries fade in place. */
  async performTopBarTransition(
    kind: TopBarTransition,
    title: HTMLElement,
    entries: readonly HTMLElement[],
  ): Promise<void> {
    const fadesIn = kind === TopBarTransition.PUSH_FADE_IN || kind === TopBarTransition.POP_FADE_IN;
    const fade = fadesIn ? fadeIn : fadeOut;
    await Promise.all([
      this.animate(title, titleShifts[kind]),
      ...[title, ...entries].map((element) => this.animate(element, fade)),
    ]);
  }

  /** Runs an animation. After it, the element has its own styles again. */
  private async animate(element: HTMLElement, keyframes: Keyframe[]): Promise<void> {
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const animation = element.animate(keyframes, { duration: DURATION, easing: 'ease-out' });
    await Promise.race([
      animation.finished,
      new Promise((resolve) => setTimeout(resolve, LATEST_END)),
    ]);
    animation.cancel();
  }
}
