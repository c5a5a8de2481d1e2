/*
 * Renders lists in a real layout and checks their columns, taps, keys, content places and
 * accordion. One screen holds a row that appears late inside a group, the other three rows of two
 * kinds and heights. Changes to the signals reach the page only after whenStable(), so each test
 * waits before it looks.
 */
import { Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ListViewAccordionGroupComponent } from './accordion-group/list-view-accordion-group.component';
import { ListViewContentItemComponent } from './content-item/list-view-content-item.component';
import { ListViewItemComponent } from './item/list-view-item.component';
import { ListViewComponent } from './list-view/list-view.component';

/**
 * Only the row in the group has a click listener, so the plain one must not become a button. Its
 * centre content is written last but belongs before the end content, which shows that classes, not
 * the order here, decide the place.
 */
@Component({
  imports: [
    ListViewAccordionGroupComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    ListViewItemComponent,
  ],
  template: `
    <hbc-list-view [useInverseFontColor]="true">
      <hbc-list-view-item itemText="plain" />
      <hbc-list-view-accordion-group caption="group" [(expanded)]="expanded">
        @if (isLoaded()) {
          <hbc-list-view-content-item
            itemText="<b>late</b>"
            mainImagePath="data:,"
            [disabled]="isDisabled()"
            (onClick)="tapped($event.itemText())"
          >
            <button class="front-content">front</button>
            <i>end</i>
            <u class="center-content">center</u>
          </hbc-list-view-content-item>
        }
      </hbc-list-view-accordion-group>
    </hbc-list-view>
  `,
})
class ListScreen {
  /**
   * Starts false so that the row joins a group and list that are already drawn.
   */
  readonly isLoaded = signal(false);
  readonly isDisabled = signal(false);
  readonly expanded = signal(true);
  readonly tapped = vi.fn();
}

/**
 * The second row is higher than the others, which shows whether rows side by side end on one line.
 */
@Component({
  imports: [ListViewComponent, ListViewContentItemComponent, ListViewItemComponent],
  template: `
    <hbc-list-view breakLine>
      <hbc-list-view-content-item itemText="1" />
      <hbc-list-view-content-item itemText="2" customHeight="90px" />
      <hbc-list-view-item itemText="3" />
    </hbc-list-view>
  `,
})
class ColumnsScreen {}

// Each pair is a row's left edge and bottom edge in px. At 600px the first two rows share a line
// that ends at 90, the height of the second, and the third ends 60 lower. At 452px they stack with
// heights of 60, 90 and 60, so they end at 60, 150 and 210.
it.each([
  ['600px', '0,90 312,90 0,150'],
  ['452px', '0,60 0,150 0,210'],
])('has columns where two fit, with level lines (%s)', async (width, places) => {
  const fixture = TestBed.createComponent(ColumnsScreen);
  const screen: HTMLElement = fixture.nativeElement;
  screen.style.width = width;
  await fixture.whenStable();
  const { left, top } = screen.getBoundingClientRect();
  // The two kinds of rows have different blocks, but both have a class that ends in "__container".
  const rows = [...screen.querySelectorAll('[class*=__container]')].map((row) => {
    const place = row.getBoundingClientRect();
    return [place.left - left, place.bottom - top].join();
  });
  expect(rows.join(' ')).toBe(places);

  // A row keeps its size when others join it.
  const [first, ...others] = screen.querySelector('.hbc-list-view')!.children;
  const { width: present } = first.getBoundingClientRect();
  for (const other of others) other.remove();
  expect(first.getBoundingClientRect().width).toBe(present);
});

describe('list view', () => {
  let fixture: ComponentFixture<ListScreen>;
  let screen: ListScreen;
  let row: HTMLElement;

  beforeEach(async () => {
    fixture = TestBed.createComponent(ListScreen);
    screen = fixture.componentInstance;
    await fixture.whenStable();
    screen.isLoaded.set(true);
    await fixture.whenStable();
    row = fixture.nativeElement.querySelector('hbc-list-view-content-item');
  });

  // The event must bubble, as a real key press does, so that it can reach listeners on the
  // elements around its target.
  const key = (target: Element, name: string) =>
    target.dispatchEvent(new KeyboardEvent('keydown', { key: name, bubbles: true }));

  it('makes only rows that somebody listens to buttons', () => {
    const buttons = fixture.nativeElement.querySelectorAll('[role=button]');
    expect(buttons).toHaveLength(1);
    expect(row.contains(buttons[0])).toBe(true);

    // The cell turns Enter into a click on itself, which bubbles to the row's host and is reported
    // from there.
    key(buttons[0], 'Enter');
    expect(screen.tapped).toHaveBeenCalledExactlyOnceWith('<b>late</b>');
    const inner = row.querySelector('button')!;
    // Neither event may count for the row: the key's target is not the text cell, and the click
    // belongs to a control of its own.
    key(inner, 'Enter');
    inner.click(); // The browser turns the key into a click.
    expect(screen.tapped).toHaveBeenCalledOnce();
  });

  it('ignores taps on a disabled row and greys it as the list around it asks', async () => {
    screen.isDisabled.set(true);
    await fixture.whenStable();
    // Clicks the host directly, so the check for disabled in onTap() is what stops it.
    row.click();
    expect(screen.tapped).not.toHaveBeenCalled();
    expect(getComputedStyle(row.querySelector('img')!).opacity).toBe('0.5');
  });

  it('puts content where its class says and shows markup as text', () => {
    // The tags in the text show up in textContent only if they were not parsed as markup.
    expect(row.textContent).toBe('front<b>late</b>centerend');
  });

  it('closes an accordion on a tap, out of reach for keyboards too', async () => {
    const caption = fixture.nativeElement.querySelector('hbc-list-view-accordion-group button');
    caption.click();
    await fixture.whenStable();
    expect(screen.expanded()).toBe(false);
    // The closed row is still in the document, so it must be hidden in a way that also takes the
    // focus from the controls in it.
    expect(row.checkVisibility({ visibilityProperty: true })).toBe(false);
  });
});
