/*
 * Replaces the browser's animation calls to reach the two cases in which no end is ever reported
 * or no motion is wanted.
 */
import { TestBed } from '@angular/core/testing';
import { AnimationService } from './animation.service';

describe('AnimationService', () => {
  afterEach(() => vi.restoreAllMocks());

  it('ends also where the browser reports no end, as in a hidden tab', async () => {
    const element = document.createElement('div');
    const cancel = vi.fn();
    // This promise never settles, so only the service's own timer, at 500 ms, can win the race and
    // lead to the cancelling.
    const endless = { finished: new Promise(() => {}), cancel };
    vi.spyOn(element, 'animate').mockReturnValue(endless as unknown as Animation);
    await TestBed.inject(AnimationService).animatePush(element);
    expect(cancel).toHaveBeenCalledOnce();
  });

  it('moves nothing for people who want less motion', async () => {
    const element = document.createElement('div');
    vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList);
    vi.spyOn(element, 'animate');
    await TestBed.inject(AnimationService).animatePush(element);
    // The preference is checked first, so the promise resolves without touching the element.
    expect(element.animate).not.toHaveBeenCalled();
  });
});
