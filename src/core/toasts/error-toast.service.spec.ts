import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { TimeoutError } from 'rxjs';
import { withTimeout } from '@hb/base-ui/util';
import { NotDoneError } from '../backend/refusal';
import { ErrorToastService } from './error-toast.service';

const silence = 'APP.NO_ANSWER.TITLE';
const refusal = 'ROOM.TITLE';

beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

it.each([
  ['a refusal by the gateway', { status: 500 }, refusal],
  ['a refusal by the backend', { code: 404 }, refusal],
  ['no answer from the gateway', new TimeoutError(), silence],
  ['no answer from the backend', { code: 900 }, silence],
  ['a call without a connection', { code: 900, isUnsent: true }, 'APP.GENERAL_ERROR.TITLE'],
  ['a request that got lost', new NotDoneError(), 'APP.GENERAL_ERROR.TITLE'],
  ['an unreadable answer', { code: 999 }, silence],
  ['a server that waits in vain for another one', { code: 504 }, silence],
  ['an error of the browser', new DOMException('', 'AbortError'), silence],
  ['a lost login', { code: 401 }, silence],
])('tells refusals from silence: %s', (_, error, title) => {
  const service = TestBed.inject(ErrorToastService);
  const showTexts = vi.spyOn(service, 'showTexts').mockReturnValue();
  service.showFailure(error, { refusal: 'ROOM' });
  expect(showTexts.mock.calls[0][0]).toBe(title);
});

it('takes a call that takes too long for silence', async () => {
  const service = TestBed.inject(ErrorToastService);
  const showTexts = vi.spyOn(service, 'showTexts').mockReturnValue();
  const error = await withTimeout(new Promise(() => undefined), 1).catch((error) => error);
  service.showFailure(error, { refusal: 'ROOM', silence: 'CALL.LATE' });
  expect(showTexts.mock.calls[0][0]).toBe('CALL.LATE.TITLE');
});
