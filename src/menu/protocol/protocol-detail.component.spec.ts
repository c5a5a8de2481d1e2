/*
 * Checks which toast appears when the log cannot be mailed: one for a path that is missing,
 * another for a mail composer that does not open.
 */
import { TestBed } from '@angular/core/testing';
import { ToastService } from '@hb/base-ui/overlays';
import { Logger } from '@hb/base-ui/util';
import { MailComposer, nativeLib } from '@hb/platform';
import { provideFakeHome } from '@hb/testing';
import { ProtocolDetailComponent } from './protocol-detail.component';

it.each([
  ['the log file', undefined, true, 'PROTOCOL_DETAIL.ERROR_LOG.TITLE'],
  ['an app for mails', '/logs/today.log', false, 'PROTOCOL_DETAIL.ERROR_SEND.TITLE'],
])('says when %s is missing', async (_, path, canWrite, title) => {
  vi.spyOn(Logger, 'log').mockReturnValue();
  // The page reads the log as soon as it starts. With a text as the answer that step succeeds, so
  // a toast can come only from the click.
  vi.spyOn(nativeLib, 'getDailyLog').mockResolvedValue('Bereit');
  vi.spyOn(nativeLib, 'getLogPath').mockResolvedValue(path);
  const mailComposer = { open: async () => canWrite };
  TestBed.configureTestingModule({
    providers: [provideFakeHome(), { provide: MailComposer, useValue: mailComposer }],
  });
  const fixture = TestBed.createComponent(ProtocolDetailComponent);
  fixture.componentRef.setInput('protocolDate', '2026-05-02');
  await fixture.whenStable();
  fixture.nativeElement.querySelector('button').click();
  const { toasts } = TestBed.inject(ToastService);
  // The click handler waits for several promises before it shows a toast, so the test has to wait
  // as well.
  await vi.waitUntil(() => toasts().length > 0);
  // Compares the whole list, so a second toast would fail the test, too.
  expect(toasts().map(({ parameters }) => parameters.toast.title)).toEqual([title]);
});
