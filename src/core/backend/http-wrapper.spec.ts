import { TestBed } from '@angular/core/testing';
import type { HearthbloomShell } from '@hb/platform';
import { BrowserHttpWrapper } from './browser-http-wrapper';
import { HttpMethod, HttpResult, HttpStatus } from './http-result';
import { HttpCall, HttpWrapper } from './http-wrapper';
import { NativeHttpWrapper } from './native-http-wrapper';

const unknownError = {
  message: 'Unknown Error',
  messageKey: 'API-ERROR.GENERAL_INTERNAL_SERVER_ERROR',
};
const errors = [{ message: 'Taken', messageKey: 'TAKEN' }];

const silence = ['failure', HttpStatus.UNKNOWN, [unknownError]];

const outcome = (wrapper: HttpWrapper, call: Partial<HttpCall> = {}) =>
  wrapper
    .request({ method: HttpMethod.GET, url: '/', authorize: false, ...call })
    .then(({ code, content }) => ['success', code, content])
    .catch(({ code, content }: HttpResult) => ['failure', code, content]);

describe('NativeHttpWrapper', () => {
  const call = vi.fn<HearthbloomShell['call']>();
  const wrapper = new NativeHttpWrapper();

  beforeEach(() => void (window.hearthbloomShell = { platform: 'ios', call }));
  afterEach(() => delete window.hearthbloomShell);

  it.each([
    [{ code: 200, headers: {}, body: '[]' }, 200, []],
    [{ code: 200, headers: '{}', body: 'OK' }, 200, 'OK'],
    [{ code: 204, headers: null, body: '' }, 204, null],
    [{ code: 200, headers: 'no JSON', body: '[]' }, 999, [unknownError]],
    [{ code: 200, body: '[]' }, 999, [unknownError]],
  ])('reads the answer %j', async (answer, code, content) => {
    call.mockImplementation((_plugin, _action, _args, success) => success?.(answer));
    expect(await outcome(wrapper)).toEqual(['success', code, content]);
  });

  it.each([
    [{ code: 400, body: JSON.stringify(errors) }, 400, errors],
    [{ code: 401, body: 'Unauthorized' }, 401, [unknownError]],
    ['no network', HttpStatus.UNKNOWN, [unknownError]],
  ])('reads the failure %j', async (answer, code, content) => {
    call.mockImplementation((_plugin, _action, _args, _success, failure) => failure?.(answer));
    expect(await outcome(wrapper)).toEqual(['failure', code, content]);
  });

  it('gives up a call with a limit', async () => {
    call.mockImplementation(() => undefined);
    expect(await outcome(wrapper, { limit: 10 })).toEqual(silence);
  });

  it('names headers in lower case', async () => {
    const headers = '{"X-Data-Version":"A"}';
    call.mockImplementation((_plugin, _action, _args, success) =>
      success?.({ code: 200, headers }),
    );
    const result = await wrapper.request({ method: HttpMethod.GET, url: '/', authorize: true });
    expect(result.headers).toEqual({ 'x-data-version': 'A' });
  });
});

describe('BrowserHttpWrapper', () => {
  const fetch = vi.fn<typeof window.fetch>();
  let wrapper: HttpWrapper;

  beforeEach(() => {
    vi.stubGlobal('fetch', fetch);
    wrapper = TestBed.runInInjectionContext(() => new BrowserHttpWrapper());
  });
  afterEach(() => void vi.unstubAllGlobals());

  it.each([
    ['[]', 200, undefined, ['success', 200, []]],
    ['<p>Hotspot</p>', 200, undefined, ['success', 200, '<p>Hotspot</p>']],
    ['1', 200, 'text/plain', ['success', 200, '1']],
    ['ab', 200, 'image/*', ['success', 200, 'data:image/jpg;base64,YWI=']],
    [null, 204, undefined, ['success', 204, null]],
    [JSON.stringify(errors), 400, undefined, ['failure', 400, errors]],
    ['Sorry', 503, undefined, ['failure', 503, [{ ...unknownError, message: 'Busy' }]]],
  ])('reads %j with status %s, accepting %s', async (body, status, accept, expected) => {
    fetch.mockResolvedValue(new Response(body, { status, statusText: 'Busy' }));
    expect(await outcome(wrapper, { header: accept ? { Accept: accept } : null })).toEqual(
      expected,
    );
  });

  it('does not take an answer that breaks off for a refusal', async () => {
    const body = new ReadableStream({ start: (stream) => stream.error(new TypeError('broken')) });
    fetch.mockResolvedValue(new Response(body));
    expect(await outcome(wrapper)).toEqual(['success', HttpStatus.UNREADABLE, [unknownError]]);
  });

  it('breaks off a call with a limit', async () => {
    fetch.mockImplementation(
      (_url, init) =>
        new Promise((_, reject) => init!.signal!.addEventListener('abort', () => reject())),
    );
    expect(await outcome(wrapper, { limit: 10 })).toEqual(silence);
  });

  it('fails without a status when nothing answers', async () => {
    fetch.mockRejectedValue(new TypeError('Failed to fetch'));
    expect(await outcome(wrapper)).toEqual(silence);
  });

  it('adds the login unless the caller has one', async () => {
    fetch.mockImplementation(async () => new Response());
    await outcome(wrapper, { authorize: true });
    await outcome(wrapper, { authorize: true, header: { authorization: 'mine' } });
    await outcome(wrapper);
    const sent = fetch.mock.calls.slice(-3).map(([, init]) => init!.headers as Headers);
    expect(sent.map((headers) => headers.get('Authorization'))).toEqual(['invalid', 'mine', null]);
  });

  it.each([
    [HttpMethod.POST, { a: 1 }, 'application/json', '{"a":1}'],
    [HttpMethod.PUT, 'YWI=', 'text/plain;charset=UTF-8', 'YWI='],
    [HttpMethod.DELETE, { a: 1 }, null, ''],
  ])('%ss the payload %j', async (method, payload, type, body) => {
    fetch.mockImplementation(async () => new Response());
    await outcome(wrapper, { method, payload });
    const request = new Request(...fetch.mock.lastCall!);
    expect([request.headers.get('Content-Type'), await request.text()]).toEqual([type, body]);
  });
});
