/*
 * Drives a slide view in a real browser layout with touches, keys and calls, and checks both what
 * it reports and where its slides stand. A host screen binds the inputs through signals and
 * collects each report, and every test gets a new one. Reports come from a timer after the
 * transition, so the tests poll for them instead of asserting at once.
 */
import { Component, signal, viewChild } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { PointerHarness } from '@hb/base-ui/testing';
import { userEvent } from 'vitest/browser';
import { SlideViewItemComponent } from './slide-view-item.component';
import { SlideViewComponent } from './slide-view.component';

/**
 * A page is 200px wide, so a drag of 100px is half a page. The short transition keeps the timer at
 * 20 + 50 ms.
 */
@Component({
  imports: [SlideViewComponent, SlideViewItemComponent],
  template: `
    <hbc-slide-view
      transitionDuration="20ms"
      [disabled]="disabled()"
      [index]="index()"
      [loops]="loops()"
      (onSlideEnd)="ended.push($event)"
    >
      @for (name of names(); track name) {
        <hbc-slide-view-item>{{ name }}</hbc-slide-view-item>
      }
    </hbc-slide-view>
  `,
  styles: `
    hbc-slide-view {
      width: 200px;
      height: 100px;
    }
  `,
})
class PicturesScreen {
  readonly names = signal(['a', 'b', 'c']);
  readonly index = signal(0);
  readonly loops = signal(false);
  readonly disabled = signal(false);
  /**
   * Compared as a whole list, so that a move reported twice fails too.
   */
  readonly ended: number[] = [];
  readonly slideView = viewChild.required(SlideViewComponent);
}

describe('SlideViewComponent', () => {
  let fixture: ComponentFixture<PicturesScreen>;
  let screen: PicturesScreen;
  let slideView: HTMLElement;

  beforeEach(async () => {
    fixture = TestBed.createComponent(PicturesScreen);
    screen = fixture.componentInstance;
    slideView = fixture.nativeElement.querySelector('hbc-slide-view');
    await fixture.whenStable();
  });

  /** The names of the slides that are seen, from left to right, and how far the first one is out. */
  function seen(): string {
    const left = slideView.getBoundingClientRect().left;
    // Neighbours at rest stand exactly 200px away, so the limit of 199 drops them and keeps those
    // that are partly in view.
    return [...slideView.querySelectorAll('hbc-slide-view-item')]
      .map((slide) => ({ name: slide.textContent, x: slide.getBoundingClientRect().left - left }))
      .filter(({ x }) => Math.abs(x) < 199)
      .sort((one, other) => one.x - other.x)
      .map(({ name, x }) => `${name}${Math.round(x)}`)
      .join(' ');
  }

  /** Drags the slides, and rests at the end, so that it is no flick. */
  async function drag(way: number): Promise<void> {
    const finger = new PointerHarness(slideView, 'touch');
    finger.down();
    finger.move(way);
    await new Promise((resolve) => setTimeout(resolve, 150));
    finger.up();
  }

  // The distance is rounded to whole pages: -98 is 0.49 of a page and falls back, -100 is 0.5 and
  // moves on. Without a ring the result stops at the ends. On a ring 100 leads to page -1, which
  // is index 2 of 3, and -500 leads from 2.5 to page 3, which is index 0.
  it.each([
    { way: -98, index: 0 },
    { way: -100, index: 1 },
    { way: -300, index: 2 },
    { way: 100, index: 0 },
    { way: 100, loops: true, index: 2 },
    { way: -500, loops: true, index: 0 },
  ])('moves from the first slide to $index when dragged by $way, loops: $loops', async (drive) => {
    screen.loops.set(drive.loops ?? false);
    await fixture.whenStable();
    await drag(drive.way);
    await expect.poll(() => screen.ended).toEqual([drive.index]);
    await expect.poll(seen).toBe(`${screen.names()[drive.index]}0`);
  });

  // The drag puts the position at 2.75. There offsetOf() gives "a" round(2.75 / 3) * 3 = 3 pages,
  // so it stands at (3 - 2.75) * 200 = 50px, right of "c". The flick then goes to page 3, reported
  // as index 0.
  it('moves by one slide when flicked, also past the end of a ring', async () => {
    screen.loops.set(true);
    screen.index.set(2);
    await fixture.whenStable();
    const finger = new PointerHarness(slideView, 'touch');
    finger.down();
    finger.move(-150);
    await fixture.whenStable();
    expect(seen()).toBe('c-150 a50');
    finger.up();
    await expect.poll(() => screen.ended).toEqual([0]);
  });

  // The first pair covers less than half a page, so only its speed can move the slide. That speed
  // must come from the last movement: averaged over the 400 ms rest it would stay below
  // FLICK_SPEED.
  it.each([
    { ways: [-10, -40], index: 1 },
    { ways: [-90, 40], index: 0 },
  ])('is flicked by how the finger leaves after a rest: $ways', async ({ ways, index }) => {
    const finger = new PointerHarness(slideView, 'touch');
    finger.down();
    finger.move(ways[0]);
    await new Promise((resolve) => setTimeout(resolve, 400));
    finger.move(ways[1]);
    finger.up();
    await expect.poll(() => screen.ended).toEqual([index]);
  });

  it('has nothing to report without slides', async () => {
    screen.names.set([]);
    await fixture.whenStable();
    new PointerHarness(slideView, 'touch').drag(-150);
    // Outlasts the 70 ms timer, since a report that is still to come would go unnoticed.
    await new Promise((resolve) => setTimeout(resolve, 100));
    expect(screen.ended).toEqual([]);
  });

  // At 150px a normal release would move on. A cancelled touch adds no pages, but sliding back is
  // still a move and reports 0.
  it('stays when a touch is broken off', async () => {
    const finger = new PointerHarness(slideView, 'touch');
    finger.down();
    finger.move(-150);
    finger.cancel();
    await expect.poll(() => screen.ended).toEqual([0]);
  });

  // The page stays 5 while there are no slides and is limited to 3 once four arrive. The final
  // list holds just 2, which shows that the instant move to 1 was not reported.
  it('is moved by the screen, within slides that come late', async () => {
    screen.names.set([]);
    screen.index.set(5);
    await fixture.whenStable();
    screen.names.set(['a', 'b', 'c', 'd']);
    await fixture.whenStable();
    expect(seen()).toBe('d0');
    screen.slideView().goTo(1, true);
    await fixture.whenStable();
    expect(seen()).toBe('b0');
    screen.slideView().goRight();
    await expect.poll(() => screen.ended).toEqual([2]);
  });

  it('follows neither finger nor keys while it is disabled', async () => {
    const press = async () => {
      slideView.focus();
      await userEvent.keyboard('{ArrowRight}');
    };
    screen.disabled.set(true);
    await fixture.whenStable();
    new PointerHarness(slideView, 'touch').drag(-150);
    await press();
    expect(screen.slideView().slidesIndex()).toBe(0);
    screen.disabled.set(false);
    await fixture.whenStable();
    // The same key press now works, so the earlier 0 was not due to a lack of focus.
    await press();
    expect(screen.slideView().slidesIndex()).toBe(1);
  });
});
