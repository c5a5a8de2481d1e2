import { createDragRef, createDropListRef, DragRef } from '@angular/cdk/drag-drop';
import {
  Directive,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { SecondTapService } from '@hb/base-ui/util';
import { followPresses } from '../directives/follow-presses';
import { findScrollParent } from './find-scroll-parent';

/** A child's way to another place, counted from 0. */
export interface Move {
  readonly previousIndex: number;
  readonly currentIndex: number;
}

/** A touch must rest for so long before it drags. Until then it scrolls. */
const TOUCH_DELAY = 150;
/** In pixels a frame. */
const SCROLL_SPEED = 10;

/**
 * Lets the user drag the children of an element into another order while `hbbSortable` is true. The
 * owner of the list then moves them. Until the sorting begins, it costs nothing. Meanwhile nothing in
 * the list can be tapped but what has the attribute `data-while-sorting`, such as a button to delete.
 */
@Directive({ selector: '[hbbSortable]' })
export class SortableDirective {
  private readonly injector = inject(Injector);
  private readonly secondTaps = inject(SecondTapService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly isSorting = input.required<boolean>({ alias: 'hbbSortable' });

  /** Meanwhile the owner leaves the children as they are. */
  readonly isDragging = signal(false);

  readonly moved = output<Move>();
  /** Comes with each tap on the page, before what was tapped reacts. */
  readonly tapped = output<MouseEvent>();

  /** As it was reported last, while it is down. */
  private press?: PointerEvent;
  /** Whether the press that has begun the sorting is still down. */
  private isFirstPress = false;

  constructor() {
    const follow = (event: PointerEvent) => (this.press = event);
    const end = () => {
      this.press = undefined;
      this.isFirstPress = false;
    };
    followPresses({ start: follow, move: follow, release: end, cancel: end });
    // Browsers let nobody keep a touch from scrolling who was not there when it began.
    this.host.addEventListener(
      'touchmove',
      (event) => this.isFirstPress && event.cancelable && event.preventDefault(),
      { passive: false },
    );
    effect((onCleanup) => {
      if (this.isSorting()) onCleanup(untracked(() => this.sort()));
    });
  }

  /** The press that has begun the sorting can go on as a drag. It began before anybody listened. */
  private dragOn(press: PointerEvent, dragOf: (child: Element) => DragRef): void {
    const child = [...this.host.children].find((other) => other.contains(press.target as Node));
    if (!child) return;
    this.isFirstPress = true;
    const drag = dragOf(child);
    drag.dragStartDelay = 0;
    child.dispatchEvent(press.pointerType === 'touch' ? toTouch(press) : toMouse(press));
  }

  private sort(): () => void {
    const drags = new Map<Element, DragRef>();
    const list = createDropListRef(this.injector, this.host);
    list.withOrientation('mixed').withScrollableParents([findScrollParent(this.host)]);
    list.autoScrollStep = SCROLL_SPEED;
    list.dropped.subscribe(({ previousIndex, currentIndex }) => {
      if (previousIndex !== currentIndex) this.moved.emit({ previousIndex, currentIndex });
      this.isDragging.set(false);
    });

    const dragOf = (child: Element) => {
      let drag = drags.get(child);
      if (!drag) {
        drag = createDragRef(this.injector, child as HTMLElement);
        drag.started.subscribe(() => {
          isTap = false;
          this.isDragging.set(true);
        });
        drags.set(child, drag);
      }
      drag.dragStartDelay = { touch: TOUCH_DELAY, mouse: 0 };
      return drag;
    };
    // Children come, go and move, so that each press looks at them anew.
    const collectChildren = () => list.withItems([...this.host.children].map(dragOf));
    collectChildren();
    if (this.press) this.dragOn(this.press, dragOf);

    // The click after the press that began the sorting is no tap, nor is the one after a drop.
    let isTap = false;
    const beginPress = () => {
      isTap = true;
      if (!list.isDragging()) collectChildren();
    };
    /** A child that was let go a moment ago must find its place first. */
    const onceSettled = (action: () => void) => {
      if (list.isDragging()) list.dropped.subscribe(action);
      else action();
    };
    const endPress = (event: MouseEvent) => {
      const target = event.target as Element;
      // A dialog that a child has opened lies over the page.
      if (target.closest('[data-while-sorting], [role=dialog]')) return;
      if (this.host.contains(target)) event.stopPropagation();
      if (isTap) onceSettled(() => this.tapped.emit(event));
    };
    document.addEventListener('pointerdown', beginPress, true);
    document.addEventListener('click', endPress, true);
    return () => {
      document.removeEventListener('pointerdown', beginPress, true);
      document.removeEventListener('click', endPress, true);
      this.secondTaps.shieldTappedPlace();
      onceSettled(() => {
        for (const drag of drags.values()) drag.dispose();
        list.dispose();
      });
    };
  }
}

function toMouse({ clientX, clientY }: PointerEvent): MouseEvent {
  // Without `buttons` and `detail`, it would count as one of a screen reader.
  return new MouseEvent('mousedown', { clientX, clientY, buttons: 1, detail: 1 });
}

function toTouch({ clientX, clientY, pageX, pageY, target }: PointerEvent): TouchEvent {
  const touch = new Touch({ identifier: 0, target: target!, clientX, clientY, pageX, pageY });
  return new TouchEvent('touchstart', {
    touches: [touch],
    targetTouches: [touch],
    changedTouches: [touch],
  });
}
