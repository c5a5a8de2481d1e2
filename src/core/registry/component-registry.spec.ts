/*
 * Follows one registry through a component that is there from the start and one whose code comes
 * later, including a failed load and its repetition. A second registry then shows that names are
 * not shared between them.
 */
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { MenuRegistryService, RegistryService } from './registries';
import { provideComponents, provideLazyComponents } from './provide-components';

class ImprintComponent {}
class PrivacyComponent {}

it('finds components by name, each in its own registry', async () => {
  const log = vi.spyOn(Logger, 'log').mockReturnValue();
  const load = vi.fn(async () => ({ PrivacyComponent }));
  // Only the first load fails; later calls fall back to the working loader.
  load.mockRejectedValueOnce(new Error('offline'));
  TestBed.configureTestingModule({
    providers: [
      provideComponents(MenuRegistryService, { ImprintComponent }),
      provideLazyComponents(MenuRegistryService, { PrivacyComponent: load }),
    ],
  });
  const menu = TestBed.inject(MenuRegistryService);

  expect(menu.getComponent('ImprintComponent')).toBe(ImprintComponent);
  expect(await menu.loadComponent('ImprintComponent')).toBe(ImprintComponent);
  expect(menu.has('PrivacyComponent')).toBe(true);
  expect(load).not.toHaveBeenCalled();

  // The first attempt to load the code fails.
  expect(await menu.loadComponent('PrivacyComponent')).toBeUndefined();
  // Reading the signal starts the second load and yields undefined for now. The registry's map
  // changes when the code arrives, which makes `shown` compute again without a further request.
  const shown = computed(() => menu.getComponent('PrivacyComponent'));
  expect(shown()).toBeUndefined();
  await vi.waitFor(() => expect(shown()).toBe(PrivacyComponent));
  expect(await menu.loadComponent('PrivacyComponent')).toBe(PrivacyComponent);

  // The failed load has logged an ERROR, which would spoil the exact count below.
  log.mockClear();
  expect(TestBed.inject(RegistryService).has('ImprintComponent')).toBe(false);
  expect(TestBed.inject(RegistryService).getComponent('ImprintComponent')).toBeUndefined();
  expect(log).toHaveBeenCalledExactlyOnceWith(
    LogLevel.FATAL,
    'RegistryService',
    'ImprintComponent is not a registered Component!',
  );
});
