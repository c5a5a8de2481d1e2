import { inject } from '@angular/core';
import { createFailure, HttpMethod, HttpResult, HttpStatus, readBody } from './http-result';
import { HttpCall, HttpWrapper, LONGEST_CALL_MS } from './http-wrapper';
import { WebAuthTokenService } from './web-auth-token.service';

/** How the "Accept" header of a call wants the body read. Everything else may be JSON. */
const ACCEPT_TEXT = 'text/plain';
const ACCEPT_IMAGE = 'image/*';

export class BrowserHttpWrapper extends HttpWrapper {
  private readonly tokenService = inject(WebAuthTokenService);

  async request(call: HttpCall): Promise<HttpResult> {
    const response = await this.send(call).catch(() => Promise.reject(createFailure(0, null)));
    if (!response.ok) {
      const body = await response.text().catch(() => '');
      throw createFailure(response.status, readBody(body), body && response.statusText);
    }
    try {
      const content = await readContent(response, call.header?.['Accept']);
      return { code: response.status, content, headers: Object.fromEntries(response.headers) };
    } catch {
      return createFailure(HttpStatus.UNREADABLE, null);
    }
  }

  private async send({
    method,
    url,
    header,
    authorize,
    payload,
    limit,
  }: HttpCall): Promise<Response> {
    const headers = new Headers();
    if (authorize) headers.set('Authorization', this.tokenService.getToken());
    const hasBody = payload != null && (method === HttpMethod.POST || method === HttpMethod.PUT);
    // A payload that is a text, such as a picture, is sent as it is.
    const isText = typeof payload === 'string';
    if (hasBody && !isText) headers.set('Content-Type', 'application/json');
    for (const [name, value] of Object.entries(header ?? {})) headers.set(name, value);
    const body = isText ? payload : JSON.stringify(payload);
    return fetch(url, {
      method,
      headers,
      body: hasBody ? body : undefined,
      // With its cache, a browser lets a call wait for an unanswered one to the same address.
      cache: 'no-store',
      signal: AbortSignal.timeout(limit ?? LONGEST_CALL_MS),
    });
  }
}

async function readContent(response: Response, accept?: string): Promise<unknown> {
  if (accept === ACCEPT_IMAGE) return readImage(await response.blob());
  const text = await response.text();
  return accept === ACCEPT_TEXT ? text || null : readBody(text);
}

/** The picture as an address that an image element shows. */
async function readImage(picture: Blob): Promise<string | null> {
  if (picture.size === 0) return null;
  const reader = new FileReader();
  const loaded = new Promise((resolve, reject) => {
    reader.onload = resolve;
    reader.onerror = reject;
  });
  reader.readAsDataURL(picture.slice(0, picture.size, 'image/jpg'));
  await loaded;
  return reader.result as string;
}
