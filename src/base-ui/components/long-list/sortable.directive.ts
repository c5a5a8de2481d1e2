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
import { take } from 'rxjs';
import { SecondTapService } from '@hb/base-ui/util';
import { followPresses } from '../directives/follow-presses';
import { findScrollParent } from './find-scroll-parent';

/** A child's way to another place, counted from 0. */
export interface Move {
  readonly previousIndex: number;
  readonly currentIndex: number;
}

/** How long a touch must rest before it drags, in ms. Until then it scrolls. */
const TOUCH_DELAY = 150;
/** In pixels a frame. */
const SCROLL_SPEED = 10;

/**
 * Lets the user drag the children of an element into another order while `hbbSortable` is true.
 * After a drop, the owner of the list has to move them. While the user sorts, only elements with
 * the attribute `data-while-sorting` can be tapped in the list, such as a button to delete. Before,
 * it costs nothing.
 */
@Directive({ selector: '[hbbSortable]' })
export class SortableDirective {
  private readonly injector = inject(Injector);
  private readonly secondTaps = inject(SecondTapService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly isSorting = input.required<boolean>({ alias: 'hbbSortable' });

  /** Whether a child is being dragged. Then the owner must not add, remove or move any. */
  readonly isDragging = signal(false);

  readonly moved = output<Move>();
  /** Comes with each tap on the page, before what was tapped reacts. */
  readonly tapped = output<MouseEvent>();

  /** The last event of the press that is down now. */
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
    // Only a listener that was there when a touch began can keep it from scrolling.
    this.host.addEventListener(
      'touchmove',
      (event) => this.isFirstPress && event.cancelable && event.preventDefault(),
      { passive: false },
    );
    effect((onCleanup) => {
      if (this.isSorting()) onCleanup(untracked(() => this.sort()));
    });
  }

  /** Turns the press that has begun the sorting into a drag. The library has missed its start. */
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
        drag.started.subscribe(({ event }) => {
          isTap = false;
          this.isDragging.set(true);
          if (event.type.startsWith('touch')) passTouchOn(event.target as Element, this.host);
        });
        drags.set(child, drag);
      }
      drag.dragStartDelay = { touch: TOUCH_DELAY, mouse: 0 };
      return drag;
    };
    // Read again at each press, for children come, go and move.
    const collectChildren = () => list.withItems([...this.host.children].map(dragOf));
    collectChildren();
    if (this.press) this.dragOn(this.press, dragOf);

    // The click after the press that began the sorting is no tap, nor is a click after a drop.
    let isTap = false;
    const beginPress = () => {
      isTap = true;
      if (!list.isDragging()) collectChildren();
    };
    /** Waits until a child that was dropped just now has slid to its place. */
    const onceSettled = (action: () => void) => {
      if (list.isDragging()) list.dropped.pipe(take(1)).subscribe(action);
      else action();
    };
    const endPress = (event: MouseEvent) => {
      const target = event.target as Element;
      // A dialog that a child has opened is within the child, but taps in it are none on the list.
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

/**
 * A touch reports only to the element where it began. When that leaves the page during a drag, such as
 * for a device that somebody removes, the host gets the rest: else the drag would never end.
 */
function passTouchOn(touched: Element, host: HTMLElement): void {
  const ended = new AbortController();
  const passOn = (event: TouchEvent) => {
    if (event.type !== 'touchmove') ended.abort();
    if (touched.isConnected) return;
    if (event.cancelable) event.preventDefault();
    host.dispatchEvent(createTouchEvent(event.type, event.touches, event.changedTouches));
  };
  for (const type of ['touchmove', 'touchend', 'touchcancel'] as const) {
    touched.addEventListener(type, passOn as EventListener, {
      passive: false,
      signal: ended.signal,
    });
  }
}

function toMouse({ clientX, clientY }: PointerEvent): MouseEvent {
  // Without `buttons` and `detail`, the event would count as one of a screen reader.
  return new MouseEvent('mousedown', { clientX, clientY, buttons: 1, detail: 1 });
}

function toTouch({ clientX, clientY, pageX, pageY }: PointerEvent): Event {
  return createTouchEvent('touchstart', [{ identifier: 0, clientX, clientY, pageX, pageY }]);
}

/** A plain event with what the library reads, for Safari's engine refuses to construct touches. */
function createTouchEvent(
  type: string,
  touches: ArrayLike<object>,
  changedTouches = touches,
): Event {
  const event = new Event(type, { bubbles: true, cancelable: true });
  return Object.assign(event, { touches, targetTouches: touches, changedTouches });
}
