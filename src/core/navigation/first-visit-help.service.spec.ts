import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { BaseView } from '@hb/base-ui/navigation';
import { LocalConfigurationService } from '../database/local-configuration.service';
import { FirstVisitHelpService } from './first-visit-help.service';

it('comes once, on the first visit that lasts', async () => {
  vi.useFakeTimers();
  const stored = new Map<string, unknown>();
  const storage = {
    readContent: async (key: string) => stored.get(key),
    writeContent: (key: string, value: unknown) => void stored.set(key, value),
  };
  TestBed.configureTestingModule({
    providers: [{ provide: LocalConfigurationService, useValue: storage }],
  });
  const service = TestBed.inject(FirstVisitHelpService);
  const page = { visible: signal(true) };
  const openHelp = vi.fn();
  const visit = async (ms: number) => {
    page.visible.set(true);
    void service.offer(page as unknown as BaseView, 'intro', openHelp);
    await vi.advanceTimersByTimeAsync(ms);
    page.visible.set(false);
  };
  await visit(500);
  await visit(900);
  await vi.advanceTimersByTimeAsync(5000);
  expect(openHelp).not.toHaveBeenCalled();
  await visit(1500);
  await visit(1500);
  expect(openHelp).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
