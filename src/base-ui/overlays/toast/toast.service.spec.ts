/*
 * Runs the real service and container together on fake timers, so that each test can follow a
 * toast from its creation through its life and slide to its removal. Every test calls `setUp`
 * before it creates a toast, since timers started earlier would run on the real clock.
 */
import { TestBed } from '@angular/core/testing';
import { IconToastComponent } from './icon-toast.component';
import { InteractiveToastComponent } from './interactive-toast.component';
import { ToastContainerComponent } from './toast-container.component';
import { ToastStyle } from './toast-data';
import { ToastService } from './toast.service';

describe('toasts', () => {
  const saved = { toast: { title: 'Saved', styleClass: ToastStyle.BRIGHT }, lifeTime: 3000 };

  function setUp() {
    vi.useFakeTimers();
    const host: HTMLElement = TestBed.createComponent(ToastContainerComponent).nativeElement;
    // Renders pending signal changes, then finds toasts by the role that ToastBase puts on its
    // host. A toast that is sliding out still counts.
    const draw = () => {
      TestBed.tick();
      return [...host.querySelectorAll('[role]')].map((toast) => toast.textContent.trim());
    };
    return { service: TestBed.inject(ToastService), host, draw };
  }

  afterEach(() => vi.useRealTimers());

  it('shows a toast for its life over the page, then lets it slide out', () => {
    const { service, host, draw } = setUp();
    service.createToast(IconToastComponent, saved);
    expect(draw()).toEqual(['Saved']);
    expect(host.querySelector<HTMLElement>('[role]')!.offsetHeight).toBeGreaterThan(30);
    // The container takes up no height although its toast does, so the page doesn't move.
    expect(host.offsetHeight).toBe(0);

    vi.advanceTimersByTime(3000);
    // At 3000 ms the toast is only marked as leaving; it goes 300 ms later.
    expect(draw()).toEqual(['Saved']);

    vi.advanceTimersByTime(300);
    expect(draw()).toEqual([]);
  });

  it('shows equal toasts once, until the first one leaves', () => {
    const { service, draw } = setUp();
    const uid = service.createToast(IconToastComponent, saved);
    // A clone counts as equal because the fields are compared, not the objects.
    expect(service.createToast(IconToastComponent, structuredClone(saved))).toBeNull();
    expect(service.createToast(IconToastComponent, { ...saved, lifeTime: 5000 })).not.toBeNull();
    service.hideToastByUid(uid);
    expect(service.createToast(IconToastComponent, saved)).not.toBeNull();
    // The clock has stood still, so the leaving toast is still drawn beside the one with 5000 ms
    // and the new one.
    expect(draw().length).toBe(3);
  });

  it('keeps a toast for another life when the same has happened again', () => {
    const { service, draw } = setUp();
    service.createToast(IconToastComponent, saved);
    vi.advanceTimersByTime(2900);
    service.createToast(IconToastComponent, saved);
    // The second call at 2900 ms moved the end to 5900. At 5800 the toast is still there; by 6200
    // it has slid out.
    vi.advanceTimersByTime(2900);
    expect(draw()).toEqual(['Saved']);
    vi.advanceTimersByTime(400);
    expect(draw()).toEqual([]);
  });

  it.each([
    ['the toast', '.hbc-toast__action', 1],
    ['its action icon', '.hbc-toast__dismiss', 0],
  ])('lets an interactive toast go by a tap on %s', (_, selector, calls) => {
    const { service, host, draw } = setUp();
    const callback = vi.fn();
    const toast = { title: 'Tour', interactiveIcon: 'close', callback };
    service.createToast(InteractiveToastComponent, { toast });
    // Without a life time no timer is set, so a minute changes nothing.
    vi.advanceTimersByTime(60_000);
    expect(draw()).toEqual(['Tour']);

    // Both buttons lie inside the host, whose click handler closes the toast; only the action
    // button also runs the callback.
    host.querySelector<HTMLElement>(selector)!.click();
    vi.advanceTimersByTime(300);
    expect(draw()).toEqual([]);
    expect(callback).toHaveBeenCalledTimes(calls);
  });
});
