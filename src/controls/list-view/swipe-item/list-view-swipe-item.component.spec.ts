/*
 * Drags and clicks two swipe rows and reads from the sliding layer's transform how far each has
 * moved. The first row has a click listener and the second has none, which decides whether a click
 * is reported or uncovers the buttons. Each row holds one button 60 px wide, so an open row rests
 * at -60.
 */
import { Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { PointerHarness } from '@hb/base-ui/testing';
import { ListViewSwipeItemButtonComponent } from './list-view-swipe-item-button.component';
import { ListViewSwipeItemComponent } from './list-view-swipe-item.component';

const LAYER = '.hbc-list-view-swipe-item--positioning';

@Component({
  imports: [ListViewSwipeItemButtonComponent, ListViewSwipeItemComponent],
  template: `
    <hbc-list-view-swipe-item itemText="Phone" [disabled]="isDisabled()" (onClick)="tapped('row')">
      <hbc-list-view-swipe-item-button buttonStyle="DELETE" (click)="tapped('delete')" />
    </hbc-list-view-swipe-item>
    <hbc-list-view-swipe-item itemText="Address">
      <hbc-list-view-swipe-item-button buttonStyle="DELETE" />
    </hbc-list-view-swipe-item>
  `,
})
class PhonesScreen {
  readonly isDisabled = signal(false);
  readonly tapped = vi.fn();
}

describe('ListViewSwipeItemComponent', () => {
  let fixture: ComponentFixture<PhonesScreen>;
  let screen: PhonesScreen;
  let layer: HTMLElement;
  let finger: PointerHarness;

  // The layer and the finger belong to the first row, the one with a listener.
  beforeEach(async () => {
    fixture = TestBed.createComponent(PhonesScreen);
    screen = fixture.componentInstance;
    await fixture.whenStable();
    layer = fixture.nativeElement.querySelector(LAYER);
    finger = new PointerHarness(layer, 'touch');
  });

  // Right after a drag, clicks are swallowed: here, that could be one of the next test.
  afterEach(() => new Promise((resolve) => setTimeout(resolve)));

  // The field e of the matrix is the shift along the x axis in px, negative to the left.
  const offset = (row = layer) => new DOMMatrix(row.style.transform).e;

  // A row opens when it is let go beyond half of its open offset, here -30: -31 opens it and -30
  // does not. A second drag starts from the resting place: -60 + 20 = -40 stays open, while -60 +
  // 40 = -20 closes.
  it.each([
    { drags: [-31], end: -60 },
    { drags: [-30], end: 0 },
    { drags: [50], end: 0 },
    { drags: [-200], end: -60 },
    { drags: [-31, 20], end: -60 },
    { drags: [-31, 40], end: 0 },
  ])('rests at $end px after drags of $drags px', async ({ drags, end }) => {
    for (const way of drags) {
      finger.drag(way);
      await fixture.whenStable();
    }
    expect(offset()).toBe(end);
  });

  it('follows the finger, but not to the right', async () => {
    finger.down();
    // The finger stays down throughout. The layer may go past its resting place of -60 while it is
    // dragged, but stops at 0 on the way back.
    for (const [way, expected] of [
      [-80, -80],
      [100, 0],
    ]) {
      finger.move(way);
      await fixture.whenStable();
      expect(offset()).toBe(expected);
    }
  });

  it('goes back to its place when it is disabled during a drag', async () => {
    finger.down();
    finger.move(-50);
    screen.isDisabled.set(true);
    await fixture.whenStable();
    expect(offset()).toBe(0);
    // Letting go has to clear the drag even while the row is disabled. Otherwise the -50 would
    // show again once the row is enabled.
    finger.up();
    screen.isDisabled.set(false);
    await fixture.whenStable();
    expect(offset()).toBe(0);
  });

  it('keeps the tap on a button from the row', () => {
    // The button stands inside the row, so its click could bubble up and be reported as a tap on
    // the row too.
    fixture.nativeElement.querySelector('hbc-list-view-swipe-item-button button').click();
    layer.click();
    expect(screen.tapped.mock.calls).toEqual([['delete'], ['row']]);
  });

  it('uncovers its buttons also by a click, unless the row has an action of its own', async () => {
    const [row, plainRow] = fixture.nativeElement.querySelectorAll(LAYER);
    // The first round opens the plain row and the second closes it, while the row with a listener
    // stays at 0 both times.
    for (const expected of [-60, 0]) {
      row.click();
      plainRow.click();
      await fixture.whenStable();
      expect([offset(row), offset(plainRow)]).toEqual([0, expected]);
    }
  });
});
