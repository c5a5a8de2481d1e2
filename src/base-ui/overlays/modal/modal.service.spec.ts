/*
 * Tests the modal service together with a real container and a button below it, so that stacking,
 * focus and reachability are checked in the document itself. Each test starts with a drawn page,
 * because the container has to register before a modal can open. Many checks wait for the page to
 * be stable, as a modal takes the focus only after the next render.
 */
import { ChangeDetectionStrategy, Component, ErrorHandler, input, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ModalContainerComponent } from './modal-container.component';
import { ModalViewBase } from './modal-view-base';
import { ModalService } from './modal.service';

@Component({
  selector: 'hbb-test-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<h2>{{ title() }}</h2>`,
})
class TestModalComponent extends ModalViewBase {
  readonly title = input<string | null>('untitled');
  /**
   * A plain property and not an input, so the tests also cover handing over a callback that
   * Angular does not know as an input.
   */
  onDone?: (answer: string) => void;
}

@Component({
  selector: 'hbb-test-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ModalContainerComponent],
  template: `
    <button type="button">below</button>
    @if (hasContainer()) {
      <hbb-modal-container />
    }
  `,
})
class TestPageComponent {
  /**
   * Setting this to false destroys the container while the page lives on.
   */
  readonly hasContainer = signal(true);
}

describe('ModalService', () => {
  let page: ComponentFixture<TestPageComponent>;
  let service: ModalService;
  const find = (selector: string): HTMLElement => page.nativeElement.querySelector(selector);
  const layer = () => find('.hbb-modal-container');
  // In document order, which is newest first, since each modal is inserted at index 0.
  const levels = () => [...layer().children].map((host) => (host as HTMLElement).style.zIndex);
  const pageButton = () => find('button');

  beforeEach(async () => {
    page = TestBed.createComponent(TestPageComponent);
    service = TestBed.inject(ModalService);
    await page.whenStable();
  });

  it('counts, shows and closes modals, each once', async () => {
    const counts: number[] = [];
    service.modalStackCountStream.subscribe((count) => counts.push(count));
    expect(layer().hidden).toBe(true);

    const first = service.create(TestModalComponent);
    const second = service.create(TestModalComponent);
    await page.whenStable();
    expect(layer().hidden).toBe(false);

    second.close();
    // The modal has left the list already, so this call finds nothing to close and emits no
    // further count.
    second.destroy();
    first.destroy();
    await page.whenStable();
    expect(counts).toEqual([0, 1, 2, 1, 0]);
    expect(layer().hidden).toBe(true);
    expect(layer().children.length).toBe(0);
  });

  it('puts every new modal above those still open, and priorities above all', () => {
    service.create(TestModalComponent, {}, 2);
    const lower = service.create(TestModalComponent);
    service.create(TestModalComponent, {}, 0);
    lower.destroy();
    service.create(TestModalComponent);
    // The priority 2 gives 1000000 + 2. The ordinary ones got 1000 and 1001; with 1000 closed, the
    // last takes the highest ordinary level plus one, 1002, and ignores the priority level.
    expect(levels()).toEqual(['1002', '1001', '1000002']);
  });

  it('hands over inputs, null and callbacks, and later changes', async () => {
    const onDone = vi.fn();
    const modal = service.create(TestModalComponent, { title: null, onDone });
    await page.whenStable();
    // An input left out would show "untitled". The empty text proves that null was handed over as
    // a value.
    expect(layer().textContent).toBe('');
    expect(modal.onDone).toBe(onDone);

    modal.update({ title: 'changed' });
    await page.whenStable();
    expect(layer().textContent).toBe('changed');
  });

  it('answers when it has closed, and closes when nobody waits any more', () => {
    const heard: unknown[] = [];
    const create = vi.spyOn(service, 'create');
    const open = () => {
      const waiting = service
        .ask<string, TestModalComponent>(TestModalComponent, (onDone) => ({ onDone }))
        .subscribe({
          next: (answer) => heard.push(`${answer}, ${service.modalStackCount} left`),
          complete: () => heard.push('end'),
        });
      // `ask` returns only the stream, so the modal is taken from the latest result of the spy,
      // which still calls the real method.
      return { waiting, modal: create.mock.results.at(-1)!.value as TestModalComponent };
    };
    open().modal.onDone!('yes');
    // The answer is kept until the modal has closed, which is why the count is already 0 when it
    // arrives.
    expect(heard).toEqual(['yes, 0 left', 'end']);

    open().modal.close();
    // Closing without an answer adds only an "end".
    expect(heard).toEqual(['yes, 0 left', 'end', 'end']);

    open().waiting.unsubscribe();
    expect(service.modalStackCount).toBe(0);
  });

  it('lets no second tap through to what comes into view, and taps elsewhere at once', async () => {
    const { left, top } = pageButton().getBoundingClientRect();
    const isTappable = () => document.elementFromPoint(left + 1, top + 1) === pageButton();
    const closeByTapAt = async (clientX: number) => {
      const modal = service.create(TestModalComponent);
      await page.whenStable();
      // The press comes before the close, because closing is what shields the place tapped last.
      window.dispatchEvent(new PointerEvent('pointerdown', { clientX, clientY: top }));
      modal.close();
      await page.whenStable();
    };
    await closeByTapAt(left + 200);
    expect(isTappable()).toBe(true);

    await closeByTapAt(left + 20);
    const closed = performance.now();
    await vi.waitFor(() => expect(isTappable()).toBe(true));
    // A tap 20 pixels from the button's left edge keeps the button covered for more than 450 ms,
    // while one 200 pixels away leaves it free.
    expect(performance.now() - closed).toBeGreaterThan(450);
  });

  it('takes the focus, keeps all below out of reach and gives the focus back', async () => {
    pageButton().focus();
    const lower = service.create(TestModalComponent);
    await page.whenStable();
    expect(document.activeElement).toBe(layer().firstElementChild);
    expect(pageButton().matches('[inert]')).toBe(true);

    const upper = service.create(TestModalComponent);
    await page.whenStable();
    // The upper modal was inserted in front, so the lower one is now the last child.
    const lowerHost = layer().lastElementChild!;
    expect(lowerHost.matches('[inert]')).toBe(true);
    expect(getComputedStyle(lowerHost).filter).not.toBe('none');

    upper.destroy();
    expect(getComputedStyle(lowerHost).filter).toBe('none');
    lower.destroy();
    expect(document.activeElement).toBe(pageButton());
  });

  it('never loses the focus, whichever modal closes first', async () => {
    pageButton().focus();
    const urgent = service.create(TestModalComponent, {}, 1);
    await page.whenStable();
    // It opens below the urgent modal and is inert, so the focus stays in the urgent one, which
    // also becomes its opener.
    const first = service.create(TestModalComponent);
    await page.whenStable();
    urgent.destroy();
    expect(document.activeElement).toBe(layer().firstElementChild);

    const second = service.create(TestModalComponent);
    await page.whenStable();
    first.destroy();
    second.destroy();
    // Each closing modal passes its own opener on to those opened from within it. So the second
    // one leads back to the button, though the modal it was opened from has gone.
    expect(document.activeElement).toBe(pageButton());
  });

  it('closes all at once, also when one of them fails', () => {
    const handleError = vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
    const closed = vi.fn();
    for (const onClosed of [
      closed,
      () => {
        throw new Error('faulty');
      },
      closed,
    ]) {
      service.create(TestModalComponent, {}, 0, onClosed);
    }
    service.closeAll();
    // The faulty callback runs as the last step of closing, so its modal is off the list before
    // the error is thrown.
    expect(service.modalStackCount).toBe(0);
    expect(closed).toHaveBeenCalledTimes(2);
    expect(handleError).toHaveBeenCalledOnce();
  });

  it('fails without a container, and closes what a destroyed one held', async () => {
    service.create(TestModalComponent);
    service.create(TestModalComponent);
    // The modals are destroyed along with the container, and each then removes itself from the
    // count and the dialog stack.
    page.componentInstance.hasContainer.set(false);
    await page.whenStable();
    expect(service.modalStackCount).toBe(0);
    expect(pageButton().matches('[inert]')).toBe(false);
    expect(() => service.create(TestModalComponent)).toThrow('could not find the modal container');
    // The missing container is noticed before anything is created, so the failed call leaves the
    // count as it was.
    expect(service.modalStackCount).toBe(0);
  });
});
