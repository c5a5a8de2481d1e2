/*
 * Runs lazy drawing and sorting together on one list of 200 cards, in a real layout whose sizes
 * decide the expected numbers. The component writes each output and button click into `calls`, so
 * the tests check both what happened and in which order. `render` waits for the first drawing to
 * finish before a test acts. The names are never reordered after a drop, so a card keeps its place
 * and its name throughout a test.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { userEvent } from 'vitest/browser';
import { LazyContentDirective } from './lazy-content.directive';
import { LazyListDirective } from './lazy-list.directive';
import { SortableDirective } from './sortable.directive';

@Component({
  imports: [LazyContentDirective, LazyListDirective, SortableDirective],
  template: `
    <div class="screen">
      <div
        class="list"
        hbbLazyList
        [hbbSortable]="isSorting()"
        (moved)="log('moved', $event.previousIndex, $event.currentIndex)"
        (tapped)="log('tapped')"
      >
        @for (name of names(); track name) {
          <div class="card">
            <div *hbbLazyContent>
              <button (click)="log('opened', name)">{{ name }}</button>
              <button data-while-sorting (click)="log('deleted', name)">×</button>
            </div>
          </div>
        }
      </div>
    </div>
    <p role="dialog">Delete it?</p>
  `,
  styles: `
    .screen {
      height: 400px;
      overflow: auto;
    }

    .list {
      display: flex;
      flex-wrap: wrap;
    }

    .card {
      width: 50%;
      height: 100px;
    }
  `,
})
class CardsComponent {
  /**
   * Two cards of 100 px share a row, so 200 of them make 100 rows and a height of 10,000 px.
   */
  readonly names = signal(Array.from({ length: 200 }, (_, index) => `Card ${index}`));
  readonly isSorting = signal(false);
  readonly calls: string[] = [];

  log(...call: unknown[]): void {
    this.calls.push(call.join(' '));
  }
}

describe('A long list', () => {
  // The touch test removes global constructors, which other tests must get back.
  afterEach(() => void vi.unstubAllGlobals());

  async function render() {
    const fixture = TestBed.createComponent(CardsComponent);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    // A card has buttons only while its content is drawn, and just one of them is a first child,
    // so this names the drawn cards in order.
    const shown = () =>
      [...page.querySelectorAll('button:first-child')].map((card) => card.textContent);
    // The observed area reaches one screen of 400 px further down, to 800. That makes 8 rows, and
    // the row that only touches the edge at 800 counts too: 9 rows of 2.
    await vi.waitFor(() => expect(shown()).toHaveLength(18));
    return { fixture, list: fixture.componentInstance, page, shown };
  }

  it('draws only what is near the visible part, and takes back the rest', async () => {
    const { page, shown } = await render();
    const screen = page.querySelector('.screen')!;
    expect(screen.scrollHeight).toBe(10_000);
    screen.scrollTop = 5050;
    // The area now spans 4650 to 5850, which cuts rows 46 to 58: 13 rows of 2, from card 92 to
    // card 117.
    await vi.waitFor(() => expect(shown()).toHaveLength(26));
    expect([shown().at(0), shown().at(-1)]).toEqual(['Card 92', 'Card 117']);

    // Hidden cards are reported as not intersecting, but with no height. The list must skip those
    // reports and keep its content; the pause gives them time to arrive.
    screen.setAttribute('style', 'display: none');
    await new Promise((resolve) => setTimeout(resolve, 100));
    expect(shown()).toHaveLength(26);
  });

  it('is sorted by drags, which count as no taps', async () => {
    const { fixture, list, page } = await render();
    const [first, , , fourth] = page.querySelectorAll('.card');
    await userEvent.dragAndDrop(first, fourth, { steps: 5 });
    expect(list.calls).toEqual([]);

    list.isSorting.set(true);
    await fixture.whenStable();
    await userEvent.dragAndDrop(first, fourth, { steps: 5 });
    await vi.waitFor(() => expect(list.calls).toEqual(['moved 0 3']));
    await userEvent.click(fourth);
    // The click that ends the drag adds nothing, as starting a drag withdraws the tap; the
    // separate click on the card does count.
    expect(list.calls).toEqual(['moved 0 3', 'tapped']);
    await userEvent.click(fourth.querySelector('[data-while-sorting]')!);
    await userEvent.click(page.querySelector('[role=dialog]')!);
    // Neither the delete button nor the dialog adds a "tapped". `splice` also removes the checked
    // entry again.
    expect(list.calls.splice(2)).toEqual(['deleted Card 3']);

    // The second half of a double tap opens nothing.
    const card = fourth.querySelector('button')!;
    await userEvent.click(card);
    list.isSorting.set(false);
    await fixture.whenStable();
    const { left, top } = card.getBoundingClientRect();
    // Ending the sorting shields the place tapped last, so another element lies over the card's
    // button for now.
    expect(card.contains(document.elementFromPoint(left + 1, top + 1))).toBe(false);
    await userEvent.click(card);
    expect(list.calls.at(-1)).toBe('opened Card 3');
  });

  it('goes on with the touch that began the sorting, also once its element has left the page', async () => {
    // As in Safari's engine, which refuses to construct them.
    vi.stubGlobal('Touch', undefined);
    vi.stubGlobal('TouchEvent', undefined);
    const { fixture, list, page } = await render();
    const [first, , , fourth] = page.querySelectorAll('.card');
    const touched = first.querySelector('button')!;
    const pointAt = (element: Element) => {
      const { left, top } = element.getBoundingClientRect();
      const [x, y] = [left + 20, top + 20];
      return { clientX: x, clientY: y, pageX: x, pageY: y };
    };
    const touch = (type: string, over: Element) => {
      const changedTouches = [{ ...pointAt(over), identifier: 0 }];
      // A lifted finger is no longer among `touches`, but `changedTouches` still tells where it
      // left.
      const touches = type === 'touchend' ? [] : changedTouches;
      const event = new Event(type, { bubbles: true, cancelable: true });
      const lists = { touches, targetTouches: touches, changedTouches };
      touched.dispatchEvent(Object.assign(event, lists));
    };
    const press = { ...pointAt(first), pointerType: 'touch', isPrimary: true, bubbles: true };
    // Has to come before the sorting starts: the directive keeps this press and replays it to the
    // drag library as a `touchstart` once `isSorting` is true.
    touched.dispatchEvent(new PointerEvent('pointerdown', press));
    list.isSorting.set(true);
    await fixture.whenStable();
    touch('touchmove', fourth);
    // The preview shows that the drag has started, which is also when the button gets the
    // listeners that pass its touch on. Removed any earlier, it would take the rest of the touch
    // with it.
    await vi.waitFor(() => expect(document.querySelector('.cdk-drag-preview')).not.toBeNull());
    touched.remove();
    // Still sent to the removed button, from which nothing bubbles to the page any more; the drop
    // is reported only if the host receives copies of both events.
    touch('touchmove', fourth);
    touch('touchend', fourth);
    await vi.waitFor(() => expect(list.calls).toEqual(['moved 0 3']));
  });
});
