/*
 * Puts a plain object in place of the browser window, so that each table row sets the size and the
 * device's own orientation. The shell marker goes onto the real window instead, and its presence
 * separates the second table from the first.
 */
import { TestBed } from '@angular/core/testing';
import { HearthbloomShell } from '@hb/platform';
import { OrientationService } from './orientation.service';
import { WindowService } from './window.service';

describe('OrientationService', () => {
  const lock = vi.fn(() => Promise.resolve());

  function create(innerWidth: number, innerHeight: number, type = 'portrait-primary') {
    const nativeWindow = { innerWidth, innerHeight, screen: { orientation: { type, lock } } };
    TestBed.configureTestingModule({
      providers: [{ provide: WindowService, useValue: { nativeWindow } }],
    });
    return TestBed.inject(OrientationService);
  }

  beforeEach(() => lock.mockClear());
  // The real window outlives a test, so a marker left there would turn later browser rows into
  // shell rows.
  afterEach(() => delete window.hearthbloomShell);

  // The smaller side must exceed 450 for tablet size: 450 fails, 451 passes. A square counts as
  // landscape, since its height is not greater.
  it.each([
    [768, 1024, 'portrait', true],
    [414, 896, 'portrait', false],
    [896, 414, 'landscape', true],
    [450, 900, 'portrait', false],
    [451, 451, 'landscape', true],
  ])('in a browser of %d by %d goes by the size', (width, height, orientation, tabletMode) => {
    const service = create(width, height);
    expect(service.getOrientation()).toBe(orientation);
    expect(service.isTabletMode()).toBe(tabletMode);
    service.lockDefaultOrientation();
    expect(lock).not.toHaveBeenCalled();
  });

  // Type and size disagree on purpose: 414 by 896 is upright but reports landscape, and the lock
  // still follows the smaller side, 414, to portrait.
  it.each([
    [414, 896, 'landscape-secondary', 'landscape', 'portrait'],
    [768, 1024, 'portrait-secondary', 'portrait', 'landscape'],
  ])('in the native shell (%d by %d, %s) asks the device', (width, height, type, now, locked) => {
    window.hearthbloomShell = { platform: 'android' } as HearthbloomShell;
    const service = create(width, height, type);
    expect(service.getOrientation()).toBe(now);
    service.lockDefaultOrientation();
    expect(lock).toHaveBeenCalledExactlyOnceWith(locked);
  });
});
