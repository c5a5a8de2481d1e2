/*
 * Runs the pipe with Angular's real sanitizer on markup that mixes formatting with scripts.
 */
import { TestBed } from '@angular/core/testing';
import { SafeHtmlPipe } from './safe-html.pipe';

it('safeHtml keeps formatting and drops what could run', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // The pipe calls `inject` in a field initializer, which throws outside an injection context.
  const pipe = TestBed.runInInjectionContext(() => new SafeHtmlPipe());
  const markup = '<b onclick="x()">Hi</b><script>x()</script><a href="javascript:x()">there</a>';
  expect(pipe.transform(markup)).toBe('<b>Hi</b><a href="unsafe:javascript:x()">there</a>');
});
