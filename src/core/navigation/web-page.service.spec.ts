/*
 * Checks that a blocked page is tried a second time once the user agrees, with the browser and the
 * question both replaced by mocks.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { AlertService } from '@hb/controls';
import { InAppBrowser } from '@hb/platform';
import { WebPageService } from './web-page.service';

it('opens a page after another tap when the browser has blocked it', async () => {
  // False stands for a blocked page. Only the first call gets it, so the retry after the confirmed
  // question succeeds.
  const open = vi.fn().mockResolvedValueOnce(false).mockResolvedValue(true);
  const ask = vi.fn().mockResolvedValue(true);
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: InAppBrowser, useValue: { open } },
      { provide: AlertService, useValue: { ask } },
    ],
  });
  await TestBed.inject(WebPageService).visit('https://maker.example/');
  expect(ask).toHaveBeenCalledOnce();
  expect(open).toHaveBeenCalledTimes(2);
});
