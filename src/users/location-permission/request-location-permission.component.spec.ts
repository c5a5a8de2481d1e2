/*
 * Presses the accept button while the phone's answer is held back, and checks that the buttons
 * unlock after the wait and that a late answer still finishes the screen.
 */
import { TestBed } from '@angular/core/testing';
import { nativeLib } from '@hb/platform';
import { provideFakeHome } from '@hb/testing';
import { RequestLocationPermissionComponent } from './request-location-permission.component';

it('lets people go on when the phone does not answer, and still takes a late answer', async () => {
  vi.useFakeTimers();
  // Registered at once, so real timers return even when an expectation fails.
  onTestFinished(() => void vi.useRealTimers());
  const { promise, resolve } = Promise.withResolvers();
  vi.spyOn(nativeLib, 'requestLocationPermission').mockReturnValue(promise);
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  const fixture = TestBed.createComponent(RequestLocationPermissionComponent);
  const onFinishHandler = vi.fn();
  fixture.componentInstance.onFinishHandler = onFinishHandler;
  fixture.detectChanges();
  const buttons: HTMLButtonElement[] = [...fixture.nativeElement.querySelectorAll('button')];
  const areLocked = () => {
    // The disabled state follows a signal, so it must be rendered before it is read.
    fixture.detectChanges();
    return buttons.map(({ disabled }) => disabled);
  };
  buttons[0].click();
  expect(areLocked()).toEqual([true, true]);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(areLocked()).toEqual([false, false]);
  resolve('granted');
  // No time passes, but the code after the awaited answer gets to run.
  await vi.advanceTimersByTimeAsync(0);
  expect(onFinishHandler).toHaveBeenCalledExactlyOnceWith(true);
});
