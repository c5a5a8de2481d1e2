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
} from '@angular/core';
import { SecondTapService } from '@hb/base-ui/util';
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

  constructor() {
    effect((onCleanup) => {
      if (this.isSorting()) onCleanup(this.sort());
    });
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
        drag.dragStartDelay = { touch: TOUCH_DELAY, mouse: 0 };
        drag.started.subscribe(() => {
          isTap = false;
          this.isDragging.set(true);
        });
        drags.set(child, drag);
      }
      return drag;
    };
    // Children come, go and move, so that each press looks at them anew.
    const collectChildren = () => list.withItems([...this.host.children].map(dragOf));
    collectChildren();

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
