import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from './environment';

/** Where downloaded documents may show something from: the app, the backend and its settings. */
@Injectable({ providedIn: 'root' })
export class TrustedOrigins {
  private readonly origins = new Set(
    ['', ...textsIn(inject(ENVIRONMENT))].map((text) => originOf(text)),
  );

  /** Whether a picture, video or animation of a document may be shown. It may be embedded, too. */
  include(address: string): boolean {
    return /^data:image\//i.test(address) || this.origins.has(originOf(address));
  }
}

function textsIn(record: object): string[] {
  return Object.values(record).flatMap((value: unknown) => {
    if (typeof value === 'object' && value) return textsIn(value);
    return typeof value === 'string' ? [value] : [];
  });
}

/** Texts that are no addresses count as paths of the app. */
function originOf(address: string): string {
  return URL.canParse(address, document.baseURI) ? new URL(address, document.baseURI).origin : '';
}
